import { DeletableRow } from '@app/components/addressBook/DeletableRow';
import { BasePage } from '@app/components/base';
import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView } from '@app/components/lists';
import { eventBus } from '@app/services/events';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { Enrolment } from '../activities';
import { PersonPhoto } from '../PersonPhoto';
import { KeywordSearchBar } from './KeywordSearchBar';

interface State {
  people: readonly Enrolment[];
  /** Only those whose name has it. */
  keyWord: string;
}

/** Who takes part in an activity, for its organiser: to find and to take out. */
export class ActiveSetting extends BasePage<
  'activityNew',
  { title?: string; data?: readonly Enrolment[] },
  State
> {
  state: State = { people: this.props.data ?? [], keyWord: '' };

  private leave = () => {
    eventBus.emit('updateDataApply');
    this.router.jumpPop();
  };

  private remove = async ({ code, userName: title }: Enrolment) => {
    if (!(await this.confirmed('确定删除吗', { title }))) return;
    void this.submit({
      url: this.apis.urlForCancelByCreater,
      by: 'post',
      body: { ApplyCode: code },
      work: code,
      done: () =>
        this.setState(({ people }) => ({ people: people.filter((person) => person.code !== code) })),
      failed: (_, refusal) => this.toast(refusal.textOr(refusal.body ? '删除失败' : '请求失败')),
    });
  };

  private renderPerson = ({ item }: { item: Enrolment }) => (
    <DeletableRow name={item.userName} onDelete={() => this.remove(item)}>
      <View style={styles.row}>
        <PersonPhoto code={item.userCode} size={30} nobody={this.Images.anonymouUser.source} />
        <Text numberOfLines={1} style={styles.name}>
          {item.userName}
        </Text>
      </View>
    </DeletableRow>
  );

  render() {
    const { people, keyWord } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.props.title,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        <KeywordSearchBar
          placeholderText="请输入关键字"
          onClick={(word) => this.setState({ keyWord: word })}
        />
        <FlatList
          style={styles.list}
          data={people.filter(({ userName = '' }) => userName.includes(keyWord))}
          renderItem={this.renderPerson}
          usualRowHeight={44}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={keyWord ? <EmptyDataView message="没有相关人员" /> : null}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: {
    minHeight: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  name: { flex: 1, minWidth: 0, marginLeft: 12, fontSize: 16, lineHeight: 22, color: color.textPrimary },
});
