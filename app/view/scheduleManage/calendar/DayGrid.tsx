/*
 * Draws a run of consecutive days as a grid of seven columns, with the lunar text and a dot for
 * days that have entries. `daysBetween` lists the dates, and each cell then looks itself up in the
 * data of the first or the last day's month. Both may still be missing, in which case the plain
 * day numbers appear and the rest fills in later. The grid keeps no state: a click hands the date
 * to `onChoose`, and the selection comes back through the props.
 */
import type { DateInfo } from '@app/components/calendar';
import { fonts, pressKey } from '@app/components/calendar/MonthWeeks';
import { points } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { twoDigits } from '@app/services/tools/days';
import { type CSSProperties, memo } from 'react';
import type { ScheduleItem } from '../schedules';
import { monthOf } from './moves';

/** What is known of a month so far. */
export interface MonthData {
  /**
   * Read by position, day 1 at index 0, so the list must start with the first of the month and
   * leave no gaps.
   */
  infos?: readonly DateInfo[];
  /** Entries by day. */
  entries?: Readonly<Record<string, readonly ScheduleItem[]>>;
}

/**
 * `FoldingCalendar` also computes its height and the fold movement from this, so rows must really
 * be this high.
 */
export const ROW_HEIGHT = 45;

interface DayGridProps {
  /** First and last day that are drawn. */
  first: string;
  last: string;
  selected: string;
  today: string;
  /** Month of the first day, and that of the last one. */
  early?: MonthData;
  late?: MonthData;
  onChoose: (date: string) => void;
}

/**
 * Both ends are included. Dates compare correctly as strings because they are zero-padded, year
 * first: 2024-02-28 to 2024-03-01 gives 28, 29 and 1. If `first` is after `last`, the list is
 * empty.
 */
function daysBetween(first: string, last: string) {
  const days: Array<{ date: string; day: number; weekday: number }> = [];
  // The time part makes this local midnight. A bare date would be read as UTC and could fall on
  // the previous day in zones west of it.
  const time = new Date(`${first}T00:00`);
  for (let date = first; date <= last; ) {
    days.push({ date, day: time.getDate(), weekday: time.getDay() });
    // Steps by calendar day, not by 24 hours, so month ends roll over and clock changes skip or
    // repeat nothing.
    time.setDate(time.getDate() + 1);
    date = `${time.getFullYear()}-${twoDigits(time.getMonth() + 1)}-${twoDigits(time.getDate())}`;
  }
  return days;
}

/** Days of a month or a week, Sunday first. Plain elements: three months are drawn while a page is turned. */
export const DayGrid = memo(function DayGrid(props: DayGridProps) {
  const { first, last, selected, today, early, late, onChoose } = props;
  return (
    <div style={gridStyle} onKeyDown={pressKey}>
      {daysBetween(first, last).map(({ date, day, weekday }) => {
        // A week can span two months: from 2024-09-29 to 2024-10-05, the 29th and 30th read
        // `early`, the other five `late`. Within a single month all days read `early`.
        const data = monthOf(date) === monthOf(first) ? early : late;
        const info = data?.infos?.[day - 1];
        const isBusy = !!data?.entries?.[date]?.length;
        // Also decides keyboard focus: Tab stops at the selected day alone, the others having
        // `tabIndex` -1.
        const isSelected = date === selected;
        // Until the month's infos arrive, Monday to Friday count as work days; a loaded value
        // overrides this, even when it is false.
        const isWorkDay = info?.isWorkDay ?? (weekday > 0 && weekday < 6);
        const style: CSSProperties = {
          ...cellStyle,
          color: isWorkDay ? color.textPrimary : color.textSecondary,
        };
        // Only the first day is placed by hand, and the rest flow after it. A Wednesday has
        // weekday 3 and starts in column 4.
        if (date === first) style.gridColumnStart = weekday + 1;
        // Selection outranks today: a selected today gets the primary circle, any other selected
        // day a grey-toned divider circle, and an unselected today only coloured text.
        if (isSelected) {
          style.background = circle(date === today ? color.primary : color.divider);
          style.color = date === today ? color.container : color.textPrimary;
        } else if (date === today) style.color = color.primary;
        return (
          <div
            key={date}
            role="button"
            tabIndex={isSelected ? 0 : -1}
            aria-label={`${Number(date.slice(5, 7))}月${day}日 ${info?.IDayCn ?? ''}${isBusy ? ' 有日程' : ''}`}
            aria-pressed={isSelected}
            aria-current={date === today ? 'date' : undefined}
            style={style}
            onClick={() => onChoose(date)}
          >
            {day}
            <div style={lunarStyle}>{info?.IDayCn}</div>
            {isBusy && <div style={{ ...dotStyle, backgroundColor: color.primary }} />}
          </div>
        );
      })}
    </div>
  );
});

/** Around both lines of a day, also where they are large. */
const circle = (fill: string) =>
  `radial-gradient(circle at 50% calc(11px + ${points(7)}), ${fill} calc(7.5px + ${points(10)}), transparent calc(8px + ${points(10)}))`;

const gridStyle: CSSProperties = {
  display: 'grid',
  gridTemplateColumns: 'repeat(7, 1fr)',
  gridAutoRows: ROW_HEIGHT,
  font: `${points(17)}/${points(18)} ${fonts}`,
  textAlign: 'center',
  cursor: 'pointer',
  userSelect: 'none',
};
const cellStyle: CSSProperties = { position: 'relative', paddingTop: `calc(11px - ${points(8)})` };
const lunarStyle: CSSProperties = { height: points(12), font: `${points(10)}/${points(12)} ${fonts}` };
const dotStyle: CSSProperties = {
  position: 'absolute',
  top: `calc(33px + ${points(5)})`,
  left: 'calc(50% - 2.5px)',
  width: 5,
  height: 5,
  borderRadius: 2.5,
};
