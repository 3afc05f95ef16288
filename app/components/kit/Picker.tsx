import { type ReactNode, useState } from 'react';
import { PickerSheet } from './PickerSheet';
import { PickerView, type PickerViewProps } from './PickerView';
import { type PickerValue, settlePicked } from './pickerColumns';

export interface PickerProps extends PickerViewProps {
  visible: boolean;
  title?: ReactNode;
  okText?: string;
  /** The confirmed values; `onChange` gets them, too. */
  onOk?: (value: PickerValue[]) => void;
  /** Closed without a choice. */
  onDismiss?: () => void;
  /** Each turn of a wheel, before the confirmation. */
  onPickerChange?: (value: PickerValue[]) => void;
}

/** Modal picker over columns of values. Its owner closes it in `onOk` and `onDismiss`. */
export function Picker(props: PickerProps) {
  const { visible, title, okText, onOk, onDismiss, onChange, onPickerChange, ...view } = props;
  const { data, cols = 3, cascade = true, value } = view;
  const [turned, setTurned] = useState<PickerValue[]>();
  const [wasVisible, setWasVisible] = useState(false);
  // Each opening starts from the owner's value.
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setTurned(undefined);
  }
  const current = turned ?? value;
  return (
    <PickerSheet
      visible={visible}
      title={title}
      okText={okText}
      onDismiss={() => onDismiss?.()}
      onOk={() => {
        const chosen = settlePicked(data, cols, cascade, current);
        // There was nothing to choose from.
        if (!chosen.length) return onDismiss?.();
        onChange?.(chosen);
        onOk?.(chosen);
      }}
    >
      <PickerView
        {...view}
        value={current}
        onChange={(chosen) => {
          setTurned(chosen);
          onPickerChange?.(chosen);
        }}
      />
    </PickerSheet>
  );
}
