import { MainButton } from '@app/components/widgets/MainButton';
import { host } from '@app/services/native/host';
import { sign } from '@app/services/strings/sign';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';

const reasons = ['公出', '出差', '请休假', '其他'] as const;

export interface PunchReason {
  reason?: (typeof reasons)[number];
  text: string;
}

interface ReasonFormProps extends PunchReason {
  onChange: (entered: PunchReason) => void;
}

/** Why somebody clocked in elsewhere or not at all: one of four reasons, and a few words. */
export function ReasonForm({ reason, text, onChange }: ReasonFormProps) {
  return (
    <>
      <View role="radiogroup" style={styles.reasons}>
        {reasons.map((each) => {
          const isOn = each === reason;
          return (
            <TouchableOpacity
              key={each}
              role="radio"
              aria-checked={isOn}
              style={[styles.reason, isOn && styles.filled]}
              onPress={() => onChange({ reason: each, text })}
            >
              <Text style={{ fontSize: 14, color: isOn ? color.textPureWhite : color.primary }}>{each}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
      <TextInput
        multiline
        blurOnSubmit
        maxLength={100}
        placeholder={sign.detailReason}
        placeholderTextColor={color.colorPlaceholder}
        value={text}
        onChangeText={(typed) => onChange({ reason, text: typed })}
        onSubmitEditing={() => host.Keyboard.dismiss()}
        style={styles.input}
      />
    </>
  );
}

interface SendableReasonProps extends ReasonFormProps {
  onSend: () => void;
}

/** The same with its button, which is grey until a reason is chosen. */
export function SendableReason({ onSend, ...form }: SendableReasonProps) {
  return (
    <>
      <ReasonForm {...form} />
      <MainButton title={sign.sure} style={[styles.send, !form.reason && styles.waiting]} onPress={onSend} />
    </>
  );
}

const styles = StyleSheet.create({
  reasons: { flexDirection: 'row', gap: 8 },
  reason: {
    flex: 1,
    minHeight: 34,
    borderWidth: 1,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: color.primary,
  },
  input: {
    height: 90,
    marginTop: 12,
    padding: 10,
    borderWidth: 1,
    borderRadius: 4,
    fontSize: 14,
    lineHeight: 20,
    color: color.textPrimary,
    borderColor: color.divider,
  },
  send: { marginTop: 20 },
  // It can still be pressed, and says what is missing.
  waiting: { backgroundColor: color.signInBg5, borderColor: color.signInBg5 },
  filled: { backgroundColor: color.primary },
});
