import { PickerView } from '@app/components/kit/PickerView';
import { color } from '@app/services/theme';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FilterButtons } from './FilterButtons';

const FIRST_YEAR = 1800;
const YEARS = 500;

const written = (count: number, first: number, unit: string) =>
  Array.from({ length: count }, (_, at) => {
    const label = `${first + at}${unit}`;
    return { label, value: label };
  });
const columns = [written(YEARS, FIRST_YEAR, '年'), written(12, 1, '月')];

const thisMonth = () => {
  const now = new Date();
  return [`${now.getFullYear()}年`, `${now.getMonth() + 1}月`];
};

interface MonthFilterPopupProps {
  /** Such as 2024年 and 5月; empty: the current month. */
  defaultValue: readonly string[];
  callBack: (value: string[]) => void;
  closeCallBack: () => void;
}

/** A year and a month, under the filter bar. */
export function MonthFilterPopup({ defaultValue, callBack, closeCallBack }: MonthFilterPopupProps) {
  const [value, setValue] = useState(() => (defaultValue.length ? [...defaultValue] : thisMonth()));
  return (
    <View style={styles.layer}>
      <View style={styles.band}>
        <View style={styles.wheels}>
          <PickerView
            data={columns}
            cascade={false}
            value={value}
            onChange={(chosen) => setValue(chosen.map(String))}
          />
        </View>
      </View>
      <FilterButtons onReset={closeCallBack} onConfirm={() => callBack(value)} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFillObject, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  band: { height: 200, justifyContent: 'center', backgroundColor: color.container },
  // Five of their rows.
  wheels: { height: 180, justifyContent: 'center', overflow: 'hidden' },
});
