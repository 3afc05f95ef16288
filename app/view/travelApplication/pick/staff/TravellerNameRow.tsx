/*
 * Draws the inputs for the surname and given names of one person. The text is not held here: a
 * change goes up through onName and comes back in person, which is where the check on leaving a
 * field reads it. The paper decides both the placeholders and what the check accepts.
 */
import { useBasicApi } from '@app/components/base';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import type { DocumentType } from '../records';
import { type NameField, nameFields, nameProblem, placeholdersOf } from './names';

export type NameChange = (code: string | number, field: NameField, text: string) => void;

interface TravellerNameRowProps {
  /**
   * The code goes back just as it came, because withName compares with ===: the text '12' would
   * not find the number 12.
   */
  person: { code: string | number; SurName: string; GivenName: string };
  /** The document that the names stand on; null where none is asked for. */
  paper: DocumentType | null;
  onName: NameChange;
}

const labels = { SurName: '姓', GivenName: '名' };

/** Surname and given names; one that its document can't hold is emptied when the field is left. */
export function TravellerNameRow({ person, paper, onName }: TravellerNameRowProps) {
  const { config, toast } = useBasicApi('travelApplication');
  const placeholders = placeholdersOf(paper, config.TravelApplication);
  // Typing passes unchecked; the verdict falls when the field is left. With an ID card, 'Li'
  // stands until the blur, then nameProblem returns its text, a toast shows it and the field
  // becomes ''. An empty field passes, as the patterns accept no characters at all.
  const check = (field: NameField) => {
    const problem = nameProblem(field, person[field], paper);
    if (!problem) return;
    toast(problem);
    onName(person.code, field, '');
  };
  return (
    <View style={styles.row}>
      {nameFields.map((field) => (
        <View key={field} style={styles.half}>
          <Text style={styles.text}>{labels[field]}</Text>
          <TextInput
            aria-label={labels[field]}
            style={styles.input}
            value={person[field]}
            placeholder={placeholders[field]}
            placeholderTextColor={color.colorPlaceholder}
            maxLength={24}
            returnKeyType="done"
            onChangeText={(text) => onName(person.code, field, text)}
            onBlur={() => check(field)}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', gap: 8 },
  half: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  input: { flex: 1, minWidth: 0, height: 44, paddingLeft: 6, fontSize: 14, color: color.textPrimary },
  text: { fontSize: 14, color: color.textPrimary },
});
