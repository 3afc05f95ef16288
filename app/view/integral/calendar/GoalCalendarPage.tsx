import { BasePage, daily } from '@app/components/base';
import { monthsOn } from '@app/components/calendar/dates';
import { holidayCalendar } from '@app/components/calendar/holidayCalendar';
import { WeekdayRow } from '@app/components/calendar/WeekdayRow';
import { Image } from '@app/components/kit/Image';
import { lessMotion } from '@app/components/kit/lessMotion';
import { Pager, type PagerHandle } from '@app/components/kit/Pager';
import { web } from '@app/components/kit/web';
import { NetworkErrorView } from '@app/components/lists';
import { eventBus } from '@app/services/events';
import { ask, SessionEnded } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { GoalGrid } from '../goals/GoalGrid';
import { turnGoal, withTurned } from '../goals/goals';
import type { GoalCalendarDay, GoalEntry } from '../records';
import { DAY_HEIGHT, MonthGrid } from './MonthGrid';
import {
  allCompleted,
  aroundToday,
  calRows,
  type GoalCalendarMonth,
  type GoalDay,
  withGoals,
} from './months';

/** Months on each side of the present one at the beginning. */
const AROUND = 3;
/** How often the height follows a finger. */
const FOLLOWS = 200;

interface CalendarState {
  /** Absent until they have arrived. */
  data?: readonly GoalCalendarMonth[];
  /** The month in view, by its distance from the present one. */
  shown: number;
  /** The chosen day: its month and its number there. */
  currentDay: { delta: number; day: number };
  rows: number;
  hasFailed: boolean;
}

/** On which days the goals were reached, month by month, and what is left to do today. */
class GoalCalendar extends BasePage<'integral', {}, CalendarState> {
  private now = new Date();
  private today = { delta: 0, day: this.now.getDate() };
  state: CalendarState = { shown: 0, currentDay: this.today, rows: 6, hasFailed: false };
  private pager = createRef<PagerHandle>();
  private isGrowing = false;
  /** The month beyond an end that was asked for. */
  private awaited?: number;
  private followed = 0;

  componentDidMount() {
    this.begin();
  }

  private begin = async () => {
    this.setState({ hasFailed: false });
    const deltas = Array.from({ length: 2 * AROUND + 1 }, (_, at) => at - AROUND);
    const data = aroundToday(await Promise.all(deltas.map(this.getGoalCalendar)));
    if (this.life.isOver) return;
    const present = data.find(({ delta }) => delta === 0);
    if (present) return this.setState({ data, rows: calRows(present) }, () => void this.grow());
    this.toast('初始化数据失败');
    this.setState({ hasFailed: true });
  };

  private monthAt = (delta: number) => monthsOn(this.now.getFullYear(), this.now.getMonth() + 1, delta);

  /** A month with its goals; nothing, and a word to the user, when it could not be had. */
  private getGoalCalendar = async (delta: number): Promise<GoalCalendarMonth | undefined> => {
    const [year, month] = this.monthAt(delta);
    const arrived = this.life.wait();
    const url = `${this.apis.goalCalendar}?year=${year}&month=${month}`;
    try {
      const [days, records] = await Promise.all([
        holidayCalendar.getSourceWithYearMonth(year, month),
        // What is to come has none yet.
        delta <= 0 ? ask<GoalCalendarDay[]>({ url }) : undefined,
      ]);
      return { year, month, delta, days: withGoals(days, records ?? []) };
    } catch (problem) {
      if (!this.life.isOver && !(problem instanceof SessionEnded))
        this.toast(`数据获取失败：year:${year},month:${month}`);
    } finally {
      arrived();
    }
  };

  private monthOf = (delta: number) => this.state.data?.find((month) => month.delta === delta);

  /** Near either end one more month is put there. */
  private async grow() {
    const { data, shown } = this.state;
    if (!data || this.isGrowing) return;
    const [first, last] = [data[0].delta, data.at(-1)!.delta];
    const isBefore = shown <= first + 1;
    if (!isBefore && shown < last - 1) return;
    this.isGrowing = true;
    const month = await this.getGoalCalendar(isBefore ? first - 1 : last + 1);
    this.isGrowing = false;
    const awaited = this.awaited;
    this.awaited = undefined;
    if (!month || this.life.isOver) return;
    this.setState(
      ({ data: months = [] }) => ({ data: isBefore ? [month, ...months] : [...months, month] }),
      () => {
        if (awaited === month.delta) this.pager.current?.goToPage(awaited);
        void this.grow();
      },
    );
  }

  /** Another month is in view: its first day is chosen, unless somebody has chosen one there. */
  private updateScrollPosition = (delta: number) =>
    this.setState(
      ({ shown }) => (shown === delta ? null : { shown: delta, currentDay: { delta, day: 1 } }),
      () => void this.grow(),
    );

  /** The grid is as high as the higher one of the months that share the screen. */
  private setHeight = (position: number) => {
    const now = performance.now();
    if (!Number.isInteger(position) && now - this.followed < FOLLOWS) return;
    this.followed = now;
    const inSight = [Math.floor(position), Math.ceil(position)].map(this.monthOf).filter((month) => !!month);
    const rows = Math.max(...inSight.map(calRows));
    this.setState((before) => (before.rows === rows ? null : { rows }));
  };

  private turnMonth(by: 1 | -1) {
    const delta = this.state.shown + by;
    if (this.monthOf(delta)) return this.pager.current?.goToPage(delta);
    // It is on its way, or could not be had before.
    this.awaited = delta;
    void this.grow();
  }

  private showToday = () => {
    this.setState({ shown: 0, currentDay: this.today });
    this.pager.current?.goToPage(0);
  };

  private choose = ({ delta }: GoalCalendarMonth, { cDay: day }: GoalDay) =>
    this.setState({ currentDay: { delta, day } });

  private turnGoal = (goal: GoalEntry) =>
    void this.busily(
      async () => {
        await turnGoal(goal);
        this.setState(({ data }) => ({ data: data?.map((month) => this.withTurnedToday(month, goal)) }));
        eventBus.emit('myGoals');
      },
      { work: goal.id, failed: () => this.toast('请求失败') },
    );

  private withTurnedToday(month: GoalCalendarMonth, goal: GoalEntry): GoalCalendarMonth {
    if (month.delta !== 0) return month;
    const days = month.days.map((day) => {
      if (day.cDay !== this.today.day) return day;
      const goals = withTurned(day.goals, goal);
      return { ...day, goals, allGoalsCompleted: allCompleted(goals) };
    });
    return { ...month, days };
  }

  private renderArrow(by: 1 | -1) {
    const { today_leftPointer, today_rightPointer } = this.Images;
    return (
      <TouchableOpacity
        role="button"
        aria-label={by < 0 ? '上个月' : '下个月'}
        style={styles.arrow}
        onPress={() => this.turnMonth(by)}
      >
        <Image source={(by < 0 ? today_leftPointer : today_rightPointer).source} style={styles.pointer} />
      </TouchableOpacity>
    );
  }

  private renderMonth = (month: GoalCalendarMonth) => {
    const { currentDay } = this.state;
    const { delta } = month;
    return (
      <MonthGrid
        key={delta}
        month={month}
        chosen={delta === currentDay.delta ? currentDay.day : undefined}
        today={delta === 0 ? this.today.day : undefined}
        onPress={this.choose}
      />
    );
  };

  private renderGoals(isToday: boolean) {
    const { delta, day } = this.state.currentDay;
    const open = isToday ? '打卡' : '未完成';
    return (
      <GoalGrid
        goals={this.monthOf(delta)?.days[day - 1].goals ?? []}
        isFilled
        isFaded={!isToday}
        buttonOf={({ completed }) => (completed ? '完成' : open)}
        onPress={this.turnGoal}
      />
    );
  }

  render() {
    const { data, shown, currentDay, rows, hasFailed } = this.state;
    const isToday = currentDay.delta === 0 && currentDay.day === this.today.day;
    return (
      <View style={[this.styles.containerView, styles.ground]}>
        {this.renderNavBar({
          title: '统计',
          rightButton: isToday
            ? undefined
            : this.renderRightButton({ title: '今天', onPress: this.showToday }),
        })}
        {hasFailed ? (
          <NetworkErrorView errMessage="初始化数据失败" onRetry={this.begin} />
        ) : (
          <ScrollView style={{ flex: 1 }}>
            <View style={styles.title}>
              {this.renderArrow(-1)}
              <Text style={styles.month}>{this.monthAt(shown).join('-')}</Text>
              {this.renderArrow(1)}
            </View>
            <WeekdayRow isQuiet style={styles.weekdays} />
            <View style={[{ height: DAY_HEIGHT * rows }, !lessMotion() && styles.growing]}>
              {data && (
                <Pager
                  ref={this.pager}
                  firstPage={data[0].delta}
                  siblings={1}
                  style={{ flex: 1 }}
                  onProgress={this.setHeight}
                  onPageChange={this.updateScrollPosition}
                >
                  {data.map(this.renderMonth)}
                </Pager>
              )}
            </View>
            <View style={styles.legend}>
              <View style={[styles.dot, { backgroundColor: color.green }]} />
              <Text style={styles.meaning}>全部完成</Text>
              <View style={[styles.dot, { backgroundColor: color.orange }]} />
              <Text style={styles.meaning}>部分完成</Text>
            </View>
            {this.renderGoals(isToday)}
          </ScrollView>
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

export const GoalCalendarPage = daily(GoalCalendar);

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', marginTop: 4 },
  month: { minWidth: 90, fontSize: 17, fontWeight: 'bold', textAlign: 'center', color: color.textPrimary },
  arrow: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pointer: { width: 20, height: 20 },
  weekdays: { paddingHorizontal: 8 },
  growing: web({ transitionProperty: 'height', transitionDuration: '300ms' }),
  legend: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 12,
    paddingVertical: 8,
  },
  dot: { width: 8, height: 8, marginLeft: 16, borderRadius: 4 },
  meaning: { marginLeft: 6, fontSize: 12, lineHeight: 18, color: color.textSecondary },
});
