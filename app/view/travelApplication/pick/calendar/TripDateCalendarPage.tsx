/*
 * Shows months to scroll through and takes a single day. A press on a day runs `choose`, which
 * hands the day to `onSelectedDate` and closes the page. The marked day comes from the props and
 * not from state, so nothing is redrawn for the new choice before the page leaves.
 */
import { BasePage } from '@app/components/base';
import {
  CalendarMonthSection,
  type DateParts,
  type DateTriple,
  EndlessMonths,
  type MonthSectionData,
  WeekdayRow,
} from '@app/components/calendar';
import { DividerLine } from '@app/components/formRow';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';

interface Params {
  /** Shown as chosen. */
  startDate?: DateParts;
  onSelectedDate?: (choice: { startDate: DateTriple }) => void;
}

/** The day on which a trip begins. */
export class TripDateCalendarPage extends BasePage<'travelApplication', Params> {
  /**
   * Set by the first choice and not reset, since the page is leaving. Without it a quick second
   * tap would report another day and pop once more.
   */
  private isClosing = false;

  private choose = (startDate: DateTriple) => {
    if (this.isClosing) return;
    this.isClosing = true;
    // The caller gets the day before the page goes away.
    this.props.onSelectedDate?.({ startDate });
    this.router.jumpPop();
  };

  private renderMonth = (month: MonthSectionData) => (
    <CalendarMonthSection itemData={month} startDate={this.props.startDate} _onDaySelected={this.choose} />
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.scene.title || '选择日期' })}
        <WeekdayRow style={styles.weekdays} />
        <DividerLine />
        <EndlessMonths renderMonth={this.renderMonth} step={2} endThreshold={0.1} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  weekdays: { paddingVertical: 10, backgroundColor: color.container },
});
