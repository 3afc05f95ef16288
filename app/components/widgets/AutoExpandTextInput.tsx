import { useState } from 'react';
import type { StyleProp, TextInputProps, TextStyle } from 'react-native';
import { AutoGrowTextInput } from '../kit/AutoGrowTextInput';

interface AutoExpandTextInputProps
  extends Pick<
    TextInputProps,
    'aria-label' | 'placeholder' | 'placeholderTextColor' | 'maxLength' | 'editable' | 'onChangeText'
  > {
  /** Without it the field keeps what is typed itself. */
  text?: string;
  leastHeight?: number;
  /** Style of the input itself, not only its padding. */
  inputPadding?: StyleProp<TextStyle>;
}

/** Field of a long form that grows with its text. */
export function AutoExpandTextInput(props: AutoExpandTextInputProps) {
  const { text, leastHeight, inputPadding, onChangeText, ...input } = props;
  const [typed, setTyped] = useState('');
  const change = (next: string) => {
    setTyped(next);
    onChangeText?.(next);
  };
  return (
    <AutoGrowTextInput
      {...input}
      value={text ?? typed}
      onChangeText={change}
      style={[{ minHeight: leastHeight }, inputPadding]}
    />
  );
}
