import { Modal } from '@app/components/kit/Modal';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { BAR_HEIGHT, spaceBelow } from './layout';

interface UrgeMenuProps {
  visible: boolean;
  /** Of the button that it stands over. */
  width: number;
  entries: readonly { title: string; onPress: () => void }[];
  onClose: () => void;
}

/** The ways to urge an approver, over the first button of the bar. */
export function UrgeMenu({ visible, width, entries, onClose }: UrgeMenuProps) {
  const look = {
    bottom: BAR_HEIGHT + spaceBelow(),
    minWidth: width - 10,
    borderColor: color.colorTabLine,
    borderWidth: appStyles.cssSize.minSize,
    backgroundColor: color.container,
  };
  return (
    <Modal transparent visible={visible} onRequestClose={onClose}>
      <TouchableOpacity aria-label="关闭" activeOpacity={1} style={styles.layer} onPress={onClose} />
      <View style={[styles.menu, look]}>
        {entries.map(({ title, onPress }) => (
          <TouchableOpacity key={title} role="button" style={styles.entry} onPress={onPress}>
            <Text style={styles.entryText}>{title}</Text>
          </TouchableOpacity>
        ))}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFillObject, backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  menu: {
    position: 'absolute',
    left: 5,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    overflow: 'hidden',
  },
  entry: { minHeight: 44, paddingHorizontal: 8, alignItems: 'center', justifyContent: 'center' },
  entryText: { fontSize: 14, color: color.primary },
});
