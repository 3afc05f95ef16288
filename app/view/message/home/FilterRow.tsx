import { byMode, ColorData, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** In the order that the list of conversations counts them. */
const filters = ['全部', '未读', '群聊', '服务号'];

export const filterRowHeight = 76;

interface FilterRowProps {
  chosen?: number;
  onChoose: (index: number) => void;
}

export function FilterRow({ chosen, onChoose }: FilterRowProps) {
  return (
    <View style={styles.row}>
      {filters.map((label, index) => {
        const isChosen = index === chosen;
        return (
          <TouchableOpacity
            key={label}
            role="button"
            aria-pressed={isChosen}
            style={[styles.button, isChosen && styles.chosen]}
            onPress={() => onChoose(index)}
          >
            <Text style={{ fontSize: 16, color: isChosen ? '#1897F2' : color.textPrimary }}>{label}</Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: filterRowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    backgroundColor: color.container,
  },
  button: {
    width: 75,
    height: 36,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    // The light ground would swallow the white text of the night.
    backgroundColor: byMode('#F7F9FACC', ColorData.NIGHTDATA.colorMoreTableBackground),
  },
  chosen: { backgroundColor: '#D7EDFC' },
});
