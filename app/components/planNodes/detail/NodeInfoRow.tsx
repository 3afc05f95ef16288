import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

interface NodeInfoRowProps {
  title: string;
  value?: string;
  hasLine: boolean;
}

/** What is known of a node. A value of one line stands at the right edge, a longer one begins at the left. */
export const NodeInfoRow = ({ title, value, hasLine }: NodeInfoRowProps) => (
  <View style={[styles.row, hasLine && styles.line]}>
    <Text style={styles.title}>{title}</Text>
    <View style={styles.place}>
      <Text selectable style={styles.value}>
        {value}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { minHeight: 44, marginHorizontal: 16, paddingVertical: 12, flexDirection: 'row' },
  line: { borderBottomWidth: appStyles.cssSize.minSize, borderColor: color.divider },
  title: { marginRight: 20, fontSize: 14, lineHeight: 20, color: color.textLevel },
  // Only as wide as its text, so that one line ends at the edge.
  place: { flex: 1, minWidth: 0, alignItems: 'flex-end' },
  value: { fontSize: 14, lineHeight: 20, color: color.textPrimary, overflowWrap: 'anywhere' },
});
