import { BaseComponent, daily } from '@app/components/base';
import { navBarUtils } from '@app/components/base/navBar';
import { MonthSwitcher } from '@app/components/calendar/MonthSwitcher';
import { DividerLine } from '@app/components/formRow';
import { SectionList } from '@app/components/kit/SectionList';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { ScheduleManageApi } from '@app/services/api/ScheduleManageApi';
import { TaskManageApi } from '@app/services/api/TaskManageApi';
import { eventBus } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';
import { color } from '@app/services/theme';
import { today } from '@app/services/tools/days';
import { words } from '@app/services/tools/words';
import { type TaskRecord, tellOfTasks } from '@app/view/taskManage';
import dayjs from 'dayjs';
import { createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { firstPosition, monthOn, monthText } from '../calendar/moves';
import { openEntry, settingsButton } from '../opening';
import { ScheduleFooter } from '../ScheduleFooter';
import { ScheduleMenu } from '../ScheduleMenu';
import { cancelQuestion, type ScheduleDay, type ScheduleItem } from '../schedules';
import { dayDistance, type Ending } from './rows';
import { ScheduleRow } from './ScheduleRow';

interface ScheduleMonthListProps {
  year?: number | string;
  month?: number | string;
  /** Another page draws it, under a bar of its own. */
  hideNav?: boolean;
}

type Day = ScheduleDay & { data: ScheduleItem[] };

interface State {
  /** YYYY-MM */
  month: string;
  /** What is known of the months. */
  months: Record<string, readonly Day[]>;
  isFailed?: boolean;
}

/** One month of the user's calendar, day by day. */
class MonthList extends BaseComponent<ScheduleMonthListProps, State> {
  state: State = { month: firstPosition({ ...this.props, propsCalendar: true }).shown, months: {} };
  private list = createRef<SectionList<ScheduleItem, Day>>();

  componentDidMount() {
    this.load();
    this.hear('_onFetchMySchedule', () => this.load());
  }

  private load(then?: (days: readonly Day[]) => void) {
    const { month } = this.state;
    this.setState({ isFailed: false });
    this.fetch<ScheduleDay[]>({
      url: ScheduleManageApi.getCalendarNew,
      kind: 'month',
      body: { time: month.replace('-', '') },
      loading: true,
      take: (found) => {
        const days = (found ?? []).map((day) => ({ ...day, data: day.data ?? [] }));
        this.setState(
          ({ months }) => ({ months: { ...months, [month]: days } }),
          () => then?.(days),
        );
      },
      failed: (_, { body }) => {
        if (!body) this.toast('数据请求失败');
        this.setState({ isFailed: true });
      },
    });
  }

  private turn = (step: 1 | -1) =>
    this.setState(
      ({ month }) => ({ month: monthOn(month, step) }),
      () => this.load(),
    );

  private goToToday = () => this.setState({ month: monthText(dayjs()) }, () => this.load(this.showToday));

  private showToday = (days: readonly Day[]) => {
    const sectionIndex = days.findIndex(({ date }) => date === today());
    if (sectionIndex < 0) this.toast('今天没有日程，请新建');
    else this.list.current?.scrollToLocation({ sectionIndex });
  };

  private get yearAndMonth() {
    const [year, month] = this.state.month.split('-').map(Number);
    return { year, month };
  }

  private openCalendar = () => {
    eventBus.emit('_onGetMyScheduleDetails');
    this.router.replace(this.props.hideNav ? 'scheduleView_Task' : 'scheduleView', {
      ...this.yearAndMonth,
      propsCalendar: true,
    });
  };

  private newSchedule = () => {
    const [startTime, endTime] = [today(), today()];
    this.router.jumpToPage('buildSchedule', { startTime, endTime, isCalendar: true });
  };

  private change = (item: ScheduleItem) => {
    const { type, key } = item;
    if (type === 'sign') return this.router.jumpToPage('alertList');
    if (type === 'leave') return this.router.jumpToPage('changeForVacation');
    if (type === 'task') return this.changeTask(key);
    const { isOutlook, outlookId, scheduleCode, address, rstartTime, rendTime } = item;
    this.router.jumpToPage('modifySchedule', {
      data: {
        key,
        scheduleCode,
        isOutlook,
        outlookId,
        address,
        themeTitle: item.title,
        themeContent: item.introduction,
        startValue: rstartTime,
        endValue: rendTime,
        typeIndex: item.reminderTime,
        selectPeopleArr: item.people,
      },
    });
  };

  private changeTask = (code: string) =>
    this.fetch<TaskRecord>({
      url: TaskManageApi.getDetail,
      kind: 'task',
      body: { code },
      loading: true,
      take: (task) =>
        this.router.jumpToPage('tMEditPage', {
          fromScenes: 'scheduleManage',
          data: { ...task, taskCode: code },
        }),
    });

  private askToEnd = async (item: ScheduleItem, { question, task }: Ending) => {
    if (await this.confirmed(question, { title: item.title }))
      task ? this.endTask(item, task) : this.cancelSchedule(item);
  };

  private cancelSchedule = (item: ScheduleItem) =>
    void this.submit({
      ...cancelQuestion(item),
      accepted: () => {
        this.toast('取消成功');
        tellCalendars();
      },
      perhapsDone: tellCalendars,
      failed: (text, { body }) => this.toast(body ? '取消失败' : text),
    });

  private endTask = ({ key }: ScheduleItem, { url, problem }: NonNullable<Ending['task']>) =>
    void this.submit({
      url,
      by: 'get',
      body: { code: key },
      accepted: this.tellOfEnd,
      perhapsDone: this.tellOfEnd,
      failed: () => this.toast(problem),
    });

  private tellOfEnd = () => {
    eventBus.emit('refreshTask', { fromPage: 'mainDetail' });
    tellOfTasks();
  };

  private renderBar() {
    return navBarUtils.renderNavBar({
      title: <MonthSwitcher {...this.yearAndMonth} onTurn={this.turn} />,
      rightButton: navBarUtils.renderRightButton({ images: [settingsButton()] }),
    });
  }

  private renderDay = ({ section: { date, weekday = '' } }: { section: Day }) => {
    const { days, label } = dayDistance(date);
    const later = days ? color.textPrimary : color.primary;
    return (
      <Text
        role="heading"
        aria-level={2}
        style={[styles.day, { color: days < 0 ? color.textSecondary : later }]}
      >
        {!!label && <Text style={styles.near}>{label}</Text>}
        {words`${date} \u00a0\u00a0${weekday}`}
      </Text>
    );
  };

  private renderItem = ({ item }: { item: ScheduleItem }) => (
    <ScheduleRow
      item={item}
      onOpen={() => openEntry(item, item.key, { isScheduleDetails: false })}
      onChange={() => this.change(item)}
      onEnd={(ending) => this.askToEnd(item, ending)}
    />
  );

  private renderMonth() {
    const { month, months, isFailed } = this.state;
    const days = months[month];
    if (!days) return isFailed && <NetworkErrorView errMessage="数据请求失败" onRetry={() => this.load()} />;
    if (!days.length) return <EmptyDataView message={`${this.yearAndMonth.month}月暂无日程`} />;
    return (
      <SectionList<ScheduleItem, Day>
        key={month}
        ref={this.list}
        style={styles.fill}
        sections={days}
        renderItem={this.renderItem}
        renderSectionHeader={this.renderDay}
        ItemSeparatorComponent={<DividerLine />}
        usualRowHeight={60}
        ListFooterComponent={<View style={styles.room} />}
      />
    );
  }

  private get footerButtons() {
    const toCalendar = { label: '日历视图', onPress: this.openCalendar };
    if (!this.props.hideNav) return [toCalendar];
    return [
      { label: '上个月', onPress: () => this.turn(-1) },
      toCalendar,
      { label: '下个月', onPress: () => this.turn(1) },
    ];
  }

  render() {
    return (
      <View style={[styles.fill, styles.ground]}>
        {!this.props.hideNav && this.renderBar()}
        {/* The loading view leaves the way to other months free. */}
        <View style={styles.fill}>
          {this.renderMonth()}
          {this.renderLoading()}
        </View>
        <ScheduleFooter buttons={this.footerButtons} />
        <ScheduleMenu onToday={this.goToToday} onNewSchedule={this.newSchedule} />
      </View>
    );
  }
}

export const ScheduleMonthList = daily(MonthList);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  day: {
    minHeight: 30,
    paddingHorizontal: 16,
    fontSize: 13,
    lineHeight: 30,
    backgroundColor: color.background,
  },
  near: { marginRight: 6 },
  // The last row can be scrolled out from under the round buttons.
  room: { height: 150 },
  ground: { backgroundColor: color.background },
});
