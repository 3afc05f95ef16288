/*
 * Lays its children out in a row with equal gaps, under a thin dividing line; the space below them
 * lies inside the same view, so the background colour continues behind it.
 */
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { appStyles, color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Where the thumb is: the ways on from a page. */
export const BottomBar = ({ children }: { children: ReactNode }) => (
  <View style={styles.bar}>
    <View style={styles.buttons}>{children}</View>
    <BottomSpace />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    backgroundColor: color.container,
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  buttons: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
});
