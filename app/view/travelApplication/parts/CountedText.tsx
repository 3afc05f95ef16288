import { LongText } from '@app/components/form';
import { memo } from 'react';

interface CountedTextProps {
  /** Absent where a row above it says what is written here. */
  title?: string;
  label?: string;
  value: string;
  placeholder: string;
  maxLength?: number;
  /** The return key ends the input. */
  blurOnSubmit?: boolean;
  onChangeText: (text: string) => void;
}

/** A reason in some words, with how many they are. */
export const CountedText = memo(function CountedText({
  title,
  label = title,
  maxLength = 100,
  ...text
}: CountedTextProps) {
  return <LongText {...text} isCounted label={label ?? ''} hasNoLabel={!title} maxLength={maxLength} />;
});
