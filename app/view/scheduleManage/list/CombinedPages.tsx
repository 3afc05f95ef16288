import { BasePage } from '@app/components/base';
import { SegmentedControl } from '@app/components/kit/SegmentedControl';
import { lateView } from '@app/services/lateView';
import { color } from '@app/services/theme';
import { loadTaskLists } from '@app/view/taskManage';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScheduleCalendarView } from '../calendar/ScheduleCalendarView';
import { settingsButton } from '../opening';
import { ScheduleMonthList } from './ScheduleMonthList';

const TaskLists = lateView(loadTaskLists, () => null);

interface CombinedParams {
  /** Begins with 0 the schedules, 1 the tasks. */
  typePage?: 0 | 1;
  /** The first month, for the calendar only with `propsCalendar`. */
  year?: number | string;
  month?: number | string;
  propsCalendar?: boolean;
  /** The first day that the calendar selects. */
  today?: string;
}

/** The user's schedules and tasks under one bar. */
abstract class CombinedPage extends BasePage<'scheduleManage', CombinedParams, { typePage: number }> {
  state = { typePage: this.props.typePage ?? 0 };

  protected abstract renderSchedules(): ReactNode;

  private renderButton() {
    const button = this.state.typePage
      ? { source: this.Images.icon_navBtn.nav_search, onPress: () => this.router.jumpToPage('tMSearch') }
      : settingsButton();
    return this.renderRightButton({ images: [button] });
  }

  render() {
    const { typePage } = this.state;
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: (
            <SegmentedControl
              style={{ width: 150 }}
              values={['日程', '任务']}
              selectedIndex={typePage}
              onChange={(chosen) => this.setState({ typePage: chosen })}
            />
          ),
          rightButton: this.renderButton(),
        })}
        {typePage ? <TaskLists moduleName="taskManage" hideNav /> : this.renderSchedules()}
      </View>
    );
  }
}

export class CalendarAndTasksPage extends CombinedPage {
  protected renderSchedules() {
    const { propsCalendar, year, month, today } = this.props;
    const first = { propsCalendar, year, month, today };
    return <ScheduleCalendarView moduleName="scheduleManage" hideNav {...first} />;
  }
}

export class MonthListAndTasksPage extends CombinedPage {
  protected renderSchedules() {
    const { year, month } = this.props;
    return <ScheduleMonthList hideNav year={year} month={month} />;
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
});
