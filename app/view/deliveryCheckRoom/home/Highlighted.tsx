import { appStyles } from '@app/services/theme';
import { type StyleProp, Text, type TextStyle } from 'react-native';

interface HighlightedProps {
  text: string;
  /** Found as it stands: it is no pattern. */
  word: string;
  style?: StyleProp<TextStyle>;
}

/** A text in which each place of the searched word stands out. */
export function Highlighted({ text, word, style }: HighlightedProps) {
  const found = { fontWeight: 'bold', color: appStyles.color.primary } as const;
  const parts = word ? text.split(word) : [text];
  return (
    <Text style={style}>
      {parts.flatMap((part, at) =>
        at
          ? [
              <Text key={at} style={found}>
                {word}
              </Text>,
              part,
            ]
          : part,
      )}
    </Text>
  );
}
