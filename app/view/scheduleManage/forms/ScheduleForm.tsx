/*
 * Draws the fields of a schedule and turns their values into a request. `ScheduleForm` holds no
 * values itself: each field reports its name and new value through `onChange`, and the owner
 * passes the updated `values` back in. `problemWith` gives the text to show when the values cannot
 * be saved, and `bodyOf` maps them to the names the server uses. The time pickers and the
 * attendees are memoised, so that typing in a text field need not draw them again.
 */
import { DividerLine, PickerField } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { Image } from '@app/components/kit/Image';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { appStyles } from '@app/services/theme';
import dayjs from 'dayjs';
import { memo } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ReminderCode, ScheduleUpdateRequest } from '../schedules';
import { AttendeeField, type PickedAttendee } from './AttendeeField';
import type { ReminderOption } from './RemindPage';
import {
  _handleDateTime,
  columnsWith,
  type ScheduleTimeValue,
  shownDay,
  shownTime,
  type TimeColumns,
} from './times';

export interface ScheduleValues {
  scheduleTheme: string;
  address: string;
  scheduleContent: string;
  startValue: ScheduleTimeValue;
  endValue: ScheduleTimeValue;
  /**
   * Belongs together with `remindTitle`: this code is what `bodyOf` sends, while the title is just
   * shown. Changing one without the other would display a reminder that is not the saved one.
   */
  typeIndex: ReminderCode;
  remindTitle: string;
  people: readonly PickedAttendee[];
}

/**
 * Both the input's limit and the counter below it use this, so the two cannot drift apart.
 */
const LONGEST = 300;

/** What keeps a schedule from being saved. */
export function problemWith({ scheduleTheme, startValue, endValue }: ScheduleValues) {
  // The theme is checked first, so a form with two problems reports the missing theme. Only an
  // empty text counts as missing; one made of spaces passes.
  if (!scheduleTheme) return '请输入日程主题';
  // Equal times are refused as well: 09:00 is not before 09:00, so a schedule cannot have zero
  // length.
  const isInOrder = dayjs(_handleDateTime(startValue)).isBefore(_handleDateTime(endValue));
  return isInOrder ? undefined : '开始日期应该小于结束日期';
}

/**
 * Does not check anything, so `problemWith` has to be asked beforehand. A person without a `code`
 * goes by `id`: `{ id: '10015', name }` becomes `personnelCode` '10015' with an empty department.
 * With neither, the code is sent as an empty text.
 */
export const bodyOf = (values: ScheduleValues): ScheduleUpdateRequest => ({
  title: values.scheduleTheme,
  place: values.address,
  reminderTime: values.typeIndex,
  content: values.scheduleContent,
  startTime: _handleDateTime(values.startValue),
  endTime: _handleDateTime(values.endValue),
  participants: values.people.map(({ code, id, name, department = '' }) => ({
    personnelCode: code || id || '',
    name,
    department,
  })),
});

interface ScheduleTimePickerProps {
  label: string;
  value: ScheduleTimeValue;
  columns: TimeColumns;
  /**
   * Handed back with the chosen value, so both pickers can share one `onChange` instead of each
   * getting a new closure, which would defeat the memo.
   */
  name: 'startValue' | 'endValue';
  onChange: (name: 'startValue' | 'endValue', value: ScheduleTimeValue) => void;
}

/** Drawn alone: its picker holds more than two years of days. */
const ScheduleTimePicker = memo(function ScheduleTimePicker({
  label,
  value,
  columns,
  name,
  onChange,
}: ScheduleTimePickerProps) {
  // Picking a time goes out through `onOk` with this picker's `name`; the three lines of text
  // follow once the new `value` comes in.
  const { color } = appStyles;
  return (
    <View style={styles.half}>
      <PickerField
        title={label}
        cascade={false}
        data={columnsWith(columns, value)}
        value={value}
        fontSize={14}
        onOk={(chosen) => onChange(name, chosen as unknown as ScheduleTimeValue)}
      >
        <View style={styles.time}>
          <Text style={[styles.small, { color: color.textSecondary }]}>{label}</Text>
          <Text style={[styles.small, { color: color.textPrimary }]}>{shownDay(value)}</Text>
          <Text style={[styles.hour, { color: color.textPrimary }]}>{shownTime(value)}</Text>
        </View>
      </PickerField>
    </View>
  );
});

interface ScheduleFormProps {
  values: ScheduleValues;
  columns: TimeColumns;
  attendeeTitle: string;
  /**
   * `value` is `any`, so the compiler does not check that it fits the field called `name`; each
   * caller here has to see to that.
   */
  onChange: (name: keyof ScheduleValues, value: any) => void;
}

/** The fields of a schedule. `onChange` must stay the same function. */
export function ScheduleForm({ values, columns, attendeeTitle, onChange }: ScheduleFormProps) {
  const { color } = appStyles;
  const { startValue, endValue, remindTitle, scheduleContent } = values;
  const chooseReminder = () =>
    jumpToPage('remind', {
      remindTitle,
      // Confirming without a tap brings undefined, and the reminder stays as it was.
      callBack: (chosen?: ReminderOption) => {
        if (!chosen) return;
        // Two calls follow each other for one choice. `onChange` has to build on the latest
        // values: if it worked from those of the last drawing, the second call would undo the
        // first.
        onChange('remindTitle', chosen.title);
        onChange('typeIndex', chosen.typeIndex);
      },
    });
  // The three text fields differ in name, hint, length and least height. Their closures are new at
  // each drawing, unlike the props of the memoised parts.
  const input = (
    name: 'scheduleTheme' | 'address' | 'scheduleContent',
    placeholder: string,
    maxLength: number,
    minHeight: number,
  ) => (
    <AutoGrowTextInput
      value={values[name]}
      placeholder={placeholder}
      maxLength={maxLength}
      style={[styles.input, { minHeight, backgroundColor: color.container }]}
      onChangeText={(text) => onChange(name, text)}
    />
  );
  return (
    <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
      {input('scheduleTheme', '请输入日程主题', 50, 80)}
      <DividerLine />
      <View style={[styles.times, { backgroundColor: color.container }]}>
        <ScheduleTimePicker
          label="开始"
          name="startValue"
          value={startValue}
          columns={columns}
          onChange={onChange}
        />
        <Image source={Images.divideArrow_icon.source} style={styles.divider} />
        <ScheduleTimePicker
          label="结束"
          name="endValue"
          value={endValue}
          columns={columns}
          onChange={onChange}
        />
      </View>
      <DividerLine />
      {input('address', '添加日程地点', 50, 44)}
      <SectionHeader />
      <Attendees title={attendeeTitle} value={values.people} onChange={onChange} />
      <DividerLine />
      <TouchableOpacity
        role="button"
        style={[styles.reminder, { backgroundColor: color.container }]}
        onPress={chooseReminder}
      >
        <Text style={[styles.label, { color: color.textPrimary }]}>提醒</Text>
        <Text style={{ fontSize: 14, color: color.textSecondary }}>{remindTitle}</Text>
        <Image source={Images.Rule_arrow_right.source} style={styles.arrow} />
      </TouchableOpacity>
      <SectionHeader />
      {input('scheduleContent', '添加日程内容', LONGEST, 108)}
      <Text style={[styles.count, { color: color.textSecondary, backgroundColor: color.container }]}>
        {`${scheduleContent.length}/${LONGEST}`}
      </Text>
      <DividerLine />
    </ScrollView>
  );
}

/**
 * Drawn again when the title, the list or `onChange` is another one. The owner must therefore pass
 * a new array when people change, as editing the old one in place would go unnoticed.
 */
const Attendees = memo(function Attendees({
  title,
  value,
  onChange,
}: {
  title: string;
  value: ScheduleValues['people'];
  onChange: ScheduleFormProps['onChange'];
}) {
  // This closure is made inside the memoised part, so it does not count in the comparison of its
  // props.
  return <AttendeeField title={title} value={value} onChange={(people) => onChange('people', people)} />;
});

const styles = StyleSheet.create({
  input: { paddingHorizontal: 16, paddingVertical: 12, fontSize: 14, lineHeight: 20 },
  times: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1 },
  time: { paddingHorizontal: 16, paddingVertical: 12, gap: 4 },
  small: { fontSize: 12 },
  hour: { fontSize: 24, fontVariant: ['tabular-nums'] },
  divider: { width: 16, height: 56, resizeMode: 'contain' },
  reminder: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, fontSize: 14 },
  arrow: { width: 16, height: 16, marginLeft: 4, resizeMode: 'contain' },
  count: { paddingHorizontal: 16, paddingBottom: 8, fontSize: 12, textAlign: 'right' },
});
