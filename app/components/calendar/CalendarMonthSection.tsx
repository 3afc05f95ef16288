import { color } from '@app/services/theme';
import { Component } from 'react';
import { compareDates, type DateParts, type DateTriple, isComplete } from './dates';
import type { DateInfo } from './holidayCalendar';
import { MonthWeeks } from './MonthWeeks';
import type { MonthSectionData } from './months';

interface CalendarMonthSectionProps {
  itemData: MonthSectionData;
  /** The chosen day. */
  startDate?: DateParts | null;
  index?: number;
  _onDaySelected?: (date: DateTriple, index?: number) => void;
}

const dateOf = ({ cYear, cMonth, cDay }: DateInfo): DateTriple => [cYear, cMonth, cDay];

/** A date's day when it lies in the month, which is what the month draws of it. */
export const dayWithin = ({ year, month }: MonthSectionData, date: DateParts | undefined | null) =>
  isComplete(date) && compareDates(date.slice(0, 2), [year, month]) === 0 ? Number(date[2]) : 0;

/** One month with one chosen day. */
export class CalendarMonthSection extends Component<CalendarMonthSectionProps> {
  /** A list draws all its months anew at each choice, while only one or two of them look different. */
  shouldComponentUpdate({ itemData, startDate }: CalendarMonthSectionProps) {
    const before = this.props;
    return (
      itemData !== before.itemData || dayWithin(itemData, startDate) !== dayWithin(itemData, before.startDate)
    );
  }

  private lookOf = ({ cDay }: DateInfo) => {
    const { itemData, startDate } = this.props;
    return cDay === dayWithin(itemData, startDate) ? { chosen: true, color: color.container } : undefined;
  };

  private press = (day: DateInfo) => this.props._onDaySelected?.(dateOf(day), this.props.index);

  render() {
    return (
      <MonthWeeks
        month={this.props.itemData}
        ground={color.container}
        lookOf={this.lookOf}
        onPress={this.press}
      />
    );
  }
}
