import type { MouseEvent, ReactNode } from 'react';
import { TouchableOpacity } from 'react-native';

interface TapAreaProps {
  onPress: () => void;
  /** False: buttons among the children keep their own taps. */
  whole?: boolean;
  children?: ReactNode;
}

/** Makes the whole area of its children answer to a tap, whatever lies there. */
export function TapArea({ onPress, whole = true, children }: TapAreaProps) {
  if (!whole) return <TouchableOpacity onPress={onPress}>{children}</TouchableOpacity>;
  const onClickCapture = (event: MouseEvent) => {
    event.stopPropagation();
    onPress();
  };
  return (
    <div onClickCapture={onClickCapture} style={{ display: 'flex', flexDirection: 'column' }}>
      <TouchableOpacity role="button">{children}</TouchableOpacity>
    </div>
  );
}
