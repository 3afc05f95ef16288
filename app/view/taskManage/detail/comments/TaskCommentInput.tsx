import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { keepsFocus } from '@app/components/kit/web';
import type { Tries } from '@app/services/request/delivery';
import { draftOf } from '@app/services/storage/draft';
import { appStyles, color } from '@app/services/theme';
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';

interface TaskCommentInputProps {
  taskCode: string;
  /** `clear` is called when the server has the comment, also when the page was left meanwhile. */
  onSubmit: (text: string, clear: () => void) => void;
  delivery: Tries;
  isSending: () => boolean;
  style?: StyleProp<ViewStyle>;
}

interface Entries {
  typed: string;
}

/** Where a comment is written. */
export function TaskCommentInput({ taskCode, onSubmit, delivery, isSending, style }: TaskCommentInputProps) {
  const [typed, setTyped] = useState('');
  const [draft] = useState(() => draftOf<Kept<Entries>>('taskComment'));
  const text = typed.trim();
  const clear = () => {
    void draft.drop();
    setTyped('');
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
      <KeptEntries<Entries>
        draft={draft}
        of={taskCode}
        entries={{ typed }}
        delivery={delivery}
        onRestore={(kept) => setTyped(kept.typed)}
        isSending={isSending}
      />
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
