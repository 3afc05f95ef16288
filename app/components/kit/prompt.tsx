import { color } from '@app/services/theme';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { type DialogButton, DialogModal } from './DialogModal';
import { mountOverlay } from './overlay';

type PromptType = 'default' | 'secure-text' | 'login-password';

interface PromptButton extends Omit<DialogButton, 'onPress'> {
  /** Gets what was typed, with two fields both texts. */
  onPress?: (...typed: string[]) => void;
}

/** Asks for a text, a hidden text, or a name and a password. */
export function prompt(
  title: string,
  message: string,
  answer: ((...typed: string[]) => void) | PromptButton[],
  type: PromptType = 'default',
  defaultValue = '',
  placeholders: string[] = [],
) {
  const typed = type === 'login-password' ? [defaultValue, ''] : [defaultValue];
  const buttons: PromptButton[] =
    typeof answer === 'function'
      ? [
          { text: '取消', style: 'cancel' },
          { text: '确定', onPress: answer },
        ]
      : answer;
  const close = (button?: PromptButton) => {
    overlay.update(draw(false));
    button?.onPress?.(...typed);
  };
  const draw = (visible: boolean) => (
    <DialogModal
      visible={visible}
      title={title}
      label={[title, message].filter(Boolean).join(' ')}
      footer={buttons.map((button) => ({ ...button, onPress: () => visible && close(button) }))}
      onClose={() => close()}
      onClosed={() => overlay.remove()}
    >
      {message ? <Text style={styles.message}>{message}</Text> : null}
      <View>
        {typed.map((text, at) => (
          <TextInput
            key={at}
            autoFocus={at === 0}
            defaultValue={text}
            placeholder={placeholders[at]}
            placeholderTextColor={color.textSecondary}
            secureTextEntry={type === 'secure-text' || at === 1}
            onChangeText={(next) => {
              typed[at] = next;
            }}
            style={styles.input}
          />
        ))}
      </View>
    </DialogModal>
  );
  const overlay = mountOverlay(draw(true));
}

const styles = StyleSheet.create({
  message: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: color.textFive },
  input: {
    height: 40,
    marginTop: 12,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 6,
    fontSize: 15,
    color: color.textPrimary,
    borderColor: color.divider,
  },
});
