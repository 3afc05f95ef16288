import { PickerView } from '@app/components/kit/PickerView';
import { useState } from 'react';
import { FilterPanel, type FilterPanelProps } from './FilterPanel';

const named = (count: number, first: number, unit: string) =>
  Array.from({ length: count }, (_, at) => ({
    label: `${first + at}${unit}`,
    value: `${first + at}${unit}`,
  }));
const columns = [named(500, 1800, '年'), named(12, 1, '月')];

interface TimeFilterPopupProps extends FilterPanelProps {
  /** Gets a year and a month, such as 2019年 and 6月. */
  callBack: (value: string[]) => void;
}

export function TimeFilterPopup({ callBack, ...panel }: TimeFilterPopupProps) {
  const [value, setValue] = useState(['2019年', '6月']);
  return (
    <FilterPanel {...panel} height={250} onConfirm={() => callBack(value)}>
      <PickerView
        cascade={false}
        data={columns}
        value={value}
        onChange={(chosen) => setValue(chosen.map(String))}
      />
    </FilterPanel>
  );
}
