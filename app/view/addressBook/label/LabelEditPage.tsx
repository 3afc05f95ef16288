import { photoOf } from '@app/components/addressBook/Avatar';
import { DeletableRow } from '@app/components/addressBook/DeletableRow';
import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { DividerLine } from '@app/components/formRow';
import { BackKey } from '@app/components/kit/backKey';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView } from '@app/components/lists';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { eventBus } from '@app/services/events';
import { host } from '@app/services/native/host';
import {
  convertToUser,
  isLabel,
  isPerson,
  keyOf,
  type PersonalLabel,
  type PersonEntry,
} from '@app/services/personSelection';
import { ask } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { nameOf } from '@app/services/tools/plainName';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { EntryCell, kindOf } from '../EntryCell';
import { inOrder, isChanged, withoutGroup } from './members';

interface LabelEditParams {
  title?: string;
  /** Absent: a new label. */
  rowData?: PersonalLabel;
  /** The user's labels, as far as they are known: no two bear one name. */
  labelListData?: readonly PersonalLabel[];
}

interface State {
  name: string;
  members: readonly PersonEntry[];
}

const taken = '标签名已存在';

/** One label: its name and the colleagues under it. */
export class LabelEditPage extends BasePage<'addressBookControl', LabelEditParams, State> {
  private label: PersonalLabel | undefined = this.props.rowData;
  private before = (this.label?.list ?? []).map((person) => ({ ...person, objectType: 'Users' as const }));
  state: State = { name: this.label?.name ?? '', members: this.before };
  private draft = draftOf<Kept<State>>('personalLabelForm');

  /** One of the same name with other colleagues is another label. */
  private sentLabel = async ({ Name, Persons }: { Name: string; Persons: PersonEntry[] }) => {
    const labels = await ask<PersonalLabel[]>({ url: this.apis.labelListData });
    const codes = new Set(Persons.map(({ userCode }) => userCode));
    return labels?.find(
      ({ name, list = [] }) =>
        name === Name && list.length === codes.size && list.every((member) => codes.has(keyOf(member))),
    );
  };

  private delivery = new Delivery(this.label ? undefined : this.sentLabel);

  private ask = async (content: string, confirmFun: () => void, title?: string) => {
    if (await this.confirmed(content, { title })) confirmFun();
  };

  private tellTaken = () =>
    this.renderDialog({ title: '温馨提示', content: taken, confirm: '确定', confirmFun: () => {} });

  private addMembers = () => {
    host.Keyboard.dismiss();
    const request = {
      currentSelection: [...this.state.members],
      multipleSelection: true,
      organizationSelection: true,
    };
    this.utils.selectUsers(request as never, (chosen) => {
      if (!this.life.isOver) this.setState({ members: inOrder(chosen as PersonEntry[]) });
    });
  };

  private openGroup = (entry: PersonEntry) => {
    // Each removal there tells who is left of the whole group.
    const { members } = this.state;
    const replace = (key: string, left: PersonEntry[]) =>
      this.setState({ members: withoutGroup(members, key, left) });
    const answer = isLabel(entry) ? { callBackLabelData: replace } : { callBackOrgData: replace };
    this.router.jumpToPage('labelMembers', { rowData: entry, ...answer });
  };

  private openPerson = (person: PersonEntry) =>
    this.router.jumpToPage('addressBookDetail', {
      canshu: keyOf(person),
      headUrl: photoOf(person),
      isEdit: true,
    });

  private askToRemove = (entry: PersonEntry) =>
    this.ask(
      `确定删除此${kindOf(entry)}?`,
      () => this.setState(({ members }) => ({ members: members.filter((each) => each !== entry) })),
      nameOf(entry),
    );

  private save = () => {
    const { name, members } = this.state;
    const { labelListData = [] } = this.props;
    if (!name) return this.toast('请输入标签名称');
    if (!members.length) return this.toast('请添加标签成员');
    if (name !== this.label?.name && labelListData.some((label) => label.name === name))
      return this.tellTaken();
    return this.busily(
      async () => {
        const persons = members.every(isPerson) ? members : await convertToUser(members);
        try {
          await this.delivery.send((made) => ({
            url: this.apis.submitLabelData,
            by: 'post',
            mayLackState: true,
            body: {
              Code: this.label?.code ?? made?.code ?? '',
              Name: name,
              Persons: persons.map((person) => ({ ...person, userCode: keyOf(person) })),
            },
          }));
        } finally {
          eventBus.emit('refreshMyLabel');
        }
        void this.draft.drop();
        this.router.jumpPop();
      },
      {
        failText: '提交失败，请稍后重试',
        failed: (text) => (text.includes(taken) ? this.tellTaken() : this.toast(text)),
      },
    );
  };

  private remove = () =>
    void this.submit({
      url: this.apis.deleteLabelListData,
      by: 'get',
      mayLackState: true,
      body: { code: this.label?.code },
      accepted: () => {
        void this.draft.drop();
        eventBus.emit('refreshMyLabel');
      },
      done: () => {
        this.toast('删除成功');
        this.router.jumpPop();
      },
      failText: '删除失败，请稍后重试',
    });

  private leave = () => {
    if (this.life.isBusy) return this.toast('正在提交，请稍候');
    const { name, members } = this.state;
    const { label } = this;
    const isEdited = label
      ? name !== label.name || isChanged(this.before, members)
      : !!name || members.length > 0;
    const close = () => this.router.jumpPop();
    if (isEdited) this.ask(label ? '放弃设置此标签' : '放弃新建此标签', close);
    else close();
  };

  private renderMember = ({ item }: { item: PersonEntry }) => (
    <DeletableRow name={nameOf(item)} onDelete={() => this.askToRemove(item)}>
      <TouchableOpacity
        role="button"
        style={styles.ground}
        onPress={() => (isPerson(item) ? this.openPerson(item) : this.openGroup(item))}
      >
        <EntryCell entry={item} />
        <DividerLine style={styles.line} />
      </TouchableOpacity>
    </DeletableRow>
  );

  render() {
    const { name, members } = this.state;
    const isReady = !!name && members.length > 0;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.props.title,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.renderRightButton({
            title: '完成',
            tintColor: isReady ? color.primary : color.textSecondary,
            onPress: this.save,
          }),
        })}
        <SectionHeader />
        <TextInput
          style={styles.name}
          placeholder="请输入标签名称"
          placeholderTextColor={color.colorPlaceholder}
          maxLength={20}
          returnKeyType="done"
          value={name}
          onChangeText={(typed) => this.setState({ name: typed })}
          onSubmitEditing={() => host.Keyboard.dismiss()}
        />
        <TouchableOpacity role="button" style={styles.add} onPress={this.addMembers}>
          <Image source={this.Images.add_blue.source} style={styles.icon} />
          <Text style={styles.link}>添加成员</Text>
        </TouchableOpacity>
        <FlatList
          style={styles.fill}
          data={members}
          renderItem={this.renderMember}
          keyExtractor={(entry, at) => keyOf(entry) || at}
          usualRowHeight={71}
          ListEmptyComponent={<EmptyDataView style={styles.empty} />}
        />
        {this.label && (
          <TouchableOpacity
            role="button"
            style={styles.remove}
            onPress={() => this.ask('确定删除此标签?', this.remove)}
          >
            <Text style={styles.removeText}>删除标签</Text>
          </TouchableOpacity>
        )}
        <KeptEntries
          draft={this.draft}
          of={this.label?.code}
          entries={this.state}
          delivery={this.delivery}
          onRestore={(kept) => this.setState(kept)}
          isSending={() => this.life.isBusy}
        />
        <BackKey onPress={this.leave} />
        {this.renderWaterMark()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  name: {
    height: 50,
    paddingHorizontal: 16,
    fontSize: 15,
    color: color.textPrimary,
    backgroundColor: color.container,
  },
  add: {
    height: 50,
    paddingHorizontal: 16,
    marginVertical: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    backgroundColor: color.container,
  },
  icon: { width: 20, height: 20 },
  line: { marginLeft: 16 },
  empty: { marginTop: 60 },
  remove: {
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.addressBookText1,
  },
  ground: { backgroundColor: color.container },
  link: { fontSize: 15, color: color.primary },
  removeText: { fontSize: 16, color: color.textPureWhite },
});
