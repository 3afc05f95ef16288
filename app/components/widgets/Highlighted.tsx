import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

interface HighlightedProps {
  text: string;
  /** Behind it, and never broken. */
  ending?: string;
  /** Found as it stands: it is no pattern. */
  word: string;
  numberOfLines?: number;
  style?: StyleProp<TextStyle>;
}

const marked = (text: string, word: string) =>
  (word ? text.split(word) : [text]).flatMap((part, at) =>
    at
      ? [
          <Text key={at} style={styles.found}>
            {word}
          </Text>,
          part,
        ]
      : part,
  );

/** A text in which each place of the searched word stands out. */
export const Highlighted = ({ text, ending, word, numberOfLines, style }: HighlightedProps) => (
  <Text numberOfLines={numberOfLines} style={style}>
    {marked(text, word)}
    {ending && <Text style={styles.ending}>{marked(ending, word)}</Text>}
  </Text>
);

const styles = StyleSheet.create({
  found: { fontWeight: 'bold', color: color.primary },
  ending: { whiteSpace: 'nowrap' },
});
