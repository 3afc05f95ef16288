import { BasePage } from '@app/components/base';
import { KeptEntries } from '@app/components/form/KeptEntries';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { MainButton } from '@app/components/widgets/MainButton';
import { toQueryString } from '@app/services/request/query';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

interface AddCommentParams {
  reportTitle?: string;
  /** Of the report. */
  id: string;
  /** Called when the page is left. */
  refreshData?: () => void;
}

interface Entries {
  content: string;
}

/** Where a comment on a report is written. */
export class AddComment extends BasePage<'managementReport', AddCommentParams, Entries> {
  state = { content: '' };
  private draft = draftOf<{ of: string; entries: Partial<Entries> }>('reportComment');

  componentWillUnmount() {
    this.props.refreshData?.();
  }

  private send = () => {
    const { content } = this.state;
    if (!content) return this.toast('请输入评论');
    const query = toQueryString({ ArticleId: this.props.id, Content: content });
    void this.submit({
      url: `${this.apis.urlPublishComment}?${query}`,
      mayLackState: true,
      failText: '评论失败，请稍后重试',
      accepted: () => {
        void this.draft.drop();
        this.toast('评论成功');
      },
      done: () => this.router.jumpPop(),
    });
  };

  render() {
    const { reportTitle, id } = this.props;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '分析报告' })}
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          <Text style={styles.title}>{reportTitle}</Text>
          <AutoGrowTextInput
            autoFocus
            placeholder="请输入评论..."
            value={this.state.content}
            onChangeText={(content) => this.setState({ content })}
            style={styles.input}
          />
          <MainButton title="提交" style={styles.send} onPress={this.send} />
        </ScrollView>
        <KeptEntries
          draft={this.draft}
          of={id}
          entries={this.state}
          onRestore={(entries) => this.setState(entries)}
          isSending={() => this.life.isBusy}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  title: { margin: 16, fontSize: 18, lineHeight: 26, fontWeight: 'bold', color: color.textPrimary },
  input: {
    minHeight: 160,
    marginHorizontal: 16,
    padding: 12,
    borderRadius: 8,
    fontSize: 15,
    lineHeight: 22,
    color: color.textPrimary,
    backgroundColor: color.container,
  },
  send: { margin: 16 },
});
