import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { AutoExpandTextInput } from '../widgets/AutoExpandTextInput';

const LONGEST = 200;

interface AnswerBoxProps {
  /** What is answered, for those who cannot see it. */
  label: string;
  text?: string;
  /** Beside an option: indented like its words. */
  isBeside?: boolean;
  onChangeText: (text: string) => void;
}

/** An answer in one's own words. */
export const AnswerBox = ({ label, text = '', isBeside, onChangeText }: AnswerBoxProps) => (
  <AutoExpandTextInput
    aria-label={label}
    text={text}
    maxLength={LONGEST}
    placeholder={`最多${LONGEST}字`}
    onChangeText={onChangeText}
    inputPadding={[styles.box, isBeside ? styles.beside : styles.alone]}
  />
);

/** Stands in its place where nobody answers yet. */
export const AnswerHint = ({ text, isBeside }: { text: string; isBeside?: boolean }) => (
  <View style={[styles.box, styles.hint, isBeside ? styles.beside : styles.alone]}>
    <Text style={styles.words}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  box: {
    marginRight: 16,
    marginBottom: 12,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: color.divider,
  },
  alone: { marginLeft: 16, minHeight: 64 },
  beside: { marginLeft: 50, minHeight: 42 },
  hint: { borderColor: 'transparent', backgroundColor: color.background },
  words: { fontSize: 14, lineHeight: 20, color: color.textSecondary },
});
