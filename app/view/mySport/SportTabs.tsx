import { lessMotion } from '@app/components/kit/lessMotion';
import { points, web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface SportTabsProps {
  titles: readonly string[];
  current: number;
  /** Width of the line under the chosen one; as wide as its text unless stated. */
  lineWidth?: number;
  /** Only the line tells which one is chosen. */
  isPlain?: boolean;
  onPress: (at: number) => void;
}

/** Two views of the same thing, side by side. */
export const SportTabs = ({ titles, current, lineWidth = 96, isPlain, onPress }: SportTabsProps) => (
  <View role="tablist" style={styles.tabs}>
    {titles.map((title, at) => (
      <TouchableOpacity
        key={title}
        role="tab"
        aria-selected={at === current}
        style={styles.tab}
        onPress={() => onPress(at)}
      >
        <Text style={[styles.title, isPlain ? styles.blue : at === current && styles.chosen]}>{title}</Text>
      </TouchableOpacity>
    ))}
    <View
      pointerEvents="none"
      style={[
        styles.place,
        web({ width: `${100 / titles.length}%`, transform: `translateX(${current * 100}%)` }),
        !lessMotion() && styles.moving,
      ]}
    >
      <View style={[styles.line, web({ width: points(lineWidth) })]} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', height: 44, backgroundColor: color.container },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  blue: { color: color.primary },
  chosen: { fontWeight: '600', color: color.primary },
  place: { position: 'absolute', left: 0, bottom: 0, alignItems: 'center' },
  moving: web({ transitionProperty: 'transform', transitionDuration: '200ms' }),
  line: { height: 2, borderRadius: 1, backgroundColor: color.primary },
});
