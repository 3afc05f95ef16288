/*
 * Wraps `LongText` twice for the report: once for texts that share a handler and are told apart by
 * name, and once for the title, which also reports focus and blur.
 */
import { LongText } from '@app/components/form';
import { color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet } from 'react-native';

interface TextProps<K extends string> {
  name: K;
  label: string;
  isRequired?: boolean;
  placeholder: string;
  maxLength: number;
  value: string;
  /** The same function at each drawing: a text is drawn again only when it has changed. */
  onChange: (name: K, value: string) => void;
}

const CountedText = <K extends string>({ name, onChange, ...text }: TextProps<K>) => (
  <LongText
    {...text}
    isCounted
    color={color.colorAlertButton}
    minHeight={28}
    blockStyle={styles.block}
    onChangeText={(typed) => onChange(name, typed)}
  />
);
/**
 * `memo` gives back a type without the type parameter. The cast restores `K`, so `name` and
 * `onChange` are still checked against each other.
 */
export const ReportText = memo(CountedText) as typeof CountedText;

interface TitleProps {
  value: string;
  onChange: (value: string) => void;
  /**
   * The owner takes the fixed words off the title here and puts them back in `onBlur`.
   */
  onFocus: () => void;
  onBlur: () => void;
}

export const ReportTitle = ({ onChange, ...input }: TitleProps) => (
  <LongText
    {...input}
    label="标题"
    isRequired
    color={color.colorAlertButton}
    blurOnSubmit
    placeholder="关于···的事项确认（50字）"
    maxLength={50}
    minHeight={28}
    blockStyle={styles.block}
    onChangeText={onChange}
  />
);

const styles = StyleSheet.create({ block: { marginTop: 10 } });
