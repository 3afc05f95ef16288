import { type Ref, type SyntheticEvent, useRef, useState } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

interface SearchInputProps extends TextInputProps {
  onChangeText: (text: string) => void;
  ref?: Ref<TextInput>;
}

/** Keyboards of Android phones show half-typed pinyin themselves, and count whole words as unfinished. */
const showsPinyin = !/Android/.test(navigator.userAgent);

/** Input line whose text may be searched for while one types: half-typed pinyin is not told before it is a word. */
export function SearchInput({ value, onChangeText, ...props }: SearchInputProps) {
  const isComposing = useRef(false);
  const [unfinished, setUnfinished] = useState<string>();
  const end = ({ target }: SyntheticEvent) => {
    if (!isComposing.current) return;
    isComposing.current = false;
    setUnfinished(undefined);
    onChangeText((target as HTMLInputElement).value);
  };
  return (
    <div
      style={{ display: 'contents' }}
      onCompositionStart={() => {
        isComposing.current = showsPinyin;
      }}
      onCompositionEnd={end}
    >
      <TextInput
        {...props}
        value={unfinished ?? value}
        onChangeText={(text) => (isComposing.current ? setUnfinished(text) : onChangeText(text))}
      />
    </div>
  );
}
