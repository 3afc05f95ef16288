import { DialogModal } from '@app/components/kit/DialogModal';
import { sealApplication as texts } from '@app/services/strings/sealApplication';
import { appStyles } from '@app/services/theme';
import { ScrollView, Text } from 'react-native';

interface WindowProps {
  rules: string;
  visible: boolean;
  onClose: () => void;
  onClosed: () => void;
}

/** What holds for whoever takes a seal out of its keeper's hands. */
export function RulesWindow({ rules, visible, onClose, onClosed }: WindowProps) {
  return (
    <DialogModal
      closable
      visible={visible}
      title={texts.tip}
      footer={[{ text: '确定', onPress: onClose }]}
      onClose={onClose}
      onClosed={onClosed}
    >
      <ScrollView style={{ maxHeight: 360 }}>
        <Text style={{ fontSize: 15, lineHeight: 24, color: appStyles.color.textPrimary }}>{rules}</Text>
      </ScrollView>
    </DialogModal>
  );
}
