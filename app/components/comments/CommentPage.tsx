import type { Question } from '@app/services/request/ask';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { BasePage } from '../base';
import { KeptEntries } from '../form/KeptEntries';
import { AutoGrowTextInput } from '../kit/AutoGrowTextInput';
import { MainButton } from '../widgets/MainButton';
import { CommentDelivery, type CommentList } from './CommentDelivery';

interface Entries {
  content: string;
}

interface CommentPageParams<C extends { id: string; content?: string }> {
  /** Of what is commented. */
  reportTitle?: string;
  /** Those that stand there already. */
  comments?: CommentList<C>;
}

const unknownList = { shown: () => [], newest: async () => [] };

/** Where a comment is written. It is there until the server has it, and the server gets it once. */
export abstract class CommentPage<
  M extends string,
  C extends { id: string; content?: string },
  P = {},
> extends BasePage<M, P & CommentPageParams<C>, Entries> {
  state = { content: '' };
  protected abstract title: string;
  /** What is commented: what was typed about it is not put under something else. */
  protected abstract about: string;
  protected placeholder = '请输入评论...';
  /** Signs that it may have. */
  protected most?: number;
  protected failText = '评论失败';
  private delivery = new CommentDelivery<C>(this.props.comments ?? unknownList);
  private draft = draftOf<{ of: string; entries: Partial<Entries> }>('comment');

  protected abstract question(content: string): Pick<Question, 'url' | 'body'>;
  /** The user has written it. */
  protected abstract isOwn: (comment: C) => boolean;
  /** The server has it. What it says of it may have been lost. */
  protected abstract accepted(content: string, data?: any): void;

  private send = () => {
    const { content } = this.state;
    const { most = Number.POSITIVE_INFINITY } = this;
    if (!content) return this.toast('请输入评论');
    // Some keyboards write on past the end of a field.
    if (content.length > most) return this.toast(`最多只能输入${most}个字符`);
    void this.submit({
      ...this.question(content),
      by: 'post',
      mayLackState: true,
      failText: this.failText,
      via: (question) => this.delivery.send(question, content, this.isOwn),
      accepted: (data) => {
        void this.draft.drop();
        this.accepted(content, data);
      },
      done: () => this.router.jumpPop(),
    });
  };

  render() {
    const { reportTitle } = this.props;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.title })}
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          {reportTitle ? <Text style={styles.title}>{reportTitle}</Text> : null}
          <AutoGrowTextInput
            autoFocus
            maxLength={this.most}
            placeholder={this.placeholder}
            value={this.state.content}
            onChangeText={(content) => this.setState({ content })}
            style={styles.input}
          />
          <MainButton title="提交" style={styles.send} onPress={this.send} />
        </ScrollView>
        <KeptEntries
          draft={this.draft}
          of={this.about}
          delivery={this.delivery}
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
  title: {
    marginTop: 16,
    marginHorizontal: 16,
    fontSize: 18,
    lineHeight: 26,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
  input: {
    minHeight: 160,
    marginTop: 16,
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
