import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

interface CircleTextInputProps {
  value: string;
  placeholder: string;
  maxLength: number;
  minHeight: number;
  onChangeText: (text: string) => void;
}

/** The text of a post or of a forward, and how much of its room is used. */
export const CircleTextInput = ({ minHeight, ...field }: CircleTextInputProps) => (
  <View style={[styles.box, { minHeight }]}>
    <AutoGrowTextInput {...field} style={[styles.input, { minHeight: minHeight - COUNT }]} />
    <Text style={styles.count}>
      {field.value.length}/{field.maxLength}
    </Text>
  </View>
);

/** Height of what stands below the text. */
const COUNT = 34;

const styles = StyleSheet.create({
  box: { paddingVertical: 5, backgroundColor: color.container },
  input: { fontSize: 16, lineHeight: 24 },
  count: { alignSelf: 'flex-end', fontSize: 12, lineHeight: 20, color: color.textSecondary },
});
