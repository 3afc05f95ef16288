import { BaseComponent } from '@app/components/base';
import { PullRefreshList, REFRESH_STATE } from '@app/components/lists/PullRefreshList';
import { host } from '@app/services/native/host';
import { Refusal } from '@app/services/request/ask';
import { deliveryCheckStore as store } from '../store/deliveryCheckStore';
import { isUnderWay } from '../store/deliveryCheckUploader';
import { downloadUnits } from '../store/download';
import {
  array_diff,
  type DeliveryRecord,
  FilterLocalResult,
  isSameUnit,
  keyOf,
  type Mode,
  type TaskFilter,
} from '../store/records';
import { listUnits, orSay } from '../store/server';
import { openUnit } from './openUnit';
import { sendSaved } from './sendSaved';
import { houseOf, type UnitEntry, UnitRow } from './UnitRow';

export type UnitTab = 'open' | 'saved' | 'done';

/** Runs under the loading view of the page. */
export type Busily = (
  task: () => Promise<void>,
  loading?: string,
  failed?: (text: string, refusal: Refusal) => void,
) => void;

interface UnitListProps {
  tab: UnitTab;
  mode: Mode;
  filterParam?: TaskFilter;
  busily: Busily;
  /** What the server has just listed as to do; not known without a network, nor behind a filter. */
  toDo?: readonly UnitEntry[];
  onToDo: (units?: readonly UnitEntry[]) => void;
}

interface UnitListState {
  units: readonly UnitEntry[];
  /** Those of them that are on the phone. */
  downloaded: readonly UnitEntry[];
  refreshState: number;
}

/** The units of one tab: to be inspected, saved on the phone, or finished. Another mode or filter is another list. */
export class UnitList extends BaseComponent<UnitListProps, UnitListState> {
  state: UnitListState = { units: [], downloaded: [], refreshState: REFRESH_STATE.Ready };
  private newest = 0;

  componentDidMount() {
    if (this.props.tab !== 'saved') this.hear('refreshNotCheck', this.load);
    else this.hear('refreshWatiUpload', this.load);
    void this.load();
  }

  componentDidUpdate({ toDo }: UnitListProps) {
    if (this.props.tab === 'saved' && toDo !== this.props.toDo) void this.load();
  }

  private load = async () => {
    this.newest += 1;
    const own = this.newest;
    const isCurrent = () => !this.life.isOver && own === this.newest;
    this.setState({ refreshState: REFRESH_STATE.HeaderRefreshing });
    try {
      const { toDo, ...next } = await this.read();
      if (!isCurrent()) return;
      this.setState({ ...next, refreshState: REFRESH_STATE.Idle });
      if (this.props.tab === 'open') this.props.onToDo(this.props.filterParam ? undefined : toDo);
    } catch (problem) {
      if (!isCurrent()) return;
      this.toast((problem as Error).message);
      this.setState({ refreshState: REFRESH_STATE.Failure });
    }
  };

  /** Its tab was turned to; the first time it loads by itself. */
  loadAnew = () => {
    const { Idle, Failure } = REFRESH_STATE;
    if ([Idle, Failure].some((state) => state === this.state.refreshState)) void this.load();
  };

  private async read(): Promise<Pick<UnitListState, 'units' | 'downloaded'> & Pick<UnitListProps, 'toDo'>> {
    const { tab, mode, filterParam, toDo } = this.props;
    const passing = (units: DeliveryRecord[]) =>
      filterParam ? FilterLocalResult(filterParam, units) : units;
    const fromServer = () =>
      listUnits<UnitEntry>(mode, tab === 'done', filterParam).catch(orSay('数据请求失败，请稍后重试'));
    if (tab === 'done') return { units: await fromServer(), downloaded: [] };
    if (tab === 'saved') {
      const lists = [store.getList(mode, true), toDo ? store.getUnlisted(mode, toDo) : []];
      return { units: passing((await Promise.all(lists)).flat()), downloaded: [] };
    }
    const listed = host.NetInfo.fetch().then(({ isConnected }) => (isConnected ? fromServer() : undefined));
    // Heard of below, when the phone has said what it has.
    listed.catch(() => {});
    const [saved, own] = await Promise.all([store.getList(mode, true), store.getList(mode, false)]);
    const downloaded = passing(own);
    const units = await listed.catch((problem) => {
      const isRefused = problem instanceof Refusal && problem.body;
      const told = isRefused ? new Refusal('数据错误，请稍后重试') : problem;
      if (!downloaded.length) throw told;
      this.toast(told.message);
      return undefined;
    });
    // What was brought along is all that a cellar has.
    return { units: array_diff<UnitEntry>(units ?? downloaded, saved), downloaded, toDo: units };
  }

  /** The server's list can be wrong, so that only the inspector removes what was found in a unit. */
  private isDropped = (unit: UnitEntry) => {
    const { tab, toDo } = this.props;
    return tab === 'saved' && !!toDo && !toDo.some(isSameUnit(unit)) && !isUnderWay(unit);
  };

  private remove = async (unit: UnitEntry) => {
    const title = houseOf(unit);
    if (await this.confirmed('删除后，本机保存的验房数据将无法恢复', { title, confirm: '删除' }))
      void store
        .deleteNoAcceptance(keyOf(unit))
        .then(this.load)
        .catch(() => this.toast('删除数据失败'));
  };

  private isDownLoad = (unit: UnitEntry) => this.state.downloaded.some(isSameUnit(unit));

  private open(unit: UnitEntry) {
    openUnit(this, this.props.mode, unit, this.props.tab === 'done');
  }

  private press = (unit: UnitEntry) => {
    const { tab, busily, mode } = this.props;
    if (tab !== 'open' || this.isDownLoad(unit)) return this.open(unit);
    busily(async () => {
      await downloadUnits(mode, [unit], true);
      this.open(unit);
    });
  };

  private download = (unit: UnitEntry) => {
    const { busily, mode } = this.props;
    busily(async () => {
      await downloadUnits(mode, [unit], true);
      this.toast('下载成功');
    });
  };

  private send = (units: readonly UnitEntry[]) => {
    const { busily, mode } = this.props;
    busily(async () => {
      const problem = await sendSaved(mode, units, (count) => `${count}套房屋未上传成功，请重试`);
      if (problem) this.toast(problem);
    }, '数据上传中...');
  };

  /** What the bar under the list does with all of its units. */
  forAll = () => {
    const { refreshState } = this.state;
    const { tab, busily, mode } = this.props;
    // What was not saved is still being worked on.
    const units = this.state.units.filter((unit) => tab !== 'saved' || unit.save === '1');
    if (!units.length) {
      const isKnown = refreshState === REFRESH_STATE.Idle;
      if (isKnown) this.toast(tab === 'saved' ? '暂无待上传的房屋' : '暂无可下载的房屋');
      return;
    }
    if (tab === 'saved') this.send(units);
    else busily(() => downloadUnits(mode, units, false));
  };

  private iconOf(unit: UnitEntry) {
    const { hasDownLoad_icon, download_icon, reserved_icon } = this.Images;
    const { tab } = this.props;
    if (tab === 'done') return undefined;
    if (tab === 'saved')
      return unit.save === '1'
        ? { source: reserved_icon.source, label: '上传', onPress: () => this.send([unit]) }
        : undefined;
    if (this.isDownLoad(unit)) return { source: hasDownLoad_icon.source, label: '已下载' };
    return { source: download_icon.source, label: '下载', onPress: () => this.download(unit) };
  }

  render() {
    return (
      <PullRefreshList
        data={this.state.units}
        keyExtractor={(unit: UnitEntry) => Object.values(keyOf(unit)).join()}
        refreshState={this.state.refreshState}
        onHeaderRefresh={this.load}
        renderItem={({ item }: { item: UnitEntry }) => (
          <UnitRow
            unit={item}
            icon={this.iconOf(item)}
            onPress={() => this.press(item)}
            onRemove={this.isDropped(item) ? () => this.remove(item) : undefined}
          />
        )}
      />
    );
  }
}
