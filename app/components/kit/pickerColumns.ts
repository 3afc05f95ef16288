import type { WheelOption } from './Wheel';

export type PickerValue = string | number;

export interface PickerOption extends WheelOption {
  children?: readonly PickerOption[];
}

type PickerData = readonly PickerOption[] | ReadonlyArray<readonly PickerOption[]>;

/** The columns that belong to the chosen values. */
export function pickerColumns(
  data: PickerData,
  cols: number,
  cascade: boolean,
  picked: readonly PickerValue[],
): Array<readonly PickerOption[]> {
  if (!cascade) return [...(data as ReadonlyArray<readonly PickerOption[]>)];
  const columns: Array<readonly PickerOption[]> = [];
  let options: readonly PickerOption[] | undefined = data as readonly PickerOption[];
  for (let column = 0; column < cols && options?.length; column += 1) {
    columns.push(options);
    options = options.find(({ value }) => value === picked[column])?.children;
  }
  return columns;
}

/** Fills in the first row for every column without a value of its own. */
export function settlePicked(
  data: PickerData,
  cols: number,
  cascade: boolean,
  value: readonly PickerValue[] | null | undefined,
): PickerValue[] {
  const picked: PickerValue[] = [];
  for (let column = 0; ; column += 1) {
    const options = pickerColumns(data, cols, cascade, picked)[column];
    if (!options?.length) return picked;
    const wanted = value?.[column];
    picked.push((options.find((option) => option.value === wanted) ?? options[0]).value);
  }
}
