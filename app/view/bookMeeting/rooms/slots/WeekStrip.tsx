import { Pager } from '@app/components/kit/Pager';
import { color } from '@app/services/theme';
import dayjs from 'dayjs';
import { useRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface WeekStripProps {
  /** YYYY-MM-DD */
  day: string;
  onDay: (day: string) => void;
}

const PAGES = [0, 1, 2];
const format = (date: dayjs.Dayjs) => date.format('YYYY-MM-DD');

/** The week of a day, from Sunday on. A swipe leads to the same weekday of the week before or after. */
export function WeekStrip({ day, onDay }: WeekStripProps) {
  const page = useRef(0);
  const shown = dayjs(day);
  const sunday = shown.subtract(shown.day(), 'day');

  const turn = (next: number) => {
    const isBack = (next + 1) % PAGES.length === page.current;
    page.current = next;
    onDay(format(shown.add(isBack ? -7 : 7, 'day')));
  };

  const renderDay = (date: dayjs.Dayjs, weekday: number) => {
    const isShown = format(date) === day;
    const tint = weekday % 6 ? color.textPrimary : color.textSecondary;
    return (
      <TouchableOpacity
        key={weekday}
        role="button"
        aria-label={date.format('M月D日')}
        aria-selected={isShown}
        style={styles.day}
        onPress={() => onDay(format(date))}
      >
        <Text style={[styles.weekday, { color: tint }]}>{'日一二三四五六'[weekday]}</Text>
        <View style={[styles.square, isShown && styles.filled]}>
          <Text style={{ fontSize: 15, color: isShown ? color.textPureWhite : tint }}>{date.date()}</Text>
        </View>
      </TouchableOpacity>
    );
  };

  return (
    <Pager loop onPageChange={turn} style={styles.strip}>
      {PAGES.map((at) => {
        // What comes into sight with a swipe is the week that it leads to.
        const weeks = [0, 1, -1][(at - page.current + PAGES.length) % PAGES.length];
        return (
          <View key={at} style={styles.week}>
            {WEEKDAYS.map((weekday) => renderDay(sunday.add(7 * weeks + weekday, 'day'), weekday))}
          </View>
        );
      })}
    </Pager>
  );
}

const WEEKDAYS = [0, 1, 2, 3, 4, 5, 6];

const styles = StyleSheet.create({
  strip: { flexGrow: 0, backgroundColor: color.container },
  week: { flexDirection: 'row', paddingTop: 2, paddingBottom: 4 },
  day: { flex: 1, alignItems: 'center' },
  weekday: { fontSize: 12, lineHeight: 16 },
  square: { minWidth: 28, height: 28, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  filled: { backgroundColor: color.colorBlueMain },
});
