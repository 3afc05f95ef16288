import { points, web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { CustomerTag } from './records';

interface TagChipsProps {
  tags: readonly CustomerTag[] | undefined;
  fontSize?: number;
  /** Leaves out the tags that have no room in it. */
  isOneLine?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A customer's tags, each in its own colours. */
export function TagChips({ tags, fontSize = 10, isOneLine, style }: TagChipsProps) {
  if (!tags?.length) return null;
  const line = web({ height: points(fontSize + 6), overflow: 'hidden' });
  return (
    <View style={[styles.chips, isOneLine && line, style]}>
      {tags.map(({ name, wordColor = color.textFive, backColor = color.colorBgGray }, at) => (
        <Text
          key={at}
          numberOfLines={1}
          style={[
            styles.chip,
            { fontSize, lineHeight: fontSize + 6, color: wordColor, backgroundColor: backColor },
          ]}
        >
          {name}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 5 },
  chip: { maxWidth: '100%', paddingHorizontal: 5, borderRadius: 2 },
});
