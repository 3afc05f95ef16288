import { StyleSheet, View } from 'react-native';

const PLACES = ['flex-start', 'center', 'flex-end'] as const;
const STROKE = 3;

/** Grid with marks where the frame can be grabbed: angles in the corners, strokes at the edges. */
export const GridEditor = () => (
  <View style={{ flex: 1 }}>
    {PLACES.map((vertical, row) => (
      <View key={vertical} style={styles.row}>
        {PLACES.map((horizontal, column) => (
          <View key={horizontal} style={[styles.cell, { justifyContent: vertical, alignItems: horizontal }]}>
            <View
              style={[
                styles.mark,
                row === 0 && { borderTopWidth: STROKE },
                row === 2 && { borderBottomWidth: STROKE },
                column === 0 && { borderLeftWidth: STROKE },
                column === 2 && { borderRightWidth: STROKE },
              ]}
            />
          </View>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row' },
  cell: { flex: 1, borderWidth: 1, borderColor: 'rgba(255,255,255,0.5)' },
  mark: { width: 30, height: 30, borderColor: '#ffffff' },
});
