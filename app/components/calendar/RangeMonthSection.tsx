import { color } from '@app/services/theme';
import { Component } from 'react';
import { dayWithin } from './CalendarMonthSection';
import type { DateParts } from './dates';
import type { DateInfo } from './holidayCalendar';
import { type DayLook, MonthWeeks } from './MonthWeeks';
import type { MonthSectionData } from './months';

interface RangeMonthSectionProps {
  itemData: MonthSectionData;
  startDate?: DateParts | null;
  endDate?: DateParts | null;
  /** The date being chosen: 0 the start, 1 the end. */
  curIndex: number;
  index?: number;
  _onDaySelected?: (day: DateInfo, index?: number) => void;
}

/** Days of the month that bear a mark; 0 for a date elsewhere. */
function marksOf({ itemData, startDate, endDate, curIndex }: RangeMonthSectionProps) {
  const [start, end] = [dayWithin(itemData, startDate), dayWithin(itemData, endDate)];
  return curIndex === 1
    ? { chosen: end, other: start, word: '开始' }
    : { chosen: start, other: end, word: '结束' };
}

/** One month of a range: the date being chosen on a circle, the other one by its name. */
export class RangeMonthSection extends Component<RangeMonthSectionProps> {
  shouldComponentUpdate(next: RangeMonthSectionProps) {
    if (next.itemData !== this.props.itemData) return true;
    const [before, after] = [marksOf(this.props), marksOf(next)];
    if (!before.chosen && !before.other && !after.chosen && !after.other) return false;
    return JSON.stringify(before) !== JSON.stringify(after);
  }

  private lookOf = ({ cDay }: DateInfo): DayLook | undefined => {
    const { chosen, other, word } = marksOf(this.props);
    return {
      ...(cDay === other && { text: word, color: color.primary }),
      ...(cDay === chosen && { chosen: true, color: color.textPureWhite }),
    };
  };

  render() {
    const { itemData, index, _onDaySelected } = this.props;
    return (
      <MonthWeeks
        month={itemData}
        ground={color.colorBgWhite}
        lookOf={this.lookOf}
        onPress={(day) => _onDaySelected?.(day, index)}
      />
    );
  }
}
