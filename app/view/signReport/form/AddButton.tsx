import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';

export function AddButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <TouchableOpacity role="button" aria-label={label} hitSlop={10} style={styles.button} onPress={onPress}>
      <Image source={Images.ic_signReport_add.source} style={{ width: 16, height: 16 }} />
      <Text style={styles.link}>添加</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  link: { fontSize: 14, color: color.primary },
});
