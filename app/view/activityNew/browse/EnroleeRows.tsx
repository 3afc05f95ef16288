import { Line, WrongMark } from '@app/components/form';
import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { SearchInput } from '@app/components/kit/SearchInput';
import { infoToast } from '@app/components/kit/toast';
import { color } from '@app/services/theme';
import { tidyName } from '@app/services/tools/plainName';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { type Enrolee, newEnrolee } from './enrolees';

interface EnroleeRowsProps {
  people: readonly Enrolee[];
  onChange: (people: readonly Enrolee[]) => void;
  /** Of the one who keeps the form from being sent. */
  wrong?: number;
}

/** The user and whoever comes along, with buttons for one less and one more. */
export function EnroleeRows({ people, onChange, wrong }: EnroleeRowsProps) {
  const remove = () => {
    if (people.length > 1) onChange(people.slice(0, -1));
    else infoToast('至少保留一条报名数据');
  };
  const button = (label: string, picture: { source: any }, onPress: () => void) => (
    <TouchableOpacity role="button" aria-label={label} hitSlop={10} onPress={onPress}>
      <Image source={picture.source} style={styles.icon} />
    </TouchableOpacity>
  );
  return (
    <>
      <Line label="选择人数" isRight>
        <View style={styles.room} />
        {button('减少一人', Images.deletePeople, remove)}
        <Text aria-label="报名人数" style={styles.count}>
          {people.length}
        </Text>
        {button('增加一人', Images.newPeople, () => onChange([...people, newEnrolee]))}
      </Line>
      {people.map((person, at) => {
        const set = (changed: Partial<Enrolee>) =>
          onChange(people.map((each, place) => (place === at ? { ...each, ...changed } : each)));
        const field = {
          placeholderTextColor: color.colorPlaceholder,
          editable: at > 0,
          returnKeyType: 'done',
        } as const;
        const look = [styles.input, !at && styles.fixed];
        return (
          <View key={at} id={`userList.${at}`} aria-invalid={wrong === at || undefined}>
            <View style={styles.apart} />
            <Line label="姓名">
              <SearchInput
                {...field}
                aria-label={`姓名${at + 1}`}
                placeholder="请输入用户名"
                value={person.UserName}
                onChangeText={(typed) => set({ UserName: tidyName(typed) })}
                style={look}
              />
            </Line>
            <DividerLine style={styles.line} />
            <Line label="电话">
              <TextInput
                {...field}
                aria-label={`电话${at + 1}`}
                placeholder="请输入电话号码"
                keyboardType="phone-pad"
                maxLength={at ? 11 : undefined}
                value={person.PhoneNumber}
                onChangeText={(PhoneNumber) => set({ PhoneNumber })}
                style={look}
              />
            </Line>
            {wrong === at && <WrongMark style={styles.belowGap} />}
          </View>
        );
      })}
    </>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1 },
  icon: { width: 24, height: 24 },
  count: {
    minWidth: 36,
    marginHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: color.divider,
    fontSize: 15,
    lineHeight: 24,
    textAlign: 'center',
    color: color.textPrimary,
  },
  apart: { height: 10, backgroundColor: color.colorBgGray },
  belowGap: { top: 10 },
  line: { marginHorizontal: 16 },
  input: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  fixed: { color: color.textSecondary },
});
