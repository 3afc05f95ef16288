import type { ReactNode } from 'react';
import { TouchableOpacity, View } from 'react-native';

interface TapAreaProps {
  onPress: () => void;
  /** False: buttons among the children keep their own taps. */
  whole?: boolean;
  children?: ReactNode;
}

/** Makes the whole area of its children one button, whatever lies there: a field in it never brings the keyboard. */
export function TapArea({ onPress, whole = true, children }: TapAreaProps) {
  if (!whole) return <TouchableOpacity onPress={onPress}>{children}</TouchableOpacity>;
  return (
    // Not a button element, which could hold no row with a button of its own.
    <div
      role="button"
      tabIndex={0}
      onClickCapture={(event) => {
        event.stopPropagation();
        onPress();
      }}
      onKeyDown={({ key }) => key === 'Enter' && onPress()}
      style={{ display: 'flex', flexDirection: 'column' }}
    >
      <TouchableOpacity {...{ focusable: false }}>
        <View style={{ pointerEvents: 'none' }}>{children}</View>
      </TouchableOpacity>
    </div>
  );
}
