import { BaseComponent } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Pager, type PagerHandle } from '@app/components/kit/Pager';
import { appConstants, setting } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { Platform } from '@app/services/native/host';
import { createRef } from 'react';
import { FlowTabPage, isComplete, type TabState } from './FlowTabPage';
import { hearChanges, withChange } from './flowChanges';
import { type FlowLists, type FlowRecord, type FlowType, flowTabs } from './flowRecords';

const PAGE_SIZE = 20;
/** So many rows of a list fit on a card. */
const CARD_ROWS = 3;

interface FlowListProps {
  apis: { urlForProcessCenter: string };
  /** The first rows of each list for a card: without empty view and footer. Read once. */
  biggestType?: boolean;
  /** The user swiped to another list. */
  tabOnChange?: (index: number) => void;
  /** Gives a list that has not begun the last answer to its question, and takes the new one. */
  recall?: (
    url: string,
    page: object,
    take: (reply: FlowReply) => void,
    hasBegun: boolean,
  ) => (reply: FlowReply) => void;
  /** After each load: the shown rows of the current list. */
  getListData?: (rows: readonly FlowRecord[]) => void;
}

interface FlowPage {
  pageIndex: number;
  pageSize: number;
  type: string;
}

interface FlowReply {
  pageData?: readonly FlowRecord[];
  pageCount?: number;
  dataCount?: number;
}

interface FlowListState {
  tabs: readonly TabState[];
  waitListTempData: readonly FlowRecord[];
}

const firstPage = (index: number): FlowPage => ({
  pageIndex: 0,
  pageSize: PAGE_SIZE,
  type: flowTabs[index].type,
});

const pageOf = ({ pageData }: FlowReply) => (Array.isArray(pageData) ? pageData : []);

/** Flows that come meanwhile push others on to the next page, which are there already. */
function joined(rows: readonly FlowRecord[], page: readonly FlowRecord[]) {
  const known = new Set(rows.map(({ taskID }) => taskID));
  return [...rows, ...page.filter(({ taskID }) => !known.has(taskID))];
}

const newTab: TabState = { rows: [], pageCount: 0, pageIndex: 0, isLoading: true, isFetched: true };

/** The user's five lists of workflow items side by side. The owner draws the tabs. */
export class FlowList extends BaseComponent<FlowListProps, FlowListState> {
  state: FlowListState = { tabs: flowTabs.map(() => newTab), waitListTempData: [] };
  private isCard = !!this.props.biggestType;
  private pager = createRef<PagerHandle>();
  private current = 0;
  /** The list that the owner asked for last. */
  private asked = 0;
  private hasBegun = false;

  componentDidMount() {
    hearChanges(this.life, this.change);
    this.hear('catchData', (key) => this.reportLast(flowTabs.findIndex((each) => each.key === key)));
    const opening = afterInteractions(() => {
      // Most owners have asked for it already.
      if (!this.hasBegun) this._onFetchData(0, firstPage(0));
    });
    this.life.endsWith(opening.cancel);
  }

  /** Flags alone change nothing on Android: a list is drawn when its rows are replaced. */
  shouldComponentUpdate(_: FlowListProps, { tabs }: FlowListState) {
    return tabs.some((tab, at) => {
      const before = this.state.tabs[at];
      const flagged = tab.isLoading !== before.isLoading || tab.isFetched !== before.isFetched;
      return tab.rows !== before.rows || (Platform.OS === 'ios' && flagged);
    });
  }

  /** Loads a page of a list; a further one goes below the rows that are there. */
  _onFetchData = (index: number, { pageIndex, pageSize, type }: FlowPage, isMore = false) => {
    this.setTab(index, { isLoading: true, ...(!isMore && { pageIndex: 0 }) });
    this.ask(index, { pageIndex, pageSize, type }, (ok, reply) => {
      if (ok) this.takePage(index, reply, isMore);
      // A card has no room for an error view and keeps what it shows.
      else this.setTab(index, { isLoading: false, isFetched: false, ...(!this.isCard && { rows: [] }) });
    });
  };

  /** The current list anew, as far down as it was loaded, so that the user keeps the place in it. */
  refresh = () => {
    const index = this.current;
    const { pageIndex: last, isLoading } = this.state.tabs[index];
    const loadFrom = (pageIndex: number, rows: readonly FlowRecord[]) =>
      this.ask(index, { ...firstPage(index), pageIndex }, (ok, reply) => {
        if (!ok) return;
        const pageData = joined(rows, pageOf(reply));
        if (pageIndex < last && pageIndex + 1 < (reply.pageCount ?? 0))
          return loadFrom(pageIndex + 1, pageData);
        this.takePage(index, { ...reply, pageData }, false);
        this.setTab(index, { pageIndex });
      });
    if (!isLoading) loadFrom(0, []);
  };

  private ask(index: number, page: FlowPage, take: (ok: boolean, reply: FlowReply) => void) {
    this.hasBegun = true;
    const { urlForProcessCenter } = this.props.apis;
    const url = (appConstants.EnvConfig === 'TEST' && setting('testProcessCenter')) || urlForProcessCenter;
    const answered = (reply: FlowReply) => take(true, reply);
    const hasRows = this.state.tabs[index].rows.length > 0;
    const accepted = this.props.recall?.(url, page, answered, hasRows) ?? answered;
    this.fetch<FlowReply>({
      url,
      body: page,
      kind: index,
      take: (reply = {}) => accepted(reply),
      failed: () => take(false, {}),
    });
  }

  /** The owner's tabs turned to this list. */
  tabChange = (index: number) => {
    this.asked = index;
    this._onFetchData(index, firstPage(index));
  };

  goToPage = (index: number) => {
    this.current = index;
    this.pager.current?.goToPage(index);
  };

  private setTab(index: number, change: Partial<TabState>, more?: Partial<FlowListState>, done?: () => void) {
    this.setState(
      ({ tabs, waitListTempData }) => ({
        waitListTempData,
        ...more,
        tabs: tabs.map((tab, at) => (at === index ? { ...tab, ...change } : tab)),
      }),
      done,
    );
  }

  private takePage(index: number, reply: FlowReply, isMore: boolean) {
    const { pageCount = 0, dataCount } = reply;
    const tab = this.state.tabs[index];
    const page = pageOf(reply);
    const whole = isMore ? joined(tab.rows, page) : page;
    if (isMore) eventBus.emit(flowTabs[index].changeEvent, whole);
    this.setTab(
      index,
      {
        rows: this.isCard ? whole.slice(0, CARD_ROWS) : whole,
        isLoading: false,
        isFetched: true,
        ...(isMore ? { pageIndex: tab.pageIndex + 1 } : { pageCount }),
      },
      index === 0 ? { waitListTempData: whole } : undefined,
      () => this.props.getListData?.(this.state.tabs[this.current].rows),
    );
    if (index === 0) eventBus.emit('updateWaitDataCount', dataCount);
  }

  private change = (index: number, taskID: string, fields: Partial<FlowRecord>) => {
    const rows = this.state.tabs[index]?.rows;
    if (!rows?.some((row) => row.taskID === taskID)) return;
    const waitListTempData = withChange(this.state.waitListTempData, taskID, fields);
    this.setTab(
      index,
      { rows: withChange(rows, taskID, fields) },
      index === 0 ? { waitListTempData } : undefined,
    );
  };

  private reportLast(index: number) {
    const tab = this.state.tabs[index];
    if (tab && isComplete(tab)) eventBus.emit(flowTabs[index].lastEvent, true);
  }

  private loadMore(index: number) {
    const { isLoading, pageIndex } = this.state.tabs[index];
    if (!isLoading) this._onFetchData(index, { ...firstPage(index), pageIndex: pageIndex + 1 }, true);
  }

  private turned = (index: number) => {
    if (index !== this.asked) this.props.tabOnChange?.(index);
  };

  render() {
    const { tabs, waitListTempData } = this.state;
    const lists: FlowLists = { waitListTempData };
    for (const [at, { data }] of flowTabs.entries()) lists[data] = tabs[at].rows;
    return (
      <Pager ref={this.pager} style={{ flex: 1 }} onPageChange={this.turned}>
        {tabs.map((tab, index) => (
          <FlowTabPage
            key={index}
            tab={tab}
            flowType={index as FlowType}
            lists={lists}
            isCard={this.isCard}
            onRetry={() => this._onFetchData(index, firstPage(index))}
            onMore={() => this.loadMore(index)}
            onEnd={() => this.reportLast(index)}
          />
        ))}
      </Pager>
    );
  }
}
