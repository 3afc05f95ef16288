/*
 * Lays out a required field of at most 120 characters through LongText: the title, read-only flag,
 * handler and style are renamed for it, the rest passes through unchanged, and memo skips renders
 * only while callers keep their props identical.
 */
import { LongText } from '@app/components/form';
import { color } from '@app/services/theme';
import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

interface VacationTextAreaProps {
  title: string;
  value: string;
  placeholder: string;
  readOnly?: boolean;
  onchangeText?: (text: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** A reason in some words, which every leave needs. */
export const VacationTextArea = memo(function VacationTextArea({
  title,
  readOnly,
  onchangeText,
  style,
  ...text
}: VacationTextAreaProps) {
  return (
    <LongText
      {...text}
      isRequired
      label={title}
      color={color.colorAlertButton}
      maxLength={120}
      isFixed={readOnly}
      onChangeText={onchangeText}
      blockStyle={style}
    />
  );
});
