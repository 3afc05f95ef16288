/*
 * Shows sales figures narrowed by unit, sub-centre, period and data type, as bars, a trend chart
 * and a ranking. Loading is a chain: the units arrive, the first one is chosen, and the figures
 * are asked for as soon as subCenterId is known, which for some users takes the reply with the
 * sub-centres. Later choices go through change, which stores them, returns the trend to its newest
 * window and asks for the figures anew. What is asked for is listed in shown, which for VISITS
 * holds the bars alone.
 */
import { BasePage, tracked } from '@app/components/base';
import { DayWatch } from '@app/components/base/daily';
import { DividerLine } from '@app/components/formRow';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { monthList, windowsOf } from '@app/components/salesReport/figures';
import { type SelectionItem, SelectionPanel } from '@app/components/salesReport/SelectionPanel';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BarList } from './BarList';
import { BlockHeader } from './BlockHeader';
import { type FilterName, PeriodFilter, PlaceFilter } from './Filters';
import { RankingList } from './RankingList';
import {
  allCenters,
  type Bars,
  barsOfSales,
  barsOfVisits,
  type DataType,
  dataTypes,
  group,
  type Ranking,
  type RankingReply,
  rankingOf,
  type SignReply,
  type Trend,
  type TrendReply,
  trendOf,
  VISITS,
  type VisitReply,
} from './report';
import { TrendChart } from './TrendChart';

interface BusinessReply {
  /** 0 sees the group, 1 a business unit, 2 and more what lies below. */
  leve?: number;
  allBus?: { oguName: string; oguCode: string }[];
}

interface State {
  /**
   * 0 is the whole group, and 0 as subCenterId means all sub-centres. Both are tested as falsy
   * below, whereas an undefined subCenterId means that none is chosen yet.
   */
  businessId: SelectionItem['codeMark'];
  /** Absent: nothing can be asked for until the first one is known. */
  subCenterId?: SelectionItem['codeMark'];
  type: DataType;
  /** From 1 on: this year, this month, today. */
  dateType: number;
  /** Of the trend; 1 is the newest window. */
  index: number;
  open?: FilterName;
  /** Everything has been answered once, one way or another. */
  isLoaded: boolean;
}

/** How the group sells, down to the projects of a sub-centre. */
class SalesBriefing extends BasePage<'marketingReport', {}, State> {
  state: State = { businessId: 0, type: dataTypes[0], dateType: 1, index: 1, isLoaded: false };

  private business = this.loaded<{ level: number; units: SelectionItem[] }, BusinessReply>({
    url: () => this.apis.getBusinessApi,
    body: () => ({ userId: globals.userInfo?.id }),
    // A missing level counts as 2, so the group is not offered. Level 0 with two units gives three
    // entries, the group first.
    read: ({ leve = 2, allBus = [] } = {}) => ({
      level: leve,
      units: [
        ...(leve ? [] : [group]),
        ...allBus.map(({ oguName, oguCode }) => ({ name: oguName, codeMark: oguCode })),
      ],
    }),
    // chooseUnit reads seesAll, so the level must already be stored when this runs. An empty list
    // chooses nothing, and renderReport then shows the empty view.
    arrived: ({ units: [first] }) => first && this.chooseUnit(first),
    // A failure whose body has a state field is shown as a toast and closes the scene. Other
    // failures leave the user here.
    failed: ({ body, message }) => {
      if (body && 'state' in body) {
        this.toast(message);
        this.router.jumpPop();
      }
      return undefined;
    },
  });

  private centers = this.loaded<SelectionItem[], { subCenterName: string; subCenterCode: string }[]>({
    url: () => this.apis.getCityApi,
    body: () => ({ userId: globals.userInfo?.id, oguCode: this.state.businessId }),
    read: (rows = []) => [
      ...(this.seesAll ? [allCenters] : []),
      ...rows.map(({ subCenterName, subCenterCode }) => ({ name: subCenterName, codeMark: subCenterCode })),
    ],
    // Fills in a sub-centre only while none is chosen. Where chooseUnit has already set 0, or the
    // list is merely loaded again, a second change would ask for all figures once more. An empty
    // list falls back to allCenters.
    arrived: ([first = allCenters]) => {
      if (this.state.subCenterId === undefined) this.change({ subCenterId: first.codeMark });
    },
  });

  private bars = this.loaded<Bars>({
    from: async () => {
      // Read before the await, so that the reply is interpreted by the type it was asked for even
      // if the choice changes meanwhile. The trend and the ranking do the same.
      const { type } = this.state;
      const { isSplit } = this;
      if (type === VISITS) return barsOfVisits(await this.ask<VisitReply>('getVisitorApi'));
      return barsOfSales(await this.ask<SignReply>('signAndBuyApi'), type, isSplit);
    },
    arrived: () => this.answered(),
    failed: () => this.answered(),
  });

  private chartsData = this.loaded<Trend>({
    from: async () => {
      const { dateType, type } = this.state;
      return trendOf(await this.ask<TrendReply>('getTrendApi'), dateType, type);
    },
    arrived: () => {
      // A plain reload does not pass through change, so the window is put back here too.
      this.setState({ index: 1 });
      this.answered();
    },
    failed: () => this.answered(),
  });

  private ranking = this.loaded<Ranking>({
    from: async () => {
      const { type } = this.state;
      return rankingOf(await this.ask<RankingReply>('getRankingApi'), type);
    },
    arrived: () => this.answered(),
    failed: () => this.answered(),
  });

  componentDidMount() {
    const opening = afterInteractions(this.business.load);
    // Keeps the first request from starting once the page is gone.
    this.life.endsWith(() => opening.cancel());
  }

  private ask<T>(api: 'getVisitorApi' | 'signAndBuyApi' | 'getTrendApi' | 'getRankingApi') {
    // The choice is taken from the state at the time of the call, so a new one must be stored
    // before this runs.
    const { businessId, subCenterId, dateType, type } = this.state;
    const body = { bu: businessId, city: subCenterId, dateType, value_flag: type.codeMark };
    return ask<T>({ url: this.apis[api], body });
  }

  /**
   * Called after success and failure alike. The first time none of the shown parts is still
   * asking, isLoaded turns true, and it is not set back afterwards, so later choices keep the
   * filters on the screen.
   */
  private answered() {
    const isAsking = this.shown.some((each) => each.isAsking);
    if (!isAsking && !this.state.isLoaded) this.setState({ isLoaded: true });
    return undefined;
  }

  private get shown() {
    return this.state.type === VISITS ? [this.bars] : [this.bars, this.chartsData, this.ranking];
  }

  /**
   * Levels 0 and 1 may see a unit as a whole. A level not yet known counts as 2, which may not.
   */
  private get seesAll() {
    return (this.business.data?.level ?? 2) < 2;
  }

  /** Signed amounts of a sub-centre come in two parts. */
  private get isSplit() {
    // The type is compared by identity, so the state must hold the very entry of dataTypes and not
    // a copy. The same goes for the comparisons with VISITS.
    const { type, businessId, subCenterId } = this.state;
    return type === dataTypes[0] && !!businessId && !!subCenterId;
  }

  private reload = () => {
    for (const each of this.shown) each.load();
  };

  /** Figures of another choice go at once. */
  private startAnew = () => {
    // Without a sub-centre there is nothing to ask for, so the bars are only emptied. When the
    // sub-centres arrive, change runs this again with the first one.
    if (this.state.subCenterId === undefined) this.bars.fill(undefined);
    else for (const each of this.shown) each.restart();
  };

  private change(choice: Partial<State>, done?: () => void) {
    // The requests wait for the setState callback because they read the new choice from the state.
    // The same holds for done, which asks for the sub-centres of the new businessId.
    this.setState({ ...(choice as State), index: 1 }, () => {
      this.startAnew();
      done?.();
    });
  }

  /**
   * At level 0 or 1 the sub-centre is 0 at once, so the figures are asked for without waiting for
   * the list. At level 2 it stays undefined until the list arrives and its first entry is taken.
   */
  private chooseUnit = ({ codeMark: businessId }: SelectionItem) =>
    this.change(
      { businessId, subCenterId: this.seesAll ? 0 : undefined },
      // The group has none of its own.
      businessId ? this.centers.restart : undefined,
    );

  private chooseCenter = ({ codeMark: subCenterId }: SelectionItem) => this.change({ subCenterId });

  /**
   * A second tap on the same filter closes it, and a tap on another one replaces it. Sub-centres
   * that are missing, for instance after a failure, are asked for again here unless a request is
   * still running.
   */
  private toggle = (open: FilterName) => {
    this.setState((state) => ({ open: state.open === open ? undefined : open }));
    if (open === 'center' && !this.centers.data && !this.centers.isAsking) this.centers.load();
  };

  private choosePeriod = (dateType: number) => this.change({ dateType });

  private step(by: 1 | -1) {
    const { labels } = this.chartsData.data ?? { labels: [] };
    // From window 1 a step of -1 gives 0, which is raised to 1 again. A step past the oldest
    // window is held at the number from windowsOf.
    this.setState(({ index }) => ({ index: Math.min(Math.max(1, index + by), windowsOf(labels.length)) }));
  }

  /** A row of the group leads to its unit, one of a unit to its sub-centre. */
  private wayTo = (name: string) => {
    const { businessId, subCenterId } = this.state;
    // Rows carry only a name, so the target is found by name. Entries with a falsy code are passed
    // over, since they stand for a whole and not for a part of it.
    const isNamed = (item: SelectionItem) => !!item.codeMark && item.name === name;
    if (!businessId) {
      const unit = this.business.data?.units.find(isNamed);
      return unit && (() => this.chooseUnit(unit));
    }
    // Once a sub-centre is chosen there is no level below to go to, so its rows get no lead.
    const center = subCenterId ? undefined : this.centers.data?.find(isNamed);
    return center && (() => this.chooseCenter(center));
  };

  private renderPanel<T extends SelectionItem>(
    data: readonly T[],
    codeMark: SelectionItem['codeMark'] | undefined,
    choose: (item: T) => void,
  ) {
    return (
      <SelectionPanel
        key={this.state.open}
        data={data}
        codeMark={codeMark}
        refreshState={(_, item) => {
          // Choosing the entry that is already chosen loads the same figures again instead of
          // starting a new choice. The key gives each filter a fresh panel, so nothing of the
          // former one's state carries over.
          this.setState({ open: undefined });
          if (item.codeMark === codeMark) this.reload();
          else choose(item);
        }}
      />
    );
  }

  private renderFilter(units: SelectionItem[]) {
    const { businessId, subCenterId, open } = this.state;
    // Choosing the group asks for no sub-centres, so the list of the former unit may still be
    // here. That is why businessId is tested before this entry is used.
    const center = this.centers.data?.find(({ codeMark }) => codeMark === subCenterId);
    return (
      <PlaceFilter
        unit={units.find(({ codeMark }) => codeMark === businessId)?.name}
        isOnlyUnit={units.length === 1}
        center={(businessId && center) || allCenters}
        hasCenters={!!businessId}
        open={open}
        onToggle={this.toggle}
      />
    );
  }

  private renderTrend(name: string) {
    const { dateType, index } = this.state;
    const draw = (trend: Trend) => (
      <TrendChart
        {...trend}
        index={index}
        isDaily={dateType === 3}
        reduceFun={() => this.step(1)}
        addFun={() => this.step(-1)}
      />
    );
    // While the first trend is on its way an empty chart holds the place, with month labels for
    // periods 1 and 2 and none for period 3.
    return (
      <View style={styles.block}>
        <BlockHeader title={`${name}趋势图`} unit="万元" />
        <View style={styles.chart}>
          {this.chartsData.isAsking && !this.chartsData.data
            ? draw({ labels: dateType < 3 ? monthList() : [], lines: [] })
            : this.chartsData.render(draw)}
        </View>
      </View>
    );
  }

  private renderContent() {
    const { type, subCenterId } = this.state;
    // Only the progress or problem of the sub-centres matters at this point, so their success
    // draws nothing.
    if (subCenterId === undefined) return this.centers.render(() => null);
    // A problem with the bars replaces the trend and the ranking too, and the retry asks for all
    // shown parts.
    const { problem } = this.bars;
    if (problem !== undefined) return <NetworkErrorView errMessage={problem} onRetry={this.reload} />;
    return (
      <ScrollView style={{ flex: 1 }}>
        {this.bars.render((bars) => (
          <BarList
            {...bars}
            title={`${type.title}情况展示`}
            unit={type.unit}
            isSplit={this.isSplit}
            wayTo={this.wayTo}
          />
        ))}
        {type !== VISITS && (
          <>
            <SectionHeader />
            {this.renderTrend(type.name)}
            <SectionHeader />
            {this.ranking.render((rows) => (
              <RankingList title={`${type.name}龙虎榜`} rows={rows} />
            ))}
          </>
        )}
      </ScrollView>
    );
  }

  private renderReport = ({ units }: { units: SelectionItem[] }) => {
    const { businessId, subCenterId, type, dateType, open, isLoaded } = this.state;
    if (!units.length) return <EmptyDataView />;
    // The filters stay away until the first round is answered. A problem with the sub-centres,
    // which would hold that round up, can still show here.
    if (!isLoaded) return this.centers.render(() => null);
    return (
      <>
        {this.renderFilter(units)}
        <DividerLine />
        <View style={{ flex: 1 }}>
          <PeriodFilter
            type={type}
            total={this.bars.data?.total}
            dateType={dateType}
            open={open}
            onToggle={this.toggle}
            onPeriod={this.choosePeriod}
          />
          <View style={{ flex: 1 }}>
            {this.renderContent()}
            {open === 'type' &&
              this.renderPanel(dataTypes, type.codeMark, (chosen) => this.change({ type: chosen }))}
          </View>
          {open === 'business' && this.renderPanel(units, businessId, this.chooseUnit)}
          {open === 'center' && this.renderPanel(this.centers.data ?? [], subCenterId, this.chooseCenter)}
        </View>
        <BottomSpace />
      </>
    );
  };

  /**
   * DayWatch starts the figures anew when it reports a change, because the periods depend on the
   * current day. The user's choices stay as they are.
   */
  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.state.type.title })}
        {this.business.render(this.renderReport)}
        <DayWatch onChange={this.startAnew} />
        {this.renderLoading()}
      </View>
    );
  }
}

export const MarketingReport = tracked(trackEventNames.Track_MarketingReport, SalesBriefing);

/**
 * The fixed height keeps the trend block the same size whether or not there are lines in it.
 */
const styles = StyleSheet.create({
  block: { backgroundColor: color.container },
  chart: { height: 300 },
});
