import type { PersonEntry } from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

/** Name and size of a label over the names of its members. */
export function LabelTexts({ label: { name, count, list } }: { label: PersonEntry }) {
  return (
    <View style={styles.box}>
      <Text numberOfLines={1} style={styles.name}>
        {`${(name ?? '').replace('\n', '')}\u00a0\u00a0(${count ?? 0})`}
      </Text>
      <Text numberOfLines={1} style={styles.members}>
        {list?.map(({ displayName }) => displayName).join('\u00a0\u00a0')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 70, paddingHorizontal: 16, justifyContent: 'center', gap: 4 },
  name: { fontSize: 16, lineHeight: 22, color: color.textPrimary },
  members: { fontSize: 12, lineHeight: 17, color: color.textSecondary },
});
