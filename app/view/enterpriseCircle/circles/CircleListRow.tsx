import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { CircleInfo } from '../records';
import { CircleAvatar } from './CircleAvatar';

interface CircleListRowProps {
  item: CircleInfo;
  onPress: () => void;
  /** At the end of its name. */
  control?: ReactNode;
}

/** A circle in a list. */
export const CircleListRow = ({ item, onPress, control }: CircleListRowProps) => (
  <TouchableOpacity style={styles.row} onPress={onPress}>
    <CircleAvatar img={item.img} />
    <View style={styles.text}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.title}>
          {item.title}
        </Text>
        {control}
      </View>
      <Text numberOfLines={2} style={styles.describe}>
        {item.describe}
      </Text>
    </View>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 8,
    padding: 15,
    backgroundColor: color.container,
  },
  text: { flex: 1, marginLeft: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, fontSize: 15, lineHeight: 24, fontWeight: 'bold', color: color.textPrimary },
  describe: { marginTop: 4, fontSize: 13, lineHeight: 20, color: color.textSecondary },
});
