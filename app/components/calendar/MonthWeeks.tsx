import { color } from '@app/services/theme';
import type { CSSProperties, KeyboardEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { points } from '../kit/web';
import { type DayFace, dayFace } from './dayFace';
import type { DateInfo } from './holidayCalendar';
import { type MonthSectionData, TITLE_HEIGHT, WEEK_HEIGHT } from './months';

export interface DayLook extends Partial<Omit<DayFace, 'color'>> {
  color?: string;
  /** On a filled circle. */
  chosen?: boolean;
}

interface MonthWeeksProps {
  month: MonthSectionData;
  /** Ground under the weeks. */
  ground: string;
  /** What the days look like beyond what every calendar says of them. */
  lookOf: (day: DateInfo) => DayLook | undefined;
  onPress: (day: DateInfo) => void;
}

const DAY_HEIGHT = 40;
const circle = (fill: string) => `radial-gradient(circle, ${fill} 19.5px, transparent 20px)`;

const STEPS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -7, ArrowDown: 7 };

/** The tabulator goes from month to month, the arrows from day to day. */
export function pressKey(event: KeyboardEvent<HTMLElement>) {
  const day = event.target as HTMLElement;
  if (event.key === 'Enter' && !event.repeat) day.click();
  if (!(event.key in STEPS)) return;
  event.preventDefault();
  const days = [...event.currentTarget.children] as HTMLElement[];
  days[days.indexOf(day) + STEPS[event.key]]?.focus();
}

/** A month under its title, a week to a row. */
export function MonthWeeks({ month, ground, lookOf, onPress }: MonthWeeksProps) {
  const infos = month.data.flatMap(({ dateInfo }) => ('cDay' in dateInfo ? [dateInfo as DateInfo] : []));
  const blanks = month.data.length - infos.length;
  const days = infos.map((day) => {
    const face = dayFace(day);
    return { day, look: { ...face, color: color[face.color], ...lookOf(day) } as Required<DayLook> };
  });
  const first =
    days.find(({ look }) => look.chosen) ?? days.find(({ look }) => look.text === '今天') ?? days[0];
  return (
    <View testID={month.title} style={{ backgroundColor: ground }}>
      <View style={styles.title}>
        <Text style={styles.titleText}>{month.title}</Text>
      </View>
      {/* Plain elements: a month is drawn in a fifth of the time, and a throw passes many of them. */}
      <div style={weeksStyle} onKeyDown={pressKey}>
        {days.map((each) => {
          const { day, look } = each;
          const style: CSSProperties = { color: look.color, paddingTop: `calc(19px - ${points(9)})` };
          if (day.cDay === 1) style.gridColumnStart = blanks + 1;
          if (look.chosen) style.background = circle(color.primary);
          const word = look.text === `${day.cDay}` ? '' : look.text;
          return (
            <div
              key={day.cDay}
              role="button"
              aria-label={`${month.title}${day.cDay}日 ${word} ${look.label}`.trimEnd()}
              aria-pressed={!!look.chosen}
              tabIndex={each === first ? 0 : -1}
              style={style}
              onClick={() => onPress(day)}
            >
              {look.text}
              {look.label ? <div style={labelStyle}>{look.label}</div> : null}
            </div>
          );
        })}
      </div>
    </View>
  );
}

/** As in every text of the app. */
export const fonts = '-apple-system, "Segoe UI", Roboto, Helvetica, Arial, sans-serif';
const weeksStyle: CSSProperties = {
  display: 'grid',
  gridTemplateColumns: 'repeat(7, 1fr)',
  gridAutoRows: `${DAY_HEIGHT}px`,
  rowGap: WEEK_HEIGHT - DAY_HEIGHT,
  padding: `${(WEEK_HEIGHT - DAY_HEIGHT) / 2}px 0`,
  // The numbers of a week stand in line, whether a label follows or not.
  font: `bold ${points(15)}/${points(18)} ${fonts}`,
  textAlign: 'center',
  cursor: 'pointer',
  userSelect: 'none',
};
const labelStyle: CSSProperties = { marginTop: -2, font: `${points(10)}/${points(12)} ${fonts}` };

const styles = StyleSheet.create({
  title: {
    height: TITLE_HEIGHT,
    justifyContent: 'center',
    alignItems: 'center',
    backgroundColor: color.colorBgGray,
  },
  titleText: { fontSize: 15, fontWeight: 'bold', color: color.colorBlackText },
});
