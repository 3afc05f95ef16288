import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import type { PickedPerson } from '@app/services/native/types/account';
import { objectTypeOf } from '@app/services/personSelection';
import { services } from '@app/services/registry';
import { appStyles } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { Attendee } from '../schedules';

export interface PickedAttendee extends Attendee {
  objectType?: string;
  tag?: string;
}

interface AttendeeFieldProps {
  title: string;
  value: readonly PickedAttendee[];
  onChange: (attendees: PickedAttendee[]) => void;
}

const codeOf = ({ code, id }: Attendee) => code || id || '';

export const ownAttendee = (): PickedAttendee => {
  const { id, displayName = '', departmentName } = globals.userInfo ?? {};
  return { name: displayName, code: id, department: departmentName };
};

const attendeeOf = (person: PickedPerson): PickedAttendee => ({
  objectType: objectTypeOf(person),
  name: person.displayName || person.name || '',
  code: person.id || person.code,
  department: person.department || person.departmentName,
});

/** Who comes to a schedule: a tap on the title picks them anew, one on a name leaves that person out. */
export const AttendeeField = memo(function AttendeeField({ title, value, onChange }: AttendeeFieldProps) {
  const { color } = appStyles;
  const _onSelectPeopleCallback = (persons: PickedPerson[]) => onChange(persons.map(attendeeOf));
  const pick = () => {
    const currentSelection = value.map((attendee) => ({
      ...attendee,
      id: codeOf(attendee),
      displayName: attendee.name,
      objectType: objectTypeOf(attendee),
    }));
    services.utils.selectUsers(
      { currentSelection, multipleSelection: true, organizationSelection: false },
      _onSelectPeopleCallback,
    );
  };
  const leaveOut = (attendee: PickedAttendee) => {
    if (codeOf(attendee) !== globals.userInfo?.id) onChange(value.filter((each) => each !== attendee));
  };
  return (
    <View style={{ backgroundColor: color.container }}>
      <TouchableOpacity role="button" style={styles.title} onPress={pick}>
        <Text style={[styles.text, { color: color.textPrimary }]}>
          {title}
          <Text style={[styles.hint, { color: color.textSecondary }]}>{'  (点击人员可删除)'}</Text>
        </Text>
        <Text style={{ fontSize: 14, color: color.textSecondary }}>{value.length}人</Text>
        <Image source={Images.Rule_arrow_right.source} style={styles.arrow} />
      </TouchableOpacity>
      <View style={styles.names}>
        {value.map((attendee, at) => (
          <TouchableOpacity
            key={codeOf(attendee) || at}
            role="button"
            hitSlop={{ top: 4, bottom: 4 }}
            style={[styles.name, { backgroundColor: color.background }]}
            onPress={() => leaveOut(attendee)}
          >
            <Text style={{ fontSize: 14, color: color.textPrimary }}>{attendee.name}</Text>
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  title: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, fontSize: 14, whiteSpace: 'pre-wrap' } as object,
  hint: { fontSize: 12 },
  arrow: { width: 16, height: 16, marginLeft: 4, resizeMode: 'contain' },
  names: { paddingHorizontal: 16, paddingBottom: 12, flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  name: { paddingHorizontal: 10, paddingVertical: 6, borderRadius: 4 },
});
