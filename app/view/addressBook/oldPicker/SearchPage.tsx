import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { SearchBar } from '@app/components/searchBar';
import { CommonApi } from '@app/services/api/CommonApi';
import { host } from '@app/services/native/host';
import {
  answerWithChoice,
  isOrganization,
  keyOf,
  type PersonEntry,
  type SelectChoose,
} from '@app/services/personSelection';
import { View } from 'react-native';
import { PickerPersonCell } from '../picker/rows';
import { isOwnEntry } from './AddressSelectPage';
import { AddressSelectRow } from './AddressSelectRow';
import { handedBack, holds, withEntries, withoutEntries } from './choice';

export interface SearchRequest {
  title: string;
  /** The word that is searched for at once. */
  canshu?: string;
  isMore?: boolean;
  choosenData: PersonEntry[];
  canSelectedGroup?: boolean;
  selectShareUsers?: boolean;
  editIndex?: unknown;
  /** The scene that gets the choice; without it the picker does. */
  fromPageScene?: string;
  fromInputName?: string;
  clearText: () => void;
  /** The picker drops who was taken out here, at once. */
  onDele: (entry: PersonEntry) => void;
  /** Who was chosen, for the picker; a single one goes on to its opener. */
  onChoose: (chosen: PersonEntry[]) => void;
}

type Found = PersonEntry & { mobile?: string; internetEmail?: string };

/** What is chosen of a person that was found. */
const entryOf = (found: Found): PersonEntry & { headUrl: string } => ({
  name: found.name || found.displayName,
  phone: found.phone || found.mobile,
  email: found.email || found.internetEmail,
  department: found.departmentName || found.fullPath,
  headUrl: `${CommonApi.getHeadUrl}${Number(found.id)}`,
  id: found.id,
  objectType: 'Users',
});

interface State {
  keyWord: string;
  choosenData: PersonEntry[];
  deleteData?: Record<string, PersonEntry>;
}

/** Finds persons for the older picker and goes on with its choice. */
export class AddressBookSelectSearchPage extends BasePage<'tabAddressBook', SearchRequest, State> {
  state: State = { keyWord: this.props.canshu ?? '', choosenData: this.props.choosenData ?? [] };

  private found = this.pagedRows<Found>({
    url: () => this.apis.contactsSearch,
    pageSize: 15,
    failsWith: 'Error',
    wanted: () => ({ searchContent: encodeURIComponent(this.state.keyWord) }),
    rowsOf: (data) => data?.queryResult,
  });

  componentDidMount() {
    if (!this.state.keyWord) return;
    const opening = afterInteractions(() => this.found.reload());
    this.life.endsWith(opening.cancel);
  }

  private type = (keyWord: string) => {
    if (!keyWord) this.props.clearText();
    this.setState({ keyWord });
  };

  private handBack(choosenData: PersonEntry[] | null) {
    const { fromPageScene, fromInputName, editIndex } = this.props;
    const deleteData = this.state.deleteData ?? null;
    const choice = { fromInputName, choosenData, deleteData, lastSelectedData: null, editIndex };
    answerWithChoice(fromPageScene, choice as SelectChoose);
  }

  private toggle = (row: Found) => {
    const { isMore, fromPageScene, selectShareUsers, onDele } = this.props;
    const entry = isOrganization(row) ? row : entryOf(row);
    const handsBack = !isMore && !!fromPageScene;
    if (holds(this.state.choosenData, entry)) {
      onDele(entry);
      this.setState(
        ({ choosenData, deleteData }) => ({
          choosenData: withoutEntries(choosenData, [entry]),
          deleteData: { ...deleteData, [keyOf(entry)]: entry },
        }),
        () => handsBack && this.handBack(null),
      );
    } else if (selectShareUsers && isOwnEntry(entry)) this.toast('共享人员不能选择当前登录人');
    else
      this.setState(
        ({ choosenData }) => ({ choosenData: isMore ? withEntries(choosenData, [entry]) : [entry] }),
        () => handsBack && this.handBack([entry]),
      );
  };

  private confirm = () => {
    host.Keyboard.dismiss();
    const { isMore, fromPageScene, canSelectedGroup, onChoose } = this.props;
    const { choosenData } = this.state;
    if (!isMore && choosenData.length > 1)
      return this.renderDialog({ content: '只能选中一个成员', confirm: '确定', confirmFun: () => {} });
    if (fromPageScene) {
      const chosen = isMore ? handedBack(choosenData, canSelectedGroup) : choosenData;
      return this.handBack(isMore || chosen.length ? chosen : null);
    }
    const isAnswered = !isMore && choosenData.length > 0;
    if (isMore || isAnswered) onChoose(choosenData);
    this.router.jumpPop(isAnswered ? { popNum: 2 } : {});
  };

  private renderRow = ({ item }: { item: Found }) => (
    <AddressSelectRow
      item={item}
      isChosen={holds(this.state.choosenData, item)}
      canSelectedGroup={this.props.canSelectedGroup}
      onToggle={this.toggle}
    >
      <PickerPersonCell rowData={item} />
    </AddressSelectRow>
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus={!this.props.canshu}
          placeholder="请输入你要查找的姓名或电话号码"
          btnContent="确定"
          btnClick={this.confirm}
          value={this.state.keyWord}
          onChangeText={this.type}
          onSearch={this.found.restart}
        />
        {this.renderFlatList<Found>({ ...this.found.list, renderItem: this.renderRow })}
        {this.renderWaterMark()}
      </View>
    );
  }
}
