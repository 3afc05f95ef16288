import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { StyleSheet, TouchableOpacity } from 'react-native';

interface AddButtonProps {
  label: string;
  onPress: () => void;
  /** Above the lower edge. */
  bottom?: number;
}

/** Floats over a list. */
export const AddButton = ({ label, onPress, bottom = 60 }: AddButtonProps) => (
  <TouchableOpacity role="button" aria-label={label} style={[styles.button, { bottom }]} onPress={onPress}>
    <Image source={Images.kvz_circle_addbut.source} style={styles.picture} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: { position: 'absolute', right: 7 },
  picture: { width: 58, height: 58 },
});
