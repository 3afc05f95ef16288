import { EmptyDataView } from '@app/components/lists';
import { type BadgeTab, BadgeTabBar } from '@app/components/noticePopup';
import { appConstants } from '@app/services/config';
import { globals } from '@app/services/globals';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { services } from '@app/services/registry';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import { CARD_MARGIN, CARD_PADDING, CardFrame } from './CardFrame';
import { CardPage } from './CardPage';
import { WaitingRows } from './CardRows';
import { type DurationPart, durationParts } from './durations';
import { UsageChart, type UsagePoint } from './UsageChart';

interface UsageState {
  tabs: readonly BadgeTab[];
  /** 0 today, 1 the past seven days. */
  selectedTab: number;
  unit: DurationPart['unit'];
  daySum: number;
  dayTotal: DurationPart[];
  /** Hour and minutes. */
  dayTimeData: UsagePoint[];
  weekSum: number;
  weekTotal: DurationPart[];
  weekAvg: DurationPart[];
  /** Day and hours. */
  weekTimeData: UsagePoint[];
  isDayWaiting: boolean;
  isWeekWaiting: boolean;
}

interface TodayReply {
  timeData?: Array<{ eventTimeStr: string; sumDuration?: number }>;
  sumDurationStr?: string;
  sumDuration?: number;
}

interface DaysReply {
  timeData?: Array<{ date: string; duration?: number }>;
  sumDurationStr?: string;
  avgDurationStr?: string;
  sumDuration?: number;
}

/** The chart is costly: only new days and another tab draw it again, not each drawing of the column. */
let mayRedraw = false;

export class UsageStatisticsCard extends CardPage<UsageState> {
  state: UsageState = {
    tabs: ['今天', '过去七天'].map((title) => ({ title, dataCount: 0 })),
    selectedTab: 1,
    unit: '小时',
    daySum: 0,
    dayTotal: [],
    dayTimeData: [],
    weekSum: 0,
    weekTotal: [],
    weekAvg: [],
    weekTimeData: [],
    isDayWaiting: true,
    isWeekWaiting: true,
  };
  reloadsOn = ['refreshCount'] as const;

  shouldComponentUpdate() {
    return mayRedraw;
  }

  private redraw(change: Partial<UsageState>) {
    mayRedraw = true;
    this.setState(change as UsageState);
  }

  load() {
    const today = dayjs();
    const UserId = globals.userInfo?.open_id;
    const EndTime = today.format('YYYY-MM-DD');
    this.post<TodayReply>(
      this.apis.getUsageEventSameDay,
      { UserId, StartTime: EndTime, EndTime },
      (data) =>
        this.takeDay({
          dayTimeData: (data.timeData ?? []).map(({ eventTimeStr, sumDuration = 0 }) => [
            Number(eventTimeStr.replace('时', '')),
            sumDuration / 60_000,
          ]),
          dayTotal: durationParts(data.sumDurationStr),
          daySum: data.sumDuration ?? 0,
        }),
      () => this.state.isDayWaiting && this.takeDay({}),
    );
    const StartTime = today.subtract(6, 'day').format('YYYY-MM-DD');
    this.post<DaysReply>(
      this.apis.getUsageEventPastTimes,
      { UserId, StartTime, EndTime },
      (data) =>
        this.redraw({
          weekTimeData: (data.timeData ?? []).map(({ date, duration = 0 }) => [date, duration / 3_600_000]),
          weekAvg: durationParts(data.avgDurationStr),
          weekTotal: durationParts(data.sumDurationStr),
          weekSum: data.sumDuration ?? 0,
          isWeekWaiting: false,
        }),
      () => this.state.isWeekWaiting && this.redraw({ isWeekWaiting: false }),
    );
  }

  /** Drawn when it is looked at. */
  private takeDay(figures: Partial<UsageState>) {
    mayRedraw ||= this.state.selectedTab === 0;
    this.setState({ ...(figures as UsageState), isDayWaiting: false });
  }

  private post<T>(url: string, body: object, take: (data: T) => void, failed = () => {}) {
    this.fetch<T>({ url, by: 'post', body, take: (data) => (data ? take(data) : failed()), failed });
  }

  private changeTab = (index: number) => this.redraw({ selectedTab: index, unit: index ? '小时' : '分钟' });

  private openWeeklyUse = () => {
    const header = services.miniProgramAuth.getMiniprogramHeader();
    launchMini(
      appConstants.miniProgramID.useweekly,
      { ...header, ...(this.state.selectedTab === 1 && { activeKey: true }) },
      trackEventNames.Track_UseWeekly,
    );
  };

  private renderParts(parts: DurationPart[], size: number) {
    return parts.map(({ num, unit }) => (
      <Text key={unit} style={styles.unit}>
        <Text style={{ fontSize: size, fontWeight: '700', color: color.textPrimary }}>{num}</Text>
        {` ${unit} `}
      </Text>
    ));
  }

  private renderFigures() {
    const { selectedTab, unit, isDayWaiting, daySum, dayTotal, dayTimeData } = this.state;
    const { isWeekWaiting, weekSum, weekTotal, weekAvg, weekTimeData } = this.state;
    if (selectedTab ? isWeekWaiting : isDayWaiting) return <WaitingRows rows={3} />;
    if (!(selectedTab ? weekSum : daySum)) return <EmptyDataView message="暂无数据" style={styles.empty} />;
    return (
      <View style={styles.figures}>
        <View style={styles.parts}>{this.renderParts(selectedTab ? weekTotal : dayTotal, 28)}</View>
        {selectedTab && weekAvg.length ? (
          <View style={styles.parts}>
            <Text style={styles.unit}>日均 </Text>
            {this.renderParts(weekAvg, 14)}
          </View>
        ) : null}
        <UsageChart
          key={selectedTab}
          kind={selectedTab ? 'days' : 'hours'}
          unit={unit}
          data={selectedTab ? weekTimeData : dayTimeData}
          width={this.windowWidth - 2 * (CARD_MARGIN + CARD_PADDING)}
        />
      </View>
    );
  }

  render() {
    mayRedraw = false;
    const { tabs, selectedTab } = this.state;
    return (
      <CardFrame title="使用统计" onMore={this.openWeeklyUse}>
        <View>
          <BadgeTabBar
            tabs={tabs.map((tab, at) => ({ ...tab, selected: at === selectedTab }))}
            tabOnChange={this.changeTab}
            tabBarStyle={styles.tabBar}
          />
          {this.renderFigures()}
        </View>
      </CardFrame>
    );
  }
}

const styles = StyleSheet.create({
  figures: { paddingTop: 14 },
  parts: { flexDirection: 'row', alignItems: 'baseline' },
  unit: { fontSize: 12, color: color.textLevel },
  empty: { height: 220 },
  tabBar: { marginHorizontal: 0, borderColor: color.circleItemLine },
});
