/*
 * A list of 3000 rows in three repeating heights opens at row 2000. The rows before it need no
 * measuring, because each row's place is worked out from its index.
 */
import { FlatList } from '@app/components/kit/FlatList';
import { createRef } from 'react';
import { Text, View } from 'react-native';

const numbers = Array.from({ length: 3000 }, (_, at) => at);
/**
 * Must agree with getItemLayout, where a group of three rows takes 240 and its rows start at 0, 40
 * and 120. Row 2000 is the third of group 666, so its offset is 666 * 240 + 120 = 159960.
 */
const heights = [40, 80, 120];

export const days = createRef<FlatList>();

/** Rows whose places are known beforehand, opened in the middle. */
export function JumpDemo() {
  return (
    <FlatList
      ref={days}
      data={numbers}
      initialScrollIndex={2000}
      getItemLayout={(_, index) => ({
        length: heights[index % 3],
        offset: Math.floor(index / 3) * 240 + [0, 40, 120][index % 3],
      })}
      ListHeaderComponent={<View style={{ height: 100 }} />}
      renderItem={({ item }) => (
        <View testID="row" style={{ height: heights[item % 3], borderBottomWidth: 1 }}>
          <Text>{item}</Text>
        </View>
      )}
    />
  );
}
