import { DividerLine } from '@app/components/formRow';
import { appStyles } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

export interface RowProps {
  title: string;
  /** A star behind the title. */
  mandatory?: boolean;
  showBottomBorder?: boolean;
}

/** What the rows of this feature have in common: the title on the left, a line below. */
export function RowFrame({
  title,
  mandatory,
  showBottomBorder,
  children,
}: RowProps & { children: ReactNode }) {
  const { color } = appStyles;
  return (
    <View style={{ paddingHorizontal: 16, backgroundColor: color.container }}>
      <View style={styles.row}>
        <Text style={[styles.text, { color: color.textPrimary }]}>
          {title}
          {mandatory && <Text style={{ color: color.addressBookText1 }}> *</Text>}
        </Text>
        {children}
      </View>
      {showBottomBorder && <DividerLine />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 44 },
  text: { flexShrink: 0, fontSize: 14, lineHeight: 20 },
});
