/*
 * Shows a day with its weekday between a step back and a step forward, and opens a calendar when
 * the day is tapped. The row keeps no day of its own: each choice is turned from three numbers
 * into YYYY-MM-DD and handed to the parent, and shows here once it comes back as a prop.
 */
import { CalendarPopup, type DateTriple, holidayCalendar } from '@app/components/calendar';
import { pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { twoDigits, weekdayName } from '@app/services/tools/days';
import { useRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface DayRowProps {
  /** YYYY-MM-DD */
  day: string;
  onDay: (day: string) => void;
}

const calendar = pictureFile('meeting-room/ic_bookMeeting_calendar.png');
const { dayBeforeDay, dayAfterDay } = holidayCalendar;

/** The shown day, with the ways to the next ones and to any other. */
export function DayRow({ day, onDay }: DayRowProps) {
  const days = useRef<CalendarPopup>(null);
  // Year, month and day as numbers, the month counted from 1 as in the text.
  const parts = day.split('-').map(Number) as DateTriple;
  // Month 3 must become "03" again: the page compares days as text, and one without the zero would
  // count as a different day.
  const show = (chosen: DateTriple) => onDay(chosen.map(twoDigits).join('-'));
  // The neighbouring day is worked out only on the tap, from the day of the last rendering. The
  // calendar functions take the three numbers as separate arguments.
  const step = (text: string, next: typeof dayAfterDay) => (
    <TouchableOpacity role="button" style={styles.step} onPress={() => show(next(...parts))}>
      <Text style={styles.stepText}>{text}</Text>
    </TouchableOpacity>
  );
  return (
    <View style={styles.row}>
      {step('前一天', dayBeforeDay)}
      <TouchableOpacity role="button" style={styles.day} onPress={() => days.current?.show()}>
        <Text style={styles.text}>
          {`${weekdayName(day)}\u00a0 `}
          <Text style={styles.date}>{day}</Text>
        </Text>
        <Image source={calendar} style={styles.icon} />
      </TouchableOpacity>
      {step('后一天', dayAfterDay)}
      <CalendarPopup ref={days} startDate={parts} onSelectedDate={({ startDate }) => show(startDate)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'stretch', backgroundColor: color.container },
  step: { paddingHorizontal: 16, justifyContent: 'center' },
  day: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  icon: { width: 18, height: 18 },
  stepText: { fontSize: 15, color: color.primary },
  text: { fontSize: 15, textAlign: 'center', color: color.textPrimary },
  date: web({ whiteSpace: 'nowrap' }),
});
