import { TrailBar } from '@app/components/addressBook/TrailBar';
import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { NetworkErrorView } from '@app/components/lists';
import { SearchBar } from '@app/components/searchBar';
import { appConstants } from '@app/services/config';
import { globals } from '@app/services/globals';
import {
  answerOpener,
  isOrganization,
  keyOf,
  type PersonEntry,
  type PersonPickerRequest,
} from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { nameOf } from '@app/services/tools/plainName';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { TravellerChips } from '../picker/TravellerChips';
import { AddressSelectRow } from './AddressSelectRow';
import { AvatarTitleCell } from './AvatarTitleCell';
import {
  chosenAbove,
  handedBack,
  holds,
  inKeyOrder,
  withEntries,
  withoutEntries,
  withoutRow,
} from './choice';
import type { SearchRequest } from './SearchPage';

type Row = PersonEntry & { userHeadUrl?: string };

interface State {
  choosenData: PersonEntry[];
  keyWord: string;
  /** From the top of the organisation down to the level that is shown. */
  trail: PersonEntry[];
  rows?: readonly Row[];
  hasFailed: boolean;
}

const top: PersonEntry = { name: '组织架构' };

/** Whoever shares something cannot share it with themselves. */
export const isOwnEntry = ({ id, objectType }: PersonEntry) =>
  objectType === 'Users' && !!id && id === globals.userInfo?.id;

/** The older person picker: one level of the organisation at a time. */
export class AddressSelectPage extends BasePage<'tabAddressBook', PersonPickerRequest, State> {
  state: State = {
    choosenData: inKeyOrder(this.props.choosenData ?? []),
    keyWord: '',
    trail: [top],
    hasFailed: false,
  };
  /** The level that was opened last; a pull on the list asks for it again. */
  private asked?: PersonEntry;
  private hasWay = false;

  componentDidMount() {
    const opening = afterInteractions(() => this._getData());
    this.life.endsWith(opening.cancel);
  }

  private _getData = (level?: PersonEntry) => {
    this.asked = level;
    const parent = level?.id || level?.objectID;
    const [first] = this.state.choosenData;
    if (!level && first && this.props.fromPageScene === 'businessTripEdit') return this.openHomeOf(first);
    this.load<Row[]>({
      url: this.apis.loadChild,
      body: parent ? { parentid: parent } : undefined,
      take: (rows) => this.compareData(rows, level),
    });
  };

  /** Starts where the first chosen person works. */
  private openHomeOf(person: PersonEntry) {
    this.load<{ organList?: PersonEntry[]; userList?: Row[] } | null>({
      url: this.apis.getInfoByUserCode,
      body: { userCode: keyOf(person) },
      take: (found) => {
        const way = this.hasWay ? [] : (found?.organList ?? []).toReversed();
        this.hasWay = true;
        this.setState(({ trail }) => ({ trail: [...trail, ...way] }));
        this.compareData(found?.userList);
      },
    });
  }

  private load<T>(question: { url: string; body?: Record<string, any>; take: (data?: T) => void }) {
    this.fetch<T>({
      ...question,
      kind: 'level',
      loading: true,
      failed: this.failed,
    });
  }

  private endRefreshing = () => this.listView?.endRefreshing(this.RefreshState.NoMoreData);
  private failed = () => this.setState({ hasFailed: true }, this.endRefreshing);

  private compareData(rows: readonly Row[] | undefined, level?: PersonEntry) {
    if (!Array.isArray(rows)) return this.failed();
    this.setState(
      ({ trail }) => ({
        rows: rows.map((row) => ({ ...row, name: row.displayName })),
        hasFailed: false,
        trail: !level || holds(trail, level) ? trail : [...trail, level],
      }),
      this.endRefreshing,
    );
  }

  private _onClickLevelMenu = (at: number) => {
    const trail = this.state.trail.slice(0, at + 1);
    this.setState({ trail });
    this._getData(trail[at]);
  };

  /** Only where organisations are handed back do they stand for all that they hold. */
  private wayOf = (trail: PersonEntry[]) => (this.props.canSelectedGroup ? trail : []);

  private isChosen = (row: PersonEntry) => {
    const { choosenData, trail } = this.state;
    return holds(choosenData, row) || chosenAbove(choosenData, this.wayOf(trail)).length > 0;
  };

  private toggle = (row: PersonEntry) => {
    const { selectShareUsers, isMore, parentBack, editIndex } = this.props;
    if (this.isChosen(row)) {
      this.setState(({ choosenData, rows = [], trail }) => ({
        choosenData: withoutRow(choosenData, row, rows, this.wayOf(trail)),
      }));
      if (!isMore) parentBack?.(null, editIndex);
      return;
    }
    if (selectShareUsers && isOwnEntry(row)) return this.toast('共享人员不能选择当前登录人');
    if (isMore) this.setState(({ choosenData }) => ({ choosenData: withEntries(choosenData, [row]) }));
    else this.answer([row]);
  };

  private toggleTraveller = (traveller: PersonEntry) =>
    this.toggle({
      displayName: traveller.name || traveller.displayName,
      id: keyOf(traveller),
      objectType: 'Users',
    });

  private answer(chosen: PersonEntry[]) {
    const { parentBack, editIndex, fromPageScene, isMore } = this.props;
    answerOpener({ parentBack, editIndex: isMore ? undefined : editIndex, fromPageScene }, chosen);
  }

  private confirm = () => this.answer(handedBack(this.state.choosenData, this.props.canSelectedGroup));

  /** What "全选" takes of the level. */
  private get choosable() {
    const { canSelectedGroup, selectShareUsers } = this.props;
    return (this.state.rows ?? []).filter(
      (row) => (canSelectedGroup || !isOrganization(row)) && !(selectShareUsers && isOwnEntry(row)),
    );
  }

  private get isWhole() {
    return this.choosable.every(this.isChosen);
  }

  private toggleAll = () => {
    const { choosable, isWhole } = this;
    this.setState(({ choosenData, trail }) => ({
      choosenData: isWhole
        ? withoutEntries(choosenData, [...chosenAbove(choosenData, this.wayOf(trail)), ...choosable])
        : withEntries(choosenData, choosable),
    }));
  };

  private onSearchClick = () => {
    const { title, isMore, canSelectedGroup, editIndex, fromPageScene, selectShareUsers } = this.props;
    const request: SearchRequest = {
      fromInputName: title,
      title: '通讯录',
      canshu: this.state.keyWord,
      isMore,
      choosenData: this.state.choosenData,
      canSelectedGroup,
      editIndex,
      // Not a scene to go back to: the one below.
      fromPageScene: fromPageScene === 'email' ? undefined : fromPageScene,
      selectShareUsers,
      clearText: () => this.setState({ keyWord: '' }),
      onDele: (entry) =>
        this.setState(({ choosenData }) => ({ choosenData: withoutEntries(choosenData, [entry]) })),
      onChoose: (entries) => {
        if (isMore) this.setState({ choosenData: inKeyOrder(entries) });
        else this.props.parentBack?.(entries, editIndex);
      },
    };
    this.router.jumpToPage('addressBookSelectSearch', request);
  };

  private renderRow = ({ item }: { item: Row }) => (
    <AddressSelectRow
      item={item}
      isChosen={this.isChosen(item)}
      canSelectedGroup={this.props.canSelectedGroup}
      onToggle={this.toggle}
      onOpen={this._getData}
    >
      <AvatarTitleCell imgUrl={item.userHeadUrl} title={item.displayName} />
    </AddressSelectRow>
  );

  private renderFoot() {
    const { isMore, canSelectedGroup, commonPedestrian = [], commonPedestrianTitle } = this.props;
    const { choosenData } = this.state;
    const names = choosenData.map(nameOf).join('、');
    return (
      <>
        {commonPedestrian.length > 0 && (
          <TravellerChips
            title={commonPedestrianTitle}
            travellers={commonPedestrian}
            isChosen={(id) => holds(choosenData, { id })}
            onPress={this.toggleTraveller}
          />
        )}
        {(isMore || choosenData.length > 0) && (
          <View style={styles.foot}>
            <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.names}>
              <Text style={styles.name}>{names}</Text>
            </ScrollView>
            {isMore && (
              <TouchableOpacity role="button" style={styles.confirm} onPress={this.confirm}>
                <Text style={styles.confirmText}>
                  {canSelectedGroup ? '确定' : `确定(${choosenData.length})`}
                </Text>
              </TouchableOpacity>
            )}
          </View>
        )}
      </>
    );
  }

  render() {
    const { keyWord, trail, rows, hasFailed } = this.state;
    const isPersonLevel = rows?.at(-1)?.objectType === 'Users';
    const all = this.props.isMore && isPersonLevel;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '通讯录',
          rightButton: all
            ? this.renderRightButton({ title: this.isWhole ? '取消' : '全选', onPress: this.toggleAll })
            : undefined,
        })}
        <SearchBar
          popButton
          placeholder="请输入你要查找的姓名或电话号码"
          value={keyWord}
          onChangeText={(text) => this.setState({ keyWord: text })}
          onSearch={this.onSearchClick}
        />
        <TrailBar names={trail.map(nameOf)} onPress={this._onClickLevelMenu} />
        {hasFailed && !rows?.length ? (
          <NetworkErrorView
            errMessage={appConstants.alertRequestFail}
            onRetry={() => this._getData(this.asked)}
          />
        ) : (
          this.renderFlatList<Row>({
            data: rows ?? [],
            keyExtractor: keyOf,
            renderItem: this.renderRow,
            onHeaderRefresh: () => this._getData(this.asked),
          })
        )}
        {this.renderFoot()}
        {this.renderLoading()}
        {this.renderWaterMark()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  foot: {
    minHeight: 50,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderTopColor: color.divider,
  },
  names: { flex: 1 },
  name: { fontSize: 14, lineHeight: 50, color: color.textPrimary },
  confirm: {
    marginLeft: 12,
    height: 34,
    paddingHorizontal: 16,
    borderRadius: 4,
    justifyContent: 'center',
    backgroundColor: color.primary,
  },
  confirmText: { fontSize: 15, color: color.textPureWhite },
});
