/*
 * A page of pickers: a cascading one for areas, a date picker in four modes, and a wheel view that
 * sits in the page. The two popup pickers share one state that says which is open, and they hand
 * over a value only on confirmation; dismissing just closes them. The wheel view has no such step
 * and stores each change at once. Every value is printed as text beside the controls.
 */
import { DatePicker } from '@app/components/kit/DatePicker';
import type { DateMode } from '@app/components/kit/dateColumns';
import { Picker } from '@app/components/kit/Picker';
import { PickerView } from '@app/components/kit/PickerView';
import { useState } from 'react';
import { Text } from 'react-native';
import { DemoButton, DemoPage } from './parts';

/**
 * The branches differ in depth: 华东 has a third level under its cities, while 华南 ends at 深圳. A
 * value is the path from the top, so the picker must cope with two or three parts.
 */
const areas = [
  {
    label: '华东区域公司',
    value: 'east',
    children: [
      { label: '上海', value: 'sh', children: [{ label: '云锦路一期', value: 'yjl' }] },
      { label: '南京', value: 'nj', children: [{ label: '河西二期', value: 'hx' }] },
    ],
  },
  { label: '华南区域公司', value: 'south', children: [{ label: '深圳', value: 'sz' }] },
];

/**
 * Two independent columns, hence cascade={false}: the seasons do not depend on the year.
 */
const seasons = [
  ['2025', '2026'].map((year) => ({ label: year, value: year })),
  ['春', '夏', '秋', '冬'].map((season) => ({ label: season, value: season })),
];

export function PickersDemo() {
  // null means closed, 'areas' opens the area picker, and any other value is the mode of the date
  // picker. Both pickers can therefore never be open together.
  const [open, setOpen] = useState<DateMode | 'areas' | null>(null);
  // 31 January 2026, 09:47: a day that February lacks and a minute off the step of 30. The first
  // 21 characters of its string, Sat Jan 31 2026 09:47, leave out the seconds and the time zone.
  const [date, setDate] = useState(new Date(2026, 0, 31, 9, 47));
  // Stops at 南京 although that city has a level below it, so the starting value is shorter than the
  // full path.
  const [area, setArea] = useState<Array<string | number>>(['east', 'nj']);
  const [season, setSeason] = useState<Array<string | number>>(['2026', '夏']);
  const close = () => setOpen(null);
  return (
    <DemoPage title="选择器">
      <Text testID="date">{date.toString().slice(0, 21)}</Text>
      <Text testID="area">{area.join(' ')}</Text>
      <DemoButton text="选择项目" onPress={() => setOpen('areas')} />
      {(['date', 'datetime', 'time', 'month'] as const).map((mode) => (
        <DemoButton key={mode} text={mode} onPress={() => setOpen(mode)} />
      ))}
      <PickerView data={seasons} cascade={false} value={season} onChange={setSeason} />
      <Text testID="season">{season.join(' ')}</Text>
      <Picker
        visible={open === 'areas'}
        title="所属项目"
        data={areas}
        value={area}
        onDismiss={close}
        onOk={(value) => {
          setArea(value);
          close();
        }}
      />
      <DatePicker
        visible={open !== null && open !== 'areas'}
        mode={open === 'areas' ? 'date' : (open ?? undefined)}
        title="选择时间"
        value={date}
        minuteStep={30}
        minDate={new Date(2025, 1, 1)}
        maxDate={new Date(2027, 11, 31, 18, 10)}
        onDismiss={close}
        onOk={(chosen) => {
          setDate(chosen);
          close();
        }}
      />
    </DemoPage>
  );
}
