import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { appStyles } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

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
export const CountedText = memo(function CountedText(props: CountedTextProps) {
  const { title, label = title, value, placeholder, maxLength = 100, blurOnSubmit, onChangeText } = props;
  const { color } = appStyles;
  return (
    <View style={[styles.area, { backgroundColor: color.container }]}>
      {title && <Text style={[styles.title, { color: color.textPrimary }]}>{title}</Text>}
      <AutoGrowTextInput
        aria-label={label}
        value={value}
        placeholder={placeholder}
        maxLength={maxLength}
        onChangeText={onChangeText}
        returnKeyType={blurOnSubmit ? 'done' : undefined}
        blurOnSubmit={blurOnSubmit}
        style={styles.input}
      />
      <Text style={[styles.count, { color: color.textSecondary }]}>{`${value.length}/${maxLength}`}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  area: { paddingHorizontal: 16, paddingVertical: 10 },
  title: { marginBottom: 8, fontSize: 14, lineHeight: 20 },
  input: { minHeight: 80, maxHeight: 150, fontSize: 14, lineHeight: 20 },
  count: { marginTop: 4, fontSize: 12, lineHeight: 18, textAlign: 'right' },
});
