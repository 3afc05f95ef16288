import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, TouchableOpacity, View } from 'react-native';

/** Item of a list card. */
export function CardRow({ onPress, children }: { onPress: () => void; children: ReactNode }) {
  return (
    <TouchableOpacity role="button" style={rowStyles.row} onPress={onPress}>
      {children}
    </TouchableOpacity>
  );
}

interface LineProps {
  children?: ReactNode;
  /** At the right end. */
  end?: ReactNode;
  main?: boolean;
  style?: StyleProp<TextStyle>;
}

/** One line of an item: the first one says what it is, the others more about it. */
export function Line({ children, end, main, style }: LineProps) {
  return (
    <View style={rowStyles.line}>
      <Text
        numberOfLines={1}
        style={[
          main ? rowStyles.main : rowStyles.more,
          { color: main ? color.textPrimary : color.textLevel },
          style,
        ]}
      >
        {children}
      </Text>
      {end}
    </View>
  );
}

/** Holds the place of rows that are on their way. */
export function WaitingRows({ rows = 2, height = 44 }: { rows?: number; height?: number }) {
  return (
    <View accessibilityLabel="加载中">
      {Array.from({ length: rows }, (_, at) => (
        <View key={at} style={[rowStyles.waiting, { height }]}>
          <View style={[rowStyles.bar, rowStyles.ground, { width: at % 2 ? '45%' : '70%' }]} />
        </View>
      ))}
    </View>
  );
}

export const rowStyles = StyleSheet.create({
  row: { paddingVertical: 10 },
  line: { minHeight: 22, flexDirection: 'row', alignItems: 'center' },
  main: { flex: 1, fontSize: 14, lineHeight: 22 },
  more: { flex: 1, fontSize: 12, lineHeight: 20 },
  end: { marginLeft: 12, fontSize: 12 },
  waiting: { justifyContent: 'center' },
  bar: { height: 12, borderRadius: 6 },
  ground: { backgroundColor: color.background },
});
