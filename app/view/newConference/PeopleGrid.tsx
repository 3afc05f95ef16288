/*
 * Lays out names as equal cells that wrap into rows, sized from the window's width.
 */
import { color } from '@app/services/theme';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

interface PeopleGridProps {
  people: readonly { title: string; isMe?: boolean }[];
}

const GAP = 16;

/** Names, four to a row; the user's own stands out. */
export function PeopleGrid({ people }: PeopleGridProps) {
  // Of the five gaps the grid draws the three between cells; the outer two are left for the
  // margins around it. At 375 wide a cell is (375 - 80) / 4 = 73.75, and a row takes 343.
  const width = (useWindowDimensions().width - 5 * GAP) / 4;
  return (
    <View style={styles.grid}>
      {people.map(({ title, isMe }, at) => (
        <View
          key={at}
          style={[
            styles.cell,
            { width, backgroundColor: isMe ? color.colorBgTransparentPrimary3 : color.background },
          ]}
        >
          <Text numberOfLines={1} style={{ fontSize: 14, color: isMe ? color.primary : color.textPrimary }}>
            {title}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: GAP, rowGap: 12 },
  cell: { height: 40, paddingHorizontal: 4, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
});
