/*
 * Asks for the name of an approval step in a dialog that holds no state: each keystroke goes to
 * the parent, which supplies `name` and `visible` in return.
 */
import { DialogModal } from '@app/components/kit/DialogModal';
import { color } from '@app/services/theme';
import { StyleSheet, TextInput } from 'react-native';

interface DialogProps {
  visible: boolean;
  name: string;
  onChange: (name: string) => void;
  /**
   * Called by the button and by the submit key of the keyboard. It carries no name and follows no
   * check, so the parent uses the name it holds and deals with an empty one.
   */
  onConfirm: () => void;
  onClose: () => void;
}

/** Names a step of the approval. */
export function StepNameDialog({ visible, name, onChange, onConfirm, onClose }: DialogProps) {
  return (
    <DialogModal
      visible={visible}
      title="新增/编辑审批环节"
      maskClosable
      footer={[
        { text: '取消', style: 'cancel', onPress: onClose },
        { text: '确定', onPress: onConfirm },
      ]}
      onClose={onClose}
    >
      <TextInput
        autoFocus
        placeholder="请输入环节名称"
        placeholderTextColor={color.colorPlaceholder}
        value={name}
        style={styles.input}
        onChangeText={onChange}
        onSubmitEditing={onConfirm}
      />
    </DialogModal>
  );
}

const styles = StyleSheet.create({
  input: {
    height: 40,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 6,
    fontSize: 15,
    color: color.textPrimary,
    borderColor: color.divider,
  },
});
