import { afterInteractions, type Deferred } from '@app/components/kit/afterInteractions';
import { FlatList } from '@app/components/kit/FlatList';
import { Pager, type PagerHandle } from '@app/components/kit/Pager';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { appConstants, setting } from '@app/services/config';
import { eventBus, type Subscription } from '@app/services/events';
import { Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { appStyles } from '@app/services/theme';
import { Component, createRef, useEffect } from 'react';
import { ActivityIndicator, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { FlowRow } from './FlowRow';
import { type FlowLists, type FlowRecord, type FlowType, flowTabs } from './flowRecords';

const PAGE_SIZE = 20;
/** So many rows of a list fit on a card. */
const CARD_ROWS = 3;

export interface FlowListProps {
  apis: { urlForProcessCenter: string };
  /** The first rows of each list for a card: without empty view and footer. Read once. */
  biggestType?: boolean;
  /** The user swiped to another list. */
  tabOnChange?: (index: number) => void;
  /** After each load: the shown rows of the current list. */
  getListData?: (rows: readonly FlowRecord[]) => void;
}

interface FlowPage {
  pageIndex: number;
  pageSize: number;
  type: string;
}

interface FlowReply {
  pageData?: FlowRecord[];
  pageCount?: number;
  dataCount?: number;
}

interface TabState {
  rows: readonly FlowRecord[];
  pageCount: number;
  /** Of the page that was loaded last. */
  pageIndex: number;
  isLoading: boolean;
  isFetched: boolean;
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

const newTab: TabState = { rows: [], pageCount: 0, pageIndex: 0, isLoading: true, isFetched: true };

const isComplete = ({ rows, pageIndex, pageCount, isLoading, isFetched }: TabState) =>
  !isLoading && isFetched && rows.length > 0 && pageIndex + 1 >= pageCount;

/** Draws nothing, and reports each time that it was drawn. */
function Drawn({ report }: { report: () => void }) {
  useEffect(report);
  return null;
}

/** The user's five lists of workflow items side by side. The owner draws the tabs. */
export class FlowList extends Component<FlowListProps, FlowListState> {
  state: FlowListState = { tabs: flowTabs.map(() => newTab), waitListTempData: [] };
  private isCard = !!this.props.biggestType;
  private pager = createRef<PagerHandle>();
  private current = 0;
  /** The list that the owner asked for last. */
  private asked = 0;
  /** Number of each list's latest request: an older answer changes nothing any more. */
  private requests = flowTabs.map(() => 0);
  private drawnIn = appStyles.color;
  private subscriptions: Subscription[] = [];
  private opening?: Deferred;

  componentDidMount() {
    this.subscriptions = [
      eventBus.addListener('catchData', (key) =>
        this.reportLast(flowTabs.findIndex((each) => each.key === key)),
      ),
      eventBus.addListener('refreshData', ({ taskID, enabled, readTime, flowType }) =>
        this.change(flowType, taskID, { enabled, readTime }),
      ),
      eventBus.addListener('backUpdata', ({ type, taskID, isCollection }) =>
        this.change(type, taskID, { collection: isCollection }),
      ),
    ];
    this.opening = afterInteractions(() => {
      // Most owners have asked for it already.
      if (!this.requests[0]) this._onFetchData(0, firstPage(0));
    });
  }

  /** Flags alone change nothing on Android: a list is drawn when its rows are replaced. */
  shouldComponentUpdate(_: FlowListProps, { tabs }: FlowListState) {
    return (
      this.drawnIn !== appStyles.color ||
      tabs.some((tab, at) => {
        const before = this.state.tabs[at];
        const flagged = tab.isLoading !== before.isLoading || tab.isFetched !== before.isFetched;
        return tab.rows !== before.rows || (Platform.OS === 'ios' && flagged);
      })
    );
  }

  componentWillUnmount() {
    this.opening?.cancel();
    for (const subscription of this.subscriptions) subscription.remove();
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
    const { pageIndex, isLoading } = this.state.tabs[index];
    if (isLoading) return;
    const pageSize = (pageIndex + 1) * PAGE_SIZE;
    this.ask(index, { ...firstPage(index), pageSize }, (ok, reply) => {
      if (!ok) return;
      this.takePage(index, { ...reply, pageCount: Math.ceil((reply.dataCount ?? 0) / PAGE_SIZE) }, false);
      this.setTab(index, { pageIndex });
    });
  };

  private ask(index: number, page: FlowPage, take: (ok: boolean, reply: FlowReply) => void) {
    this.requests[index] += 1;
    const request = this.requests[index];
    const { urlForProcessCenter } = this.props.apis;
    const url =
      appConstants.EnvConfig === 'TEST'
        ? setting('testProcessCenter', urlForProcessCenter)
        : urlForProcessCenter;
    services.requestUtils.getTR(url, page, (ok, reply: FlowReply | null) => {
      if (request === this.requests[index]) take(ok, reply ?? {});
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

  private takePage(index: number, { pageData, pageCount = 0, dataCount }: FlowReply, isMore: boolean) {
    const tab = this.state.tabs[index];
    const page = Array.isArray(pageData) ? pageData : [];
    const whole = isMore ? [...tab.rows, ...page] : page;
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

  /** Rows are replaced, never changed in place, so that the change is drawn. */
  private change(index: number, taskID: string, fields: Partial<FlowRecord>) {
    const tab = this.state.tabs[index];
    const at = tab ? tab.rows.findIndex((row) => row.taskID === taskID) : -1;
    if (at < 0) return;
    const changed = (rows: readonly FlowRecord[]) =>
      rows.map((row) => (row.taskID === taskID ? { ...row, ...fields } : row));
    this.setTab(
      index,
      { rows: changed(tab.rows) },
      index === 0 ? { waitListTempData: changed(this.state.waitListTempData) } : undefined,
    );
  }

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

  private renderFooter(index: number) {
    const tab = this.state.tabs[index];
    const text = [styles.footerText, { color: appStyles.color.textLevel }];
    if (tab.isLoading) {
      return (
        <View style={styles.footer}>
          <ActivityIndicator size="small" color={appStyles.color.textLevel} />
          <Text style={[text, { marginLeft: 8 }]}>正在加载中</Text>
        </View>
      );
    }
    if (!tab.isFetched || !tab.rows.length) return null;
    if (!isComplete(tab)) {
      return (
        <TouchableOpacity role="button" style={styles.footer} onPress={() => this.loadMore(index)}>
          <Text style={text}>点击加载更多数据</Text>
        </TouchableOpacity>
      );
    }
    return (
      <View style={styles.footer}>
        <Text style={text}>已加载全部数据</Text>
        <Drawn report={() => this.reportLast(index)} />
      </View>
    );
  }

  private renderEmpty(index: number) {
    const { isLoading, isFetched } = this.state.tabs[index];
    if (isLoading) return null;
    if (isFetched) return <EmptyDataView message="暂无数据" style={styles.empty} />;
    return (
      <NetworkErrorView
        errMessage="系统正在开小差，请稍候再试"
        style={styles.error}
        onRetry={() => this._onFetchData(index, firstPage(index))}
      />
    );
  }

  private renderPage = (tab: TabState, index: number, lists: FlowLists) => {
    const renderRow = ({ item, index: at }: { item: FlowRecord; index: number }) => (
      <FlowRow
        key={at}
        {...lists}
        data={item}
        index={at}
        flowType={index as FlowType}
        title={item.taskTitle}
        time={item.deliverTime}
        biggestType={this.isCard}
      />
    );
    if (this.isCard) {
      return <View key={index}>{tab.rows.map((item, at) => renderRow({ item, index: at }))}</View>;
    }
    return (
      <FlatList
        key={index}
        style={styles.page}
        data={tab.rows}
        renderItem={renderRow}
        ListEmptyComponent={this.renderEmpty(index)}
        ListFooterComponent={this.renderFooter(index)}
      />
    );
  };

  render() {
    const { tabs, waitListTempData } = this.state;
    const lists: FlowLists = { waitListTempData };
    for (const [at, { data }] of flowTabs.entries()) lists[data] = tabs[at].rows;
    this.drawnIn = appStyles.color;
    return (
      <Pager ref={this.pager} style={styles.page} onPageChange={this.turned}>
        {tabs.map((tab, index) => this.renderPage(tab, index, lists))}
      </Pager>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  footer: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  footerText: { fontSize: 12 },
  empty: { height: 200 },
  error: { paddingVertical: 40 },
});
