import { stringsOf } from '@app/services/strings';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { actionSheet } from '../kit/actionSheet';

const kinds = ['单选题', '多选题', '单项填空'];

/** Asks for the kind of a new question; `add` gets its place among the three. */
export function AddQuestion({ add }: { add: (kind: number) => void }) {
  const { addTheme, cancel } = stringsOf('questionnaire');
  const ask = () =>
    actionSheet({ options: [...kinds, cancel], cancelButtonIndex: kinds.length }, (at) => {
      if (at < kinds.length) add(at);
    });
  return (
    <TouchableOpacity role="button" style={styles.button} onPress={ask}>
      <Text style={styles.text}>{addTheme}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 48, alignItems: 'center', justifyContent: 'center', backgroundColor: color.container },
  text: { fontSize: 16, color: color.primary },
});
