import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import { MainButton, type MainButtonProps } from '../widgets/MainButton';
import { SendButton } from '../widgets/SendButton';

interface FormButtonsProps {
  send: Pick<MainButtonProps, 'title' | 'isDisabled' | 'onPress'>;
  /** The lesser button, before the one that sends the form. */
  beside?: Pick<MainButtonProps, 'title' | 'onPress'>;
}

/** What stands under a form: the button that sends it, alone or beside another one. */
export function FormButtons({ send, beside }: FormButtonsProps) {
  if (!beside) return <SendButton {...send} />;
  return (
    <View style={styles.buttons}>
      <MainButton {...beside} isFramed style={[styles.half, styles.white]} />
      <MainButton {...send} style={styles.half} />
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 12, marginVertical: 24, marginHorizontal: 16 },
  half: { flex: 1 },
  white: { backgroundColor: color.container },
});
