/*
 * Draws one month as seven columns of buttons, one for each day it is given. It holds no state:
 * the days, today's date and the framed day come from the owner, and a tap goes back through
 * `onChoose`. The word and the dot under a number are decided by `statusOf`; only their colours
 * are chosen here.
 */
import { WeekdayRow } from '@app/components/calendar/WeekdayRow';
import { points } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import type { CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';
import { type AttendanceDay, statusOf, type Tone } from './days';

interface MonthGridProps {
  days: readonly AttendanceDay[];
  today: string;
  /** Day of the month in the frame. */
  chosen: number;
  onChoose: (day: AttendanceDay) => void;
}

/**
 * Also used by the detail under the calendar, so a tone looks the same in both places.
 */
export const toneColors: Record<Tone, string> = {
  red: color.colorAlertButton,
  amber: color.colorYellowText,
  blue: color.primary,
};

/** A month of attendance: each workday that went wrong says how. */
export function MonthGrid({ days, today, chosen, onChoose }: MonthGridProps) {
  return (
    <View style={styles.ground}>
      <WeekdayRow isQuiet style={styles.week} />
      <div style={grid}>
        {days.map((day, at) => {
          const { cDay, nWeek, isWorkDay } = day;
          // Both dates are year-month-day texts of fixed width, so comparing them as text gives
          // their order in time. Today itself can be chosen.
          const canChoose = isWorkDay && day.day <= today;
          // Undefined for days off, for today and for later days; those cells show the number
          // alone.
          const status = statusOf(day, today);
          // A copy for each cell, because the lines below write to it and `cell` is shared.
          const style: CSSProperties = {
            ...cell,
            color: canChoose ? color.textPrimary : color.textSecondary,
          };
          // Only the first day is placed; the grid lets the others follow. With `nWeek` 3 it
          // starts in column 4, with 7 in column 1.
          if (at === 0) style.gridColumnStart = (nWeek % 7) + 1;
          if (cDay === chosen) style.borderColor = color.primary;
          if (canChoose) style.cursor = 'pointer';
          return (
            <button
              key={cDay}
              type="button"
              disabled={!canChoose}
              aria-pressed={cDay === chosen}
              aria-label={`${day.cMonth}月${cDay}日${status ? ` ${status.text}` : ''}`}
              style={style}
              onClick={() => onChoose(day)}
            >
              <span style={number}>{cDay}</span>
              <span style={{ ...word, color: status && toneColors[status.tone] }}>
                {status?.text}
                {status?.dot && <i style={{ ...dot, backgroundColor: toneColors[status.dot] }} />}
              </span>
            </button>
          );
        })}
      </div>
    </View>
  );
}

const grid: CSSProperties = { display: 'grid', gridTemplateColumns: 'repeat(7, 1fr)', padding: '0 4px 8px' };
/**
 * The border is there from the start, only transparent, so framing a day does not shift its
 * content.
 */
const cell: CSSProperties = {
  height: 46,
  margin: 1,
  padding: 0,
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  justifyContent: 'center',
  background: 'none',
  borderWidth: 1,
  borderStyle: 'solid',
  borderColor: 'transparent',
  borderRadius: 6,
  font: 'inherit',
};
const number: CSSProperties = { fontSize: points(16), lineHeight: '22px' };
/**
 * The fixed height keeps the numbers of a week level, whether or not a word stands below them.
 */
const word: CSSProperties = { height: 14, fontSize: points(10), lineHeight: '14px', whiteSpace: 'nowrap' };
const dot: CSSProperties = {
  display: 'inline-block',
  width: 4,
  height: 4,
  marginLeft: 2,
  borderRadius: 2,
  verticalAlign: 'middle',
};

const styles = StyleSheet.create({
  // As high with large texts: six weeks have just enough room below.
  week: { height: 32, alignItems: 'center', paddingHorizontal: 4 },
  ground: { backgroundColor: color.container },
});
