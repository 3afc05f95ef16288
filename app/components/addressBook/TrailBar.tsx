import { color } from '@app/services/theme';
import { useRef } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';

interface TrailBarProps {
  /** From the top down to where the user is. */
  names: readonly string[];
  onPress: (at: number) => void;
  /** The last one leads somewhere, too. */
  isLastOpen?: boolean;
}

/** The way down to a level of the organisation, and back up. Its end stays in view. */
export function TrailBar({ names, onPress, isLastOpen }: TrailBarProps) {
  const scroller = useRef<ScrollView>(null);
  return (
    <ScrollView
      ref={scroller}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.names}
      onContentSizeChange={() => scroller.current?.scrollToEnd({ animated: true })}
    >
      {names.map((name, at) => {
        const isOpen = isLastOpen || at < names.length - 1;
        return (
          <Text
            key={at}
            role={isOpen ? 'link' : undefined}
            onPress={isOpen ? () => onPress(at) : undefined}
            style={[styles.name, { color: isOpen ? color.primary : color.textSecondary }]}
          >
            {`${name}/`}
          </Text>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0, height: 40, backgroundColor: color.container },
  names: { alignItems: 'center', paddingHorizontal: 16 },
  name: { fontSize: 14, lineHeight: 40 },
});
