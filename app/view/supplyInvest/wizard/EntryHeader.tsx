import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface EntryHeaderProps {
  title: string;
  isFolded: boolean;
  onFold: () => void;
  /** Absent: it stays. */
  onRemove?: () => void;
}

/** Over the rows of one contract or visit: folds them away. */
export function EntryHeader({ title, isFolded, onFold, onRemove }: EntryHeaderProps) {
  const { source } = isFolded ? Images.hide_trangle : Images.show_trangle;
  return (
    <View style={styles.header}>
      <TouchableOpacity role="button" aria-expanded={!isFolded} style={styles.fold} onPress={onFold}>
        <Text style={styles.title}>{title}</Text>
        <Image source={source} style={styles.triangle} />
      </TouchableOpacity>
      {onRemove && (
        <TouchableOpacity role="button" aria-label={`删除${title}`} style={styles.remove} onPress={onRemove}>
          <Text style={styles.removeText}>删除</Text>
        </TouchableOpacity>
      )}
    </View>
  );
}

export const AddButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <TouchableOpacity role="button" style={styles.add} onPress={onPress}>
    <Text style={styles.addText}>{title}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row' },
  fold: { flex: 1, minHeight: 44, paddingLeft: 16, flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: color.textPrimary },
  triangle: { width: 16, height: 16, resizeMode: 'contain' },
  remove: { minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' },
  removeText: { fontSize: 14, color: color.colorAlertButton },
  add: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  addText: { fontSize: 15, color: color.primary },
});
