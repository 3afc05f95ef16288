import { fonts, pressKey } from '@app/components/calendar/MonthWeeks';
import { points } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { type CSSProperties, memo } from 'react';
import type { GoalCalendarMonth, GoalDay } from './months';

export const DAY_HEIGHT = 42;
const CIRCLE = 34;

const marks = [undefined, color.orange, color.green];
const words = ['', ' 部分完成', ' 全部完成'];

interface MonthGridProps {
  month: GoalCalendarMonth;
  /** The day of this month that is chosen. */
  chosen?: number;
  today?: number;
  onPress: (month: GoalCalendarMonth, day: GoalDay) => void;
}

/** The days of a month with a dot for what was done. Plain elements: there are many, and months are turned quickly. */
export const MonthGrid = memo(function MonthGrid({ month, chosen, today, onPress }: MonthGridProps) {
  return (
    <div style={weeks} onKeyDown={pressKey}>
      {month.days.map((day) => {
        const { cDay, nWeek, isWorkDay, allGoalsCompleted } = day;
        const isChosen = cDay === chosen;
        const mark = marks[allGoalsCompleted];
        const style: CSSProperties = {
          ...circle,
          color: isWorkDay ? color.textPrimary : color.textSecondary,
        };
        if (isChosen) style.borderColor = mark ?? color.primary;
        else if (cDay === today) style.borderColor = color.colorBorderGray;
        if (isChosen && mark) Object.assign(style, { background: mark, color: color.textPureWhite });
        return (
          <div
            key={cDay}
            role="button"
            aria-label={`${month.month}月${cDay}日${words[allGoalsCompleted]}`}
            aria-pressed={isChosen}
            tabIndex={cDay === (chosen ?? 1) ? 0 : -1}
            style={{ ...cell, gridColumnStart: nWeek + 1 }}
            onClick={() => onPress(month, day)}
          >
            <div style={style}>{cDay}</div>
            {mark && !isChosen && <div style={{ ...dot, background: mark }} />}
          </div>
        );
      })}
    </div>
  );
});

const weeks: CSSProperties = {
  display: 'grid',
  gridTemplateColumns: 'repeat(7, 1fr)',
  gridAutoRows: DAY_HEIGHT,
  padding: '0 8px',
  font: `${points(15)}/${points(20)} ${fonts}`,
  cursor: 'pointer',
  userSelect: 'none',
};
const cell: CSSProperties = {
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: 8,
};
const circle: CSSProperties = {
  width: CIRCLE,
  height: CIRCLE,
  boxSizing: 'border-box',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  borderWidth: 1,
  borderStyle: 'solid',
  borderColor: 'transparent',
  borderRadius: CIRCLE / 2,
};
const dot: CSSProperties = {
  position: 'absolute',
  bottom: 1,
  left: 'calc(50% - 4px)',
  width: 8,
  height: 8,
  borderRadius: 4,
};
