import { MainButton } from '@app/components/widgets/MainButton';
import { StyleSheet, View } from 'react-native';

interface PictureButtonsProps {
  onSave?: () => void;
  onShare: () => void;
  onCancel: () => void;
}

/** What can be done with a picture of the page. */
export const PictureButtons = ({ onSave, onShare, onCancel }: PictureButtonsProps) => (
  <View style={styles.buttons}>
    {onSave && <MainButton title="保存图片" style={styles.button} onPress={onSave} />}
    <MainButton title="分享至岚峰圈" style={styles.button} onPress={onShare} />
    <MainButton title="取消" style={[styles.button, styles.quiet]} onPress={onCancel} />
  </View>
);

const styles = StyleSheet.create({
  buttons: { alignItems: 'center', gap: 8, paddingVertical: 8 },
  button: { width: 288, borderRadius: 22 },
  quiet: { borderColor: '#B4BAC2', backgroundColor: '#B4BAC2' },
});
