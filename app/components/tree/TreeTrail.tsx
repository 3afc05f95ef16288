import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { TreeWalk } from './tree';

interface TreeTrailProps {
  walk: TreeWalk<any>;
  onTurn: (at: number) => void;
}

/** The way through a tree. A name leads back to the level that it was chosen on. */
export function TreeTrail({ walk: { path, at }, onTurn }: TreeTrailProps) {
  const names = [...path.map(({ name }) => `${name}/`), '请选择'];
  return (
    <View style={styles.trail}>
      {names.map((name, place) => (
        <Text
          key={place}
          role="link"
          aria-current={place === at}
          onPress={() => onTurn(place)}
          style={[styles.name, { color: place === at ? color.primary : color.textSecondary }]}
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
  name: { paddingHorizontal: 4, fontSize: 14, lineHeight: 36 },
});
