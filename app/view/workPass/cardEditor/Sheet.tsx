import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { Modal } from '@app/components/kit/Modal';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface SheetProps {
  visible: boolean;
  title: string;
  onClose: () => void;
  children?: ReactNode;
}

/** Comes up from below and covers three quarters of the screen. */
export function Sheet({ visible, title, onClose, children }: SheetProps) {
  return (
    <Modal transparent visible={visible} animationType="slide" onRequestClose={onClose}>
      <Pressable accessibilityLabel="关闭" style={styles.ground} onPress={onClose} />
      <View style={styles.sheet}>
        <View style={styles.titleRow}>
          <Text style={styles.title}>{title}</Text>
          <TouchableOpacity
            role="button"
            accessibilityLabel={`关闭${title}`}
            style={styles.close}
            onPress={onClose}
          >
            <Image source={Images.ballot_deleteLine.source} resizeMode="contain" style={styles.icon} />
          </TouchableOpacity>
        </View>
        {children}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  ground: { height: '24%', marginBottom: -12, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  sheet: {
    flex: 1,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    overflow: 'hidden',
    backgroundColor: color.container,
  },
  titleRow: { height: 52, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 16, fontWeight: '600', color: color.textPrimary },
  close: {
    position: 'absolute',
    right: 4,
    width: 48,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: 16, height: 16 },
});
