import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import type { PersonEntry } from '@app/services/personSelection';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { Block, Chips } from '../rows';

interface AttendeeChipsProps {
  value: readonly PersonEntry[];
  onPick: () => void;
  onChange: (attendees: PersonEntry[]) => void;
}

/** Who takes part. A tap on a name takes it out again. */
export function AttendeeChips({ value, onPick, onChange }: AttendeeChipsProps) {
  const { color } = appStyles;
  return (
    <Block>
      <TouchableOpacity role="button" style={styles.header} onPress={onPick}>
        <Text style={[styles.title, { color: color.textPrimary }]}>
          选择参会人员
          <Text style={[styles.hint, { color: color.textSecondary }]}>{'  (点击人员可删除)'}</Text>
        </Text>
        <Text style={{ fontSize: 14, color: color.textSecondary }}>{`${value.length}人`}</Text>
        <Image source={Images.Rule_arrow_right.source} style={styles.arrow} />
      </TouchableOpacity>
      <Chips
        items={value}
        nameOf={({ name = '' }) => name}
        isOn={() => false}
        onPress={(person) => onChange(value.filter((each) => each !== person))}
      />
    </Block>
  );
}

const styles = StyleSheet.create({
  header: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flex: 1, fontSize: 14 },
  hint: { fontSize: 12, whiteSpace: 'pre' } as object,
  arrow: { width: 14, height: 14, resizeMode: 'contain' },
});
