import { DividerLine } from '@app/components/formRow';
import { color } from '@app/services/theme';
import { Children, Fragment, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

/** Rows that belong together, with a line between them. */
export function RowGroup({ children }: { children?: ReactNode }) {
  const rows = Children.toArray(children);
  if (!rows.length) return null;
  return (
    <View style={styles.group}>
      {rows.map((row, at) => (
        <Fragment key={at}>
          {at > 0 && <DividerLine style={styles.line} />}
          {row}
        </Fragment>
      ))}
    </View>
  );
}

/** What a switch does, under its row. */
export const RowNote = ({ children }: { children: string }) => <Text style={styles.note}>{children}</Text>;

const styles = StyleSheet.create({
  group: { marginTop: 10, backgroundColor: color.container },
  line: { marginLeft: 16 },
  note: {
    marginTop: -4,
    paddingHorizontal: 16,
    paddingBottom: 10,
    fontSize: 12,
    lineHeight: 18,
    color: color.textSecondary,
  },
});
