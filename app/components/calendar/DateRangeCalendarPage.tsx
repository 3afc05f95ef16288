import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { BasePage } from '../base';
import { DividerLine } from '../formRow';
import { type DateParts, type DateTriple, isComplete, today } from './dates';
import { EndlessMonths } from './EndlessMonths';
import type { DateInfo } from './holidayCalendar';
import type { MonthSectionData } from './months';
import { RangeMonthSection } from './RangeMonthSection';
import { chooseDay, type RangeChoice } from './rangeChoice';
import { WeekdayRow } from './WeekdayRow';

interface Params {
  /** The date that is chosen first: 0 the start, 1 the end. */
  index?: number;
  startDate?: DateParts;
  endDate?: DateParts;
  onSelectedDate?: (range: { startDate: DateParts; endDate: DateTriple }) => void;
}

const written = (date: DateParts) => (isComplete(date) ? `${date[0]}年${date[1]}月${date[2]}日` : '');

/** Choice of a start and an end date in an endless list of months. */
export class DateRangeCalendarPage extends BasePage<'common' | 'travelApplication', Params, RangeChoice> {
  state: RangeChoice = {
    curIndex: this.props.index ?? 0,
    startDate: this.props.startDate ?? today(),
    endDate: this.props.endDate ?? [],
  };
  protected heading = '选择日期';
  private isQuitting = false;

  private chooseDay = ({ cYear, cMonth, cDay }: DateInfo) => {
    if (this.isQuitting) return;
    const step = chooseDay(this.state, [cYear, cMonth, cDay]);
    if ('refused' in step) return this.toast(step.refused);
    if ('choice' in step) return this.setState(step.choice as RangeChoice);
    this.isQuitting = true;
    this.props.onSelectedDate?.(step.range);
    this.router.jumpPop();
  };

  private renderTab(index: number, title: string, date: DateParts) {
    const active = this.state.curIndex === index;
    return (
      <TouchableOpacity role="tab" style={styles.tab} onPress={() => this.setState({ curIndex: index })}>
        <Text style={[styles.tabTitle, { color: active ? color.primary : color.colorBlackText }]}>
          {title}
        </Text>
        <Text style={[styles.tabDate, { color: active ? color.primary : color.colorGrayText }]}>
          {written(date)}
        </Text>
      </TouchableOpacity>
    );
  }

  private renderMonth = (month: MonthSectionData) => {
    const { curIndex, startDate, endDate } = this.state;
    return (
      <RangeMonthSection
        itemData={month}
        curIndex={curIndex}
        startDate={startDate}
        endDate={endDate}
        _onDaySelected={this.chooseDay}
      />
    );
  };

  render() {
    const { curIndex, startDate, endDate } = this.state;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: this.heading })}
        <View style={styles.tabs}>
          {this.renderTab(0, '开始时间', startDate)}
          {this.renderTab(1, '结束时间', endDate)}
        </View>
        <View style={styles.white}>
          <View style={[styles.indicator, { marginLeft: curIndex === 1 ? '50%' : 0 }]} />
        </View>
        <WeekdayRow style={styles.weekdays} />
        <DividerLine style={styles.ground} />
        <EndlessMonths renderMonth={this.renderMonth} step={3} endThreshold={0.2} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  tabs: { height: 60, flexDirection: 'row', backgroundColor: color.colorBgWhite },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  tabTitle: { fontSize: 14, fontWeight: 'bold' },
  tabDate: { marginTop: 10, minHeight: 15, fontSize: 12, fontWeight: 'bold' },
  indicator: { width: '50%', height: 3, backgroundColor: color.primary },
  weekdays: { paddingVertical: 10, backgroundColor: color.colorBgWhite },
  page: { flex: 1, backgroundColor: color.colorBgGray },
  white: { backgroundColor: color.colorBgWhite },
  ground: { backgroundColor: color.colorBgLightGray },
});
