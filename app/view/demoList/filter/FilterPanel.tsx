import { BackKey } from '@app/components/kit/backKey';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface FilterPanelProps {
  isOpen: boolean;
  /** Where it drops down from. */
  top: number;
  onClose: () => void;
}

interface PanelProps extends FilterPanelProps {
  /** Absent: down to the end of the screen. */
  height?: number;
  /** Of 取消; absent: half of the bar. */
  cancelWidth?: number;
  onConfirm: () => void;
  children: ReactNode;
}

/** Drops down under a filter bar. */
export function FilterPanel({ isOpen, top, height, cancelWidth, onClose, onConfirm, children }: PanelProps) {
  if (!isOpen) return null;
  return (
    <View style={[styles.panel, { top }, height ? { height } : { bottom: 0 }]}>
      <BackKey onPress={onClose} />
      <View style={styles.content}>{children}</View>
      <View style={styles.buttons}>
        <TouchableOpacity
          role="button"
          style={[styles.button, cancelWidth ? { width: cancelWidth } : styles.share]}
          onPress={onClose}
        >
          <Text style={{ color: color.primary }}>取消</Text>
        </TouchableOpacity>
        <TouchableOpacity
          role="button"
          style={[styles.button, styles.share, styles.main]}
          onPress={onConfirm}
        >
          <Text style={{ color: color.textPureWhite }}>确认</Text>
        </TouchableOpacity>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', left: 0, right: 0, backgroundColor: color.container },
  content: { flex: 1, minHeight: 0, overflow: 'hidden' },
  buttons: { height: 45, flexDirection: 'row' },
  button: { alignItems: 'center', justifyContent: 'center' },
  share: { flex: 1 },
  main: { backgroundColor: color.primary },
});
