import { BasePage, daily, tracked } from '@app/components/base';
import { holidayCalendar } from '@app/components/calendar';
import { NetworkErrorView } from '@app/components/lists';
import { globals } from '@app/services/globals';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { today } from '@app/services/tools/days';
import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import { openEntry, settingsButton } from '../opening';
import { ScheduleFooter } from '../ScheduleFooter';
import { ScheduleMenu } from '../ScheduleMenu';
import type { ScheduleDay, ScheduleItem, SharedCalendarEntry } from '../schedules';
import type { MonthData } from './DayGrid';
import { DayTimelineView } from './DayTimelineView';
import { FoldingCalendar } from './FoldingCalendar';
import {
  choose,
  colleagueTitle,
  drawnDays,
  type FirstDayParams,
  firstPosition,
  fold,
  getDays,
  monthOf,
  monthOn,
  type Position,
  type Step,
  turn,
} from './moves';

interface ScheduleCalendarParams extends FirstDayParams {
  /** The calendar of `user`, a colleague, in place of the own one. */
  otherSchedule?: boolean;
  user?: Pick<SharedCalendarEntry, 'shareUserCode' | 'shareUserName'>;
  /** Another page draws it, under a bar of its own. */
  hideNav?: boolean;
}

interface State {
  position: Position;
  months: Record<string, MonthData>;
  isFailed?: boolean;
  /** Hour that a new schedule is offered for. */
  markedHour?: number;
  /** The last change of the calendar was a new schedule. */
  hasPosition?: boolean;
}

const nothing: readonly ScheduleItem[] = [];

/** Months and weeks over the hours of a day: the user's own schedules, or those that a colleague shows. */
class ScheduleCalendar extends BasePage<'scheduleManage', ScheduleCalendarParams, State> {
  state: State = { position: firstPosition(this.props), months: {} };
  /** Months whose entries are as the server has them. */
  private fresh = new Set<string>();

  componentDidMount() {
    this.manageIntegralData('scheduleView');
    this.load();
    this.hear('_onGetMyScheduleDetails', (change) => {
      this.fresh.clear();
      this.setState({ hasPosition: change?.hasPosition });
      this.load();
    });
    // The line of the present time, and which day is today.
    const clock = setInterval(() => this.forceUpdate(), 60_000);
    this.life.endsWith(() => clearInterval(clock));
  }

  private learn(month: string, data: MonthData) {
    this.setState(({ months }) => ({ months: { ...months, [month]: { ...months[month], ...data } } }));
  }

  /** Lunar dates and holidays of the shown month and of those that the next swipe may bring. */
  private async readDates() {
    const { shown } = this.state.position;
    for (const month of [shown, monthOn(shown, 1), monthOn(shown, -1)]) {
      if (this.state.months[month]?.infos) continue;
      const [year, number] = month.split('-');
      const days = await holidayCalendar.getSourceWithYearMonth(year, number);
      if (this.life.isOver) return;
      this.learn(month, { infos: days.map(({ dateInfo }) => dateInfo) });
    }
  }

  /** Asks for the shown month anew. */
  private load = (loading = true) => {
    this.fresh.delete(this.state.position.shown);
    this.complete(loading);
  };

  /** Those that are drawn: a week may have days of two months. */
  private get drawnMonths() {
    const { position } = this.state;
    return new Set([position.shown, ...drawnDays(position).map(monthOf)]);
  }

  /** Asks for what is drawn and not known. */
  private complete = (loading = true) => {
    void this.readDates();
    for (const month of this.drawnMonths) if (!this.fresh.has(month)) this.loadMonth(month, loading);
  };

  private loadMonth(month: string, loading: boolean) {
    const { otherSchedule, user } = this.props;
    const time = month.replace('-', '');
    this.fetch<ScheduleDay[]>({
      url: otherSchedule ? this.apis.getScheduleOfSharer : this.apis.getScheduleNew,
      body: otherSchedule ? { time, shareUserCode: user?.shareUserCode } : { time },
      kind: month,
      loading,
      take: (days) => {
        this.fresh.add(month);
        this.learn(month, {
          entries: Object.fromEntries((days ?? []).map(({ date, data }) => [date, data ?? nothing])),
        });
      },
      failed: (_, { body }) => {
        // A server that is out of order says nothing about the sharing.
        const isNo = body?.state !== undefined;
        if (isNo && otherSchedule && globals.myActions.currentScene === 'otherSchedule') {
          this.toast('已取消对您的共享，无法查看');
          return this.router.jumpPop();
        }
        // The user has gone on to another month; this one is asked for when it comes back.
        if (!this.drawnMonths.has(month)) return;
        if (!body) this.toast('数据请求失败');
        // What was there before is worth more than an error view.
        this.setState(({ months }) => ({ isFailed: !months[month]?.entries }));
      },
    });
  }

  private retry = () => {
    this.setState({ isFailed: false });
    this.load();
  };

  /** Every move takes back the offer of a new schedule. */
  private move(change: (position: Position) => Position, then: () => void) {
    this.setState(({ position }) => ({ position: change(position), markedHour: undefined }), then);
  }

  private choose = (date: string) =>
    this.move(
      (position) => choose(position, date),
      () => this.load(false),
    );

  private fold = () => this.setState(({ position }) => ({ position: fold(position) }), this.complete);

  private turn = (step: Step) => {
    this.log(step < 0 ? '向前滑一页' : '向后滑一页');
    this.move(
      (position) => turn(position, step),
      () => (this.state.position.isWeek ? this.complete() : this.load()),
    );
  };

  private goToToday = () => this.move(() => firstPosition(), this.load);

  /** Takes back the offer of a new schedule. */
  private _resetNewCreate = () => this.setState({ markedHour: undefined });

  private pressHour = (hour: number) => {
    const { markedHour, position } = this.state;
    if (hour !== markedHour) return this.setState({ markedHour: hour });
    this._resetNewCreate();
    const { selected } = position;
    this.router.jumpToPage('buildSchedule', { startTime: selected, endTime: selected, hour, dayView: true });
  };

  private eventTapped = (event: ScheduleItem) => {
    this._resetNewCreate();
    openEntry(event, event.key, { isScheduleDetails: true });
  };

  private newSchedule = () => {
    const { selected } = this.state.position;
    this.router.jumpToPage('buildSchedule', { startTime: selected, endTime: selected, isSchedule: true });
  };

  private get yearAndMonth() {
    const [year, month] = this.state.position.shown.split('-').map(Number);
    return { year, month };
  }

  private openMonthList = () =>
    this.router.replace(this.props.hideNav ? 'calendarView_task' : 'calendarView', this.yearAndMonth);

  private renderBar() {
    const { hideNav, otherSchedule, user } = this.props;
    if (hideNav) return null;
    if (otherSchedule) {
      const { year, month } = this.yearAndMonth;
      return this.renderNavBar({
        title: colleagueTitle(user?.shareUserName),
        titleStyle: styles.besideMonth,
        leftButton: this.renderLeftButton({
          width: 30,
          title: `${year}年${month}月`,
          tintColor: color.primary,
        }),
      });
    }
    const selected = dayjs(this.state.position.selected);
    return this.renderNavBar({
      title: selected.format('YYYY 年 M 月'),
      rightButton: this.renderRightButton({ images: [settingsButton()] }),
    });
  }

  private renderCalendar() {
    const { position, months, markedHour, hasPosition } = this.state;
    const { selected } = position;
    const { hideNav, otherSchedule } = this.props;
    return (
      <>
        <FoldingCalendar
          position={position}
          today={today()}
          months={months}
          onChoose={this.choose}
          onTurn={this.turn}
          onFold={this.fold}
        />
        <View style={styles.dayBar}>
          <Text style={styles.link}>{getDays(selected)}</Text>
          {hideNav && <Text style={styles.text}>{dayjs(selected).format('MM月DD日')}</Text>}
        </View>
        <DayTimelineView
          date={selected}
          events={months[monthOf(selected)]?.entries?.[selected] ?? nothing}
          isToday={selected === today()}
          hasPosition={!!hasPosition}
          markedHour={markedHour}
          onPressHour={this.pressHour}
          eventTapped={this.eventTapped}
        />
        {!otherSchedule && <ScheduleFooter buttons={[{ label: '日程视图', onPress: this.openMonthList }]} />}
        <ScheduleMenu
          onToday={selected === today() ? undefined : this.goToToday}
          onToggle={this._resetNewCreate}
          onNewSchedule={this.newSchedule}
        />
      </>
    );
  }

  render() {
    const { isFailed } = this.state;
    return (
      <View style={styles.page}>
        {this.renderBar()}
        {isFailed ? <NetworkErrorView errMessage="网络错误" onRetry={this.retry} /> : this.renderCalendar()}
        {this.renderLoading()}
      </View>
    );
  }
}

export const ScheduleCalendarView = tracked(trackEventNames.Track_ScheduleView, daily(ScheduleCalendar));

const styles = StyleSheet.create({
  // The month takes more room on the left than a title leaves; on the right there is nothing.
  besideMonth: { marginLeft: 48, marginRight: -56 },
  dayBar: {
    height: 24,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: color.background,
  },
  link: { fontSize: 14, color: color.primary },
  text: { fontSize: 14, color: color.textPrimary },
  page: { flex: 1, backgroundColor: color.container },
});
