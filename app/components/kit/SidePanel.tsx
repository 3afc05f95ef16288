import { OtherConfig } from '@app/services/config/layout';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { Overlay } from './overlay';

interface SidePanelProps {
  open: boolean;
  title: string;
  /** Asked by a tap beside it and the back key. */
  onClose: () => void;
  onReset: () => void;
  onConfirm: () => void;
  children: ReactNode;
}

/** Choices that narrow a list down, on a panel from the right over the whole height. */
export function SidePanel({ open, title, onClose, onReset, onConfirm, children }: SidePanelProps) {
  const button = (text: string, flex: number, ground: string, own: string, onPress: () => void) => (
    <TouchableOpacity
      role="button"
      style={[styles.button, { flex, backgroundColor: ground }]}
      onPress={onPress}
    >
      <Text style={{ fontSize: 16, color: own }}>{text}</Text>
    </TouchableOpacity>
  );
  return (
    <Overlay
      open={open}
      animation="fromRight"
      backdropColor="rgba(0,0,0,0.4)"
      label={title}
      onBackdropPress={onClose}
      onBack={onClose}
    >
      <View style={[styles.panel, { width: Dimensions.get('window').width * 0.7 }]}>
        <View style={[styles.head, { height: globals.statusBarHeight + OtherConfig.navBarHeight }]}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
        </View>
        <View style={styles.fill}>{children}</View>
        <View style={styles.buttons}>
          {button('重置', 11, color.colorBgGray, color.textPrimary, onReset)}
          {button('确定', 15, color.primary, color.textPureWhite, onConfirm)}
        </View>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 0 },
  panel: { flex: 1, alignSelf: 'flex-end', backgroundColor: color.container },
  head: { justifyContent: 'flex-end', alignItems: 'center' },
  title: { fontSize: 17, lineHeight: 44, color: color.textPrimary },
  buttons: { flexDirection: 'row' },
  button: { height: 50, alignItems: 'center', justifyContent: 'center' },
});
