import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { TreeWalk } from './tree';

interface TreeTrailProps {
  walk: TreeWalk<any>;
  onTurn: (at: number) => void;
}

/** The way through a tree. A name leads back to the level that it was chosen on. */
export function TreeTrail({ walk: { path, at }, onTurn }: TreeTrailProps) {
  const { primary, textSecondary, container } = appStyles.color;
  const names = [...path.map(({ name }) => `${name}/`), '请选择'];
  return (
    <View style={[styles.trail, { backgroundColor: container }]}>
      {names.map((name, place) => (
        <Text
          key={place}
          role="link"
          aria-current={place === at}
          onPress={() => onTurn(place)}
          style={[styles.name, { color: place === at ? primary : textSecondary }]}
        >
          {name}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  trail: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 12, paddingVertical: 4 },
  name: { paddingHorizontal: 4, fontSize: 14, lineHeight: 36 },
});
