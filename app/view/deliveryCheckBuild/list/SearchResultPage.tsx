import { BasePage } from '@app/components/base';
import { PullRefreshList, REFRESH_STATE } from '@app/components/lists/PullRefreshList';
import { SearchBar } from '@app/components/searchBar/SearchBar';
import { globals } from '@app/services/globals';
import { View } from 'react-native';
import { deliveryCheckStore as store } from '../store/deliveryCheckStore';
import { downloadUnits } from '../store/download';
import { array_diff, isSameUnit, keyOf, type Mode } from '../store/records';
import { openUnit } from './openUnit';
import { sendSaved } from './sendSaved';
import { type UnitEntry, UnitRow } from './UnitRow';

interface SearchState {
  keyWord: string;
  /** What was searched for; nothing yet when absent. */
  asked?: string;
  onPhone: readonly UnitEntry[];
  found: readonly UnitEntry[];
  refreshState: number;
}

const stateTexts = ['未验收', '已完成', '待上传'];
const FINISHED = 1;
const SAVED = 2;

/** Finds units by their names, on the phone and on the server. */
export class SearchResultPage extends BasePage<'deliveryCheckBuild', { selectedType: Mode }, SearchState> {
  state: SearchState = { keyWord: '', onPhone: [], found: [], refreshState: REFRESH_STATE.Ready };

  componentDidMount() {
    void this.readPhone();
    this.hear('refreshNotCheck', this.readPhone);
    this.hear('refreshWatiUpload', this.readPhone);
  }

  private readPhone = async () => {
    const { selectedType: mode } = this.props;
    const lists = [store.getList(mode, false), store.getList(mode, true)];
    const [downloaded, saved] = await Promise.all(lists.map((list) => list.catch(() => [])));
    if (this.life.isOver) return;
    const onPhone = [
      ...downloaded.map((unit) => ({ ...unit, checkState: 0 })),
      ...saved.map((unit) => ({ ...unit, checkState: SAVED })),
    ];
    this.setState({ onPhone });
  };

  private search = (asked = this.state.keyWord) => {
    this.setState({ asked, refreshState: REFRESH_STATE.HeaderRefreshing });
    this.fetch<UnitEntry[]>({
      url: this.apis.searchList,
      kind: 'units',
      body: {
        type: this.props.selectedType,
        userId: globals.userInfo?.id ?? '',
        keyword: encodeURIComponent(asked),
      },
      take: (found) => this.setState({ found: found ?? [], refreshState: REFRESH_STATE.Idle }),
      failed: (text) => {
        const isKnown = this.local(asked).length > 0;
        if (isKnown) this.toast(text);
        this.setState({ found: [], refreshState: isKnown ? REFRESH_STATE.Idle : REFRESH_STATE.Failure });
      },
    });
  };

  private local(asked: string) {
    const nameOf = (unit: UnitEntry) =>
      [unit.projectName, unit.stageAreaName, unit.actualHouseName, unit.saleHouseName].join('');
    return this.state.onPhone.filter((unit) => nameOf(unit).includes(asked));
  }

  private open(unit: UnitEntry) {
    const searchAgain = () => this.search(this.state.asked);
    openUnit(this, this.props.selectedType, unit, unit.checkState === FINISHED, searchAgain);
  }

  private download(unit: UnitEntry, then: () => void) {
    void this.busily(async () => {
      await downloadUnits(this.props.selectedType, [unit], true);
      if (!this.life.isOver) then();
    });
  }

  private press = (unit: UnitEntry) => {
    const isKnown = unit.checkState === FINISHED || this.state.onPhone.some(isSameUnit(unit));
    if (isKnown) this.open(unit);
    else this.download(unit, () => this.open(unit));
  };

  private send(unit: UnitEntry) {
    void this.busily(
      async () => {
        const { selectedType: mode } = this.props;
        const problem = await sendSaved(mode, [unit], () => '该房屋未上传成功，请重试');
        if (problem) this.toast(problem);
        this.search(this.state.asked);
      },
      { loading: '数据上传中...' },
    );
  }

  private iconOf(unit: UnitEntry) {
    const { hasDownLoad_icon, download_icon, reserved_icon } = this.Images;
    const isOnPhone = this.state.onPhone.some(isSameUnit(unit));
    if (isOnPhone && unit.checkState === SAVED)
      return { source: reserved_icon.source, label: '上传', onPress: () => this.send(unit) };
    if (isOnPhone) return { source: hasDownLoad_icon.source, label: '已下载' };
    if (unit.checkState) return undefined;
    const tell = () => this.toast('下载成功');
    return { source: download_icon.source, label: '下载', onPress: () => this.download(unit, tell) };
  }

  render() {
    const { keyWord, asked, found, refreshState } = this.state;
    const local = asked === undefined ? [] : this.local(asked);
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入搜索内容"
          value={keyWord}
          onChangeText={(text) => this.setState({ keyWord: text })}
          onSearch={() => this.search()}
        />
        <PullRefreshList
          data={[...local, ...array_diff(found, local)]}
          keyExtractor={(unit: UnitEntry) => Object.values(keyOf(unit)).join()}
          refreshState={refreshState}
          onHeaderRefresh={() => this.search()}
          renderItem={({ item }: { item: UnitEntry }) => (
            <UnitRow
              unit={item}
              state={stateTexts[item.checkState ?? -1]}
              icon={this.iconOf(item)}
              onPress={() => this.press(item)}
            />
          )}
        />
        {this.renderLoading()}
      </View>
    );
  }
}
