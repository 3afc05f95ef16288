import { color } from '@app/services/theme';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { DividerLine } from '../../formRow/DividerLine';
import { ValueLine, type ValueLineProps } from './Line';

interface ValueRowProps extends ValueLineProps {
  /** Absent: to read, or within something that takes the press. */
  onPress?: () => void;
  /** Under it. */
  hasLine?: boolean;
}

/** What was chosen, as a row of its own for pages that are no table of rows. */
export function ValueRow({ onPress, hasLine, ...line }: ValueRowProps) {
  const row = (
    <View style={styles.row}>
      <ValueLine {...line} />
      {hasLine && <DividerLine style={styles.line} />}
    </View>
  );
  if (!onPress) return row;
  return (
    <TouchableOpacity role="button" onPress={onPress}>
      {row}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { backgroundColor: color.container },
  line: { marginLeft: 16 },
});
