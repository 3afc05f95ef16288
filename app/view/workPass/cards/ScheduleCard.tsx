import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { mayOpen, openEntry } from '@app/view/scheduleManage';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { CardFrame } from './CardFrame';
import { CardPage } from './CardPage';
import { rowStyles, WaitingRows } from './CardRows';
import {
  type Day,
  dateOf,
  nextSchedules,
  type Schedule,
  schedulesOn,
  scheduleText,
  weekFrom,
} from './scheduleDays';

interface ScheduleCardState {
  Time: readonly Day[];
  chooseDay: number;
  chooseItem: Day;
  /** Of the chosen day; undefined until there is an answer. */
  data?: readonly Schedule[];
}

/** The next seven days, and what a chosen one brings. */
export class ScheduleCard extends CardPage<ScheduleCardState> {
  reloadsOn = ['_onGetMyScheduleDetails', 'Global_VodOrorRefresh'] as const;

  constructor(props: ScheduleCard['props']) {
    super(props);
    const Time = weekFrom();
    this.state = { Time, chooseDay: Time[0].day, chooseItem: Time[0] };
  }

  load() {
    const day = this.state.chooseItem;
    const url = `${this.apis.getScheduleNew}?time=${day.year}${day.month}`;
    this.ask<Array<{ date?: string; data?: Schedule[] }>>(url, undefined, (month = []) =>
      this.setState({ data: schedulesOn(day, month) }),
    );
  }

  protected failed() {
    this.setState(({ data = [] }) => ({ data }));
  }

  private choose = (day: Day) => this.setState({ chooseDay: day.day, chooseItem: day }, () => this.load());

  private openSchedule = (schedule: Schedule) =>
    mayOpen(schedule)
      ? this.guarded(() =>
          openEntry(schedule, schedule.key ?? '', { isScheduleDetails: true, fromPage: 'main' }),
        )
      : undefined;

  private renderDay = (day: Day, at: number) => {
    const isChosen = day.day === this.state.chooseDay;
    return (
      <TouchableOpacity
        key={day.day}
        role="button"
        aria-selected={isChosen}
        accessibilityLabel={`${Number(day.month)}月${day.day}日`}
        style={styles.day}
        onPress={() => this.choose(day)}
      >
        <View style={[styles.badge, isChosen && styles.filled]}>
          <Text style={[styles.number, { color: isChosen ? color.textPureWhite : color.textPrimary }]}>
            {at === 0 ? '今' : day.day}
          </Text>
        </View>
        <Text style={[styles.week, { color: isChosen ? color.primary : color.textLevel }]}>
          周{day.weeks}
        </Text>
      </TouchableOpacity>
    );
  };

  private renderSchedule = (schedule: Schedule, at: number) => {
    const open = this.openSchedule(schedule);
    return (
      <TouchableOpacity key={at} role="button" disabled={!open} style={styles.schedule} onPress={open}>
        <Text style={styles.time}>{dateText(schedule.startTime, 'HH:mm')}</Text>
        <Text numberOfLines={1} style={[rowStyles.main, styles.text, styles.plain]}>
          {scheduleText(schedule)}
        </Text>
      </TouchableOpacity>
    );
  };

  render() {
    const { Time, chooseItem, data } = this.state;
    const day = dateOf(chooseItem);
    return (
      <CardFrame
        title="日程管理"
        onMore={this.opener('scheduleView_Task', { typePage: 0 })}
        action={{
          title: '新建日程',
          onPress: this.opener('buildSchedule', {
            startTime: day,
            endTime: day,
            isSchedule: true,
            scenes: 'ScheduleView',
          }),
        }}
      >
        <View style={styles.strip}>{Time.map(this.renderDay)}</View>
        {data ? nextSchedules(data).map(this.renderSchedule) : <WaitingRows rows={3} height={40} />}
      </CardFrame>
    );
  }
}

const styles = StyleSheet.create({
  strip: { marginHorizontal: -6, paddingVertical: 10, flexDirection: 'row' },
  day: { flex: 1, alignItems: 'center' },
  badge: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 15 },
  week: { marginTop: 4, fontSize: 11 },
  schedule: { height: 40, flexDirection: 'row', alignItems: 'center' },
  time: { width: 52, fontSize: 14, fontVariant: ['tabular-nums'], color: color.primary },
  text: { whiteSpace: 'pre' },
  filled: { backgroundColor: color.primary },
  plain: { color: color.textPrimary },
});
