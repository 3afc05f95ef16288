import { BaseComponent } from '@app/components/base';
import { PullRefreshList, REFRESH_STATE } from '@app/components/lists/PullRefreshList';
import { DeliveryCheckBuildApi } from '@app/services/api/DeliveryCheckBuildApi';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask, type Refusal } from '@app/services/request/ask';
import { kindOf, kinds } from '../forms/kinds';
import { deliveryCheckStore as store } from '../store/deliveryCheckStore';
import { sendUnits } from '../store/deliveryCheckUploader';
import { downloadUnits } from '../store/download';
import {
  array_diff,
  CHECK,
  FilterLocalResult,
  isSameUnit,
  keyOf,
  type Mode,
  type TaskFilter,
} from '../store/records';
import { type UnitEntry, UnitRow } from './UnitRow';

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
  filter?: TaskFilter;
  busily: Busily;
}

interface UnitListState {
  units: readonly UnitEntry[];
  /** Those of them that are on the phone. */
  downloaded: readonly UnitEntry[];
  refreshState: number;
}

/** Asks for the units that are to be inspected, or that are finished. */
function listFromServer(mode: Mode, filter: TaskFilter | undefined, isDone: boolean) {
  const { checkRoomListAPi, recheckRoomListAPi, getCheckFilterData, getRecheckFilterData } =
    DeliveryCheckBuildApi;
  const plain = mode === CHECK ? checkRoomListAPi : recheckRoomListAPi;
  const filtered = mode === CHECK ? getCheckFilterData : getRecheckFilterData;
  const id = globals.userInfo?.id ?? '';
  const user = isDone ? { type: 1, userId: id } : { type: 0, userid: id };
  return ask<UnitEntry[] | null>({ url: filter ? filtered : plain, body: { ...user, ...filter } });
}

/** The units of one tab: to be inspected, saved on the phone, or finished. */
export class UnitList extends BaseComponent<UnitListProps, UnitListState> {
  state: UnitListState = { units: [], downloaded: [], refreshState: REFRESH_STATE.Ready };
  private newest = 0;

  componentDidMount() {
    if (this.props.tab === 'open') this.hear('refreshNotCheck', this.load);
    if (this.props.tab === 'saved') this.hear('refreshWatiUpload', this.load);
    void this.load();
  }

  componentDidUpdate({ mode, filter }: UnitListProps) {
    if (mode !== this.props.mode || filter !== this.props.filter) void this.load();
  }

  private load = async () => {
    this.newest += 1;
    const own = this.newest;
    this.setState({ refreshState: REFRESH_STATE.HeaderRefreshing });
    const next = await this.read().catch((problem: Error) => {
      this.toast(problem.message);
      return undefined;
    });
    // A list for another choice may have been asked for meanwhile.
    if (this.life.isOver || own !== this.newest) return;
    if (next) this.setState({ ...next, refreshState: REFRESH_STATE.Idle });
    else this.setState({ units: [], downloaded: [], refreshState: REFRESH_STATE.Failure });
  };

  private async read(): Promise<Pick<UnitListState, 'units' | 'downloaded'>> {
    const { tab, mode, filter } = this.props;
    const passing = <T extends Awaited<ReturnType<typeof store.getList>>>(units: T) =>
      filter ? FilterLocalResult(filter, units) : units;
    if (tab === 'done') return { units: (await listFromServer(mode, filter, true)) ?? [], downloaded: [] };
    const saved = await store.getList(mode, true);
    if (tab === 'saved') return { units: passing(saved), downloaded: [] };
    const downloaded = passing(await store.getList(mode, false));
    const { isConnected } = await host.NetInfo.fetch();
    const units = isConnected
      ? await listFromServer(mode, filter, false).catch((problem) => {
          if (downloaded.length) return undefined;
          throw problem;
        })
      : undefined;
    // What was brought along is all that a cellar has.
    return { units: array_diff<UnitEntry>(units ?? downloaded, saved), downloaded };
  }

  private has = (unit: UnitEntry) => this.state.downloaded.some(isSameUnit(unit));

  private open(unit: UnitEntry) {
    const kind = kinds[kindOf(this.props.mode, unit.checkType)];
    this.router.jumpToPage(this.props.tab === 'done' ? kind.detail : kind.form, keyOf(unit));
  }

  private press = (unit: UnitEntry) => {
    const { tab, busily, mode } = this.props;
    if (tab !== 'open' || this.has(unit)) return this.open(unit);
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
      const left = await sendUnits(mode, units.map(keyOf));
      if (left.length) this.toast(`${left.length}套房屋未上传成功，请重试`);
    }, '数据上传中...');
  };

  /** What the bar under the list does with all of its units. */
  forAll = () => {
    const { units } = this.state;
    const { tab, busily, mode } = this.props;
    if (tab === 'saved') this.send(units);
    else busily(() => downloadUnits(mode, units, false));
  };

  private iconOf(unit: UnitEntry) {
    const { hasDownLoad_icon, download_icon, reserved_icon } = this.Images;
    const { tab } = this.props;
    if (tab === 'done') return undefined;
    if (tab === 'saved')
      return { source: reserved_icon.source, label: '上传', onPress: () => this.send([unit]) };
    if (this.has(unit)) return { source: hasDownLoad_icon.source, label: '已下载' };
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
          <UnitRow unit={item} icon={this.iconOf(item)} onPress={() => this.press(item)} />
        )}
      />
    );
  }
}
