import { Modal } from '@app/components/kit/Modal';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** Says once what the list of conversations holds. The back key leaves it on the screen. */
export function FirstUseTip({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  return (
    <Modal visible={visible} transparent animationType="fade">
      <View style={styles.layer}>
        <Text style={styles.white}>展示最近沟通过的成员和群组</Text>
        <TouchableOpacity role="button" style={styles.touch} onPress={onClose}>
          <Text style={[styles.white, styles.label]}>我知道了</Text>
        </TouchableOpacity>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  // Blurred, as the words would stand among those of the conversations.
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.7)',
    backdropFilter: 'blur(6px)',
  },
  touch: { width: 160, height: 120, marginTop: 50, alignItems: 'center' },
  label: {
    paddingHorizontal: 20,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: '#ffffff',
    borderRadius: 4,
  },
  white: { color: color.textPureWhite, fontSize: 16 },
});
