import { appStyles } from '@app/services/theme';
import { type ReactNode, useState } from 'react';
import { Picker, type PickerProps } from '../kit/Picker';
import { TapArea } from './TapArea';

interface PickerFieldProps extends Omit<PickerProps, 'visible'> {
  /** The children are the touch target themselves. */
  notOverLay?: boolean;
  /** Size of the picker's texts. */
  fontSize?: number;
  /** The field; it draws the value itself. */
  children?: ReactNode;
  onOpen?: () => void;
  /** With a choice or without one. */
  onClose?: () => void;
}

/** Field that opens a picker over columns of values. */
export function PickerField({
  notOverLay,
  fontSize,
  children,
  onOk,
  onDismiss,
  onOpen,
  onClose,
  ...picker
}: PickerFieldProps) {
  const [visible, setVisible] = useState(false);
  const close = () => {
    setVisible(false);
    onClose?.();
  };
  return (
    <>
      <TapArea
        whole={!notOverLay}
        onPress={() => {
          setVisible(true);
          onOpen?.();
        }}
      >
        {children}
      </TapArea>
      <Picker
        {...picker}
        visible={visible}
        itemStyle={[
          { fontWeight: 'normal', fontSize: fontSize ?? appStyles.fontSize.specialBig },
          picker.itemStyle,
        ]}
        onOk={(value) => {
          close();
          onOk?.(value);
        }}
        onDismiss={() => {
          close();
          onDismiss?.();
        }}
      />
    </>
  );
}
