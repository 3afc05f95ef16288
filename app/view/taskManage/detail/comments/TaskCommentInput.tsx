import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { keepsFocus } from '@app/components/kit/web';
import { host } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';

interface TaskCommentInputProps {
  /** `clear` is called when the server has the comment. */
  onSubmit: (text: string, clear: () => void) => void;
  style?: StyleProp<ViewStyle>;
}

/** Where a comment is written. */
export function TaskCommentInput({ onSubmit, style }: TaskCommentInputProps) {
  const [typed, setTyped] = useState('');
  const text = typed.trim();
  const clear = () => {
    setTyped('');
    host.Keyboard.dismiss();
  };
  return (
    <View style={[styles.bar, style]}>
      <AutoGrowTextInput
        aria-label="评论"
        placeholder="你准备说点什么......"
        maxLength={200}
        value={typed}
        onChangeText={setTyped}
        style={styles.input}
      />
      <TouchableOpacity
        {...keepsFocus}
        role="button"
        disabled={!text}
        style={styles.send}
        onPress={() => onSubmit(text, clear)}
      >
        <Text style={{ fontSize: 15, color: text ? color.primary : color.colorGrayText }}>发表</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexShrink: 0,
    paddingLeft: 16,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'flex-end',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
    backgroundColor: color.container,
  },
  input: {
    flex: 1,
    minHeight: 36,
    maxHeight: 116,
    padding: 8,
    borderRadius: 4,
    fontSize: 15,
    lineHeight: 20,
    backgroundColor: color.taskManageBg4,
  },
  send: { height: 36, paddingHorizontal: 16, justifyContent: 'center' },
});
