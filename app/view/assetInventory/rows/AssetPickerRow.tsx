import { ValueRow } from '@app/components/form';
import { PickerField } from '@app/components/formRow';
import { color } from '@app/services/theme';
import type { Choice } from '../assets';
import type { RowProps } from './RowFrame';

interface AssetPickerRowProps<V> extends RowProps {
  data: readonly Choice<V>[];
  value?: V;
  /** In place of the chosen name. */
  showValue?: string;
  placeholder?: string;
  disable?: boolean;
  onChange: (value: V) => void;
}

/** Form row with one choice of several. */
export function AssetPickerRow<V extends string | number>(props: AssetPickerRowProps<V>) {
  const { data, value, placeholder = '请选择', disable, onChange, ...row } = props;
  const shown = props.showValue ?? data.find((choice) => choice.value === value)?.label;
  const line = (
    <ValueRow
      isRight
      hasArrow
      label={row.title}
      isRequired={row.mandatory}
      color={color.addressBookText1}
      hasLine={row.showBottomBorder}
      text={shown}
      placeholder={placeholder}
      valueStyle={{ color: shown && !disable ? color.primary : color.colorGrayText }}
    />
  );
  if (disable || !data.length) return line;
  return (
    <PickerField
      data={[...data]}
      cols={1}
      title=""
      value={value === undefined ? undefined : [value]}
      onOk={([chosen]) => onChange(chosen as V)}
    >
      {line}
    </PickerField>
  );
}
