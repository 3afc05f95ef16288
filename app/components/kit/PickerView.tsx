import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { type PickerOption, type PickerValue, pickerColumns, settlePicked } from './pickerColumns';
import { Wheel } from './Wheel';

export interface PickerViewProps {
  /** With `cascade` a tree whose branches are the next column, else a list of columns. */
  data: readonly PickerOption[] | ReadonlyArray<readonly PickerOption[]>;
  /** Number of columns of a tree. */
  cols?: number;
  cascade?: boolean;
  /** The chosen value of each column; what is missing or unknown stands on its first row. */
  value?: readonly PickerValue[] | null;
  onChange?: (value: PickerValue[]) => void;
  itemStyle?: StyleProp<TextStyle>;
}

/** Of a digit or Latin letter, in signs: that of the wider fonts, since each phone has its own. */
const NARROW = 0.65;

/** Room that a column needs for its longest text and beside it, in signs. */
function roomOf(options: readonly PickerOption[]) {
  const widths = options.map(({ label }) => {
    const { length } = String(label);
    return length - (1 - NARROW) * String(label).replace(/[^ -~]/g, '').length;
  });
  return 1 + Math.max(0, ...widths);
}

/** Columns of values to turn, in the page itself. */
export function PickerView({ data, cols = 3, cascade = true, value, onChange, itemStyle }: PickerViewProps) {
  const picked = settlePicked(data, cols, cascade, value);
  return (
    <View style={styles.wheels}>
      {pickerColumns(data, cols, cascade, picked).map((options, column) => (
        <Wheel
          key={column}
          label={`第${column + 1}列`}
          options={options}
          value={picked[column]}
          itemStyle={itemStyle}
          // The texts of a branch change with each turn, and the columns must not move with them.
          share={cascade ? undefined : roomOf(options)}
          onChange={(chosen) =>
            onChange?.(
              settlePicked(
                data,
                cols,
                cascade,
                picked.map((known, at) => (at === column ? chosen : known)),
              ),
            )
          }
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row', backgroundColor: color.container },
});
