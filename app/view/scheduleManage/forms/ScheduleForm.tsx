import { DividerLine, PickerField } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { GrowingInput } from '@app/components/kit/GrowingInput';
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
  theme: string;
  address: string;
  content: string;
  start: ScheduleTimeValue;
  end: ScheduleTimeValue;
  typeIndex: ReminderCode;
  remindTitle: string;
  people: readonly PickedAttendee[];
}

const LONGEST = 300;

/** What keeps a schedule from being saved. */
export function problemWith({ theme, start, end }: ScheduleValues) {
  if (!theme) return '请输入日程主题';
  const isInOrder = dayjs(_handleDateTime(start)).isBefore(_handleDateTime(end));
  return isInOrder ? undefined : '开始日期应该小于结束日期';
}

export const bodyOf = (values: ScheduleValues): ScheduleUpdateRequest => ({
  title: values.theme,
  place: values.address,
  reminderTime: values.typeIndex,
  content: values.content,
  startTime: _handleDateTime(values.start),
  endTime: _handleDateTime(values.end),
  participants: values.people.map(({ code, id, name, department = '' }) => ({
    personnelCode: code || id || '',
    name,
    department,
  })),
});

interface TimeHalfProps {
  label: string;
  value: ScheduleTimeValue;
  columns: TimeColumns;
  name: 'start' | 'end';
  onChange: (name: 'start' | 'end', value: ScheduleTimeValue) => void;
}

/** Drawn alone: its picker holds more than two years of days. */
const TimeHalf = memo(function TimeHalf({ label, value, columns, name, onChange }: TimeHalfProps) {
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
  onChange: (name: keyof ScheduleValues, value: any) => void;
}

/** The fields of a schedule. `onChange` must stay the same function. */
export function ScheduleForm({ values, columns, attendeeTitle, onChange }: ScheduleFormProps) {
  const { color } = appStyles;
  const { start, end, remindTitle, content } = values;
  const chooseReminder = () =>
    jumpToPage('remind', {
      remindTitle,
      callBack: (chosen?: ReminderOption) => {
        if (!chosen) return;
        onChange('remindTitle', chosen.title);
        onChange('typeIndex', chosen.typeIndex);
      },
    });
  const input = (
    name: 'theme' | 'address' | 'content',
    placeholder: string,
    maxLength: number,
    minHeight: number,
  ) => (
    <GrowingInput
      value={values[name]}
      placeholder={placeholder}
      maxLength={maxLength}
      style={[styles.input, { minHeight, backgroundColor: color.container }]}
      onChangeText={(text) => onChange(name, text)}
    />
  );
  return (
    <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
      {input('theme', '请输入日程主题', 50, 80)}
      <DividerLine />
      <View style={[styles.times, { backgroundColor: color.container }]}>
        <TimeHalf label="开始" name="start" value={start} columns={columns} onChange={onChange} />
        <Image source={Images.divideArrow_icon.source} style={styles.divider} />
        <TimeHalf label="结束" name="end" value={end} columns={columns} onChange={onChange} />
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
      {input('content', '添加日程内容', LONGEST, 108)}
      <Text style={[styles.count, { color: color.textSecondary, backgroundColor: color.container }]}>
        {`${content.length}/${LONGEST}`}
      </Text>
      <DividerLine />
    </ScrollView>
  );
}

const Attendees = memo(function Attendees({
  title,
  value,
  onChange,
}: {
  title: string;
  value: ScheduleValues['people'];
  onChange: ScheduleFormProps['onChange'];
}) {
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
