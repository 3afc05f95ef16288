import { host } from '@app/services/native/host';
import { sign } from '@app/services/strings/sign';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';

export const reasons = ['公出', '出差', '请休假', '其他'] as const;
export type Reason = (typeof reasons)[number];

interface ReasonFormProps {
  reason?: Reason;
  text: string;
  onReason: (reason: Reason) => void;
  onText: (text: string) => void;
}

/** Why somebody clocked in elsewhere or not at all: one of four reasons, and a few words. */
export function ReasonForm({ reason, text, onReason, onText }: ReasonFormProps) {
  const { color } = appStyles;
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
              style={[
                styles.reason,
                { borderColor: color.primary },
                isOn && { backgroundColor: color.primary },
              ]}
              onPress={() => onReason(each)}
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
        onChangeText={onText}
        onSubmitEditing={() => host.Keyboard.dismiss()}
        style={[styles.input, { color: color.textPrimary, borderColor: color.divider }]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  reasons: { flexDirection: 'row', gap: 8 },
  reason: {
    flex: 1,
    height: 34,
    borderWidth: 1,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  input: {
    height: 90,
    marginTop: 12,
    padding: 10,
    borderWidth: 1,
    borderRadius: 4,
    fontSize: 14,
    lineHeight: 20,
  },
});
