/*
 * Draws the box under a person field: a scrolling list of matches, or one line of text when there
 * are none to list. It keeps no state; the owner passes `found` and gets the tapped person back
 * through `onChoose`. Rows handle their own taps while the keyboard is up, so the first tap
 * already chooses.
 */
import { keepsFocus } from '@app/components/kit/web';
import type { PersonEntry } from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** Undefined while the server looks; null when it could not. */
export type Found = readonly PersonEntry[] | null | undefined;

interface PersonMatchPopoutProps {
  found: Found;
  onChoose: (person: PersonEntry) => void;
}

/** Colleagues whose names match what was typed, over what stands below the field. */
export function PersonMatchPopout({ found, onChoose }: PersonMatchPopoutProps) {
  // Worked out on each render but shown only when `found` has no entries; an empty array falls
  // through to the last text, for a search that worked and matched nobody.
  const word = found === undefined ? '正在匹配中' : found === null ? '匹配内容失败' : '未找到匹配内容';
  return (
    <View style={[styles.list, styles.box]}>
      {found?.length ? (
        <ScrollView keyboardShouldPersistTaps="handled">
          {found.map((person) => (
            <TouchableOpacity
              key={person.id}
              role="button"
              {...keepsFocus}
              style={styles.person}
              onPress={() => onChoose(person)}
            >
              <Text style={styles.text}>{person.displayName}</Text>
              <Text numberOfLines={1} style={styles.department}>
                {person.departmentName}
              </Text>
            </TouchableOpacity>
          ))}
        </ScrollView>
      ) : (
        <Text style={styles.word}>{word}</Text>
      )}
    </View>
  );
}

/**
 * The list starts at 44, the height of the field's row. Its 176 less 2 for the border holds just
 * under four rows of 44, and further ones scroll.
 */
const styles = StyleSheet.create({
  list: {
    position: 'absolute',
    top: 44,
    left: 16,
    right: 16,
    maxHeight: 176,
    borderWidth: 1,
    borderRadius: 6,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.12)',
  } as object,
  person: { height: 44, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center', gap: 12 },
  department: { flex: 1, fontSize: 12, color: color.textSecondary },
  word: { paddingHorizontal: 12, fontSize: 14, lineHeight: 44, color: color.textSecondary },
  box: { borderColor: color.divider, backgroundColor: color.container },
  text: { fontSize: 14, color: color.textPrimary },
});
