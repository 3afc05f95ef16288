import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, View } from 'react-native';
import type { TreeWalk } from './tree';

interface TreeTrailProps {
  walk: TreeWalk<any>;
  /** Begins with a dot for the top, and a name leads to what lies below it. */
  hasTop?: boolean;
  onTurn: (at: number) => void;
}

/** The way through a tree. A name leads back to the level that it was chosen on. */
export function TreeTrail({ walk: { path, at }, hasTop = false, onTurn }: TreeTrailProps) {
  const names = [...(hasTop ? ['./'] : []), ...path.map(({ name }) => words`${name}/`), '请选择'];
  const current = hasTop ? names.length - 1 : at;
  return (
    <View style={styles.trail}>
      {names.map((name, place) => (
        <Text
          key={place}
          role="link"
          aria-current={place === current}
          onPress={() => onTurn(Math.min(place, path.length))}
          // With a top all but the end can be pressed, without one the level on screen stands out.
          style={[styles.name, (place === current) !== hasTop && styles.strong]}
        >
          {name}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  trail: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingHorizontal: 12,
    paddingVertical: 4,
    backgroundColor: color.container,
  },
  name: { paddingHorizontal: 4, fontSize: 14, lineHeight: 36, color: color.textSecondary },
  strong: { color: color.primary },
});
