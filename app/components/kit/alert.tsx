import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { type DialogButton, DialogModal } from './DialogModal';
import { mountOverlay } from './overlay';

interface AlertOptions {
  /** False: the back key leaves the alert open. A tap outside never closes it. */
  cancelable?: boolean;
  /** The back key closed it. */
  onDismiss?: () => void;
}

/**
 * Shows an alert with its buttons in the given order. Pressing one closes it and then runs the button's function;
 * the back key closes it and runs none.
 */
export function alert(
  title?: string | null,
  message?: string | null,
  buttons: DialogButton[] = [{ text: '确定' }],
  { cancelable = true, onDismiss }: AlertOptions = {},
) {
  const close = (after?: () => void) => {
    overlay.update(draw(false));
    after?.();
  };
  const draw = (visible: boolean) => (
    <DialogModal
      visible={visible}
      title={title ?? undefined}
      label={[title, message].filter(Boolean).join(' ')}
      footer={buttons.map((button) => ({
        ...button,
        onPress: () => visible && close(button.onPress),
      }))}
      onClose={() => cancelable && close(onDismiss)}
      onClosed={() => overlay.remove()}
    >
      {message ? (
        <ScrollView style={{ maxHeight: 360 }}>
          <Text style={styles.message}>{message}</Text>
        </ScrollView>
      ) : null}
    </DialogModal>
  );
  const overlay = mountOverlay(draw(true));
}

const styles = StyleSheet.create({
  message: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: color.textFive },
});
