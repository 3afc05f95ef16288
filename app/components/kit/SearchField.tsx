/*
 * Lays out one row of icon, text input and clear button. The text belongs to the owner: typing and
 * clearing both go out through `onChangeText`, and the new `value` that comes back decides whether
 * the clear button is there. What is typed passes through `SearchInput`, which holds back
 * unfinished compositions.
 */
import { color } from '@app/services/theme';
import type { Ref } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextInputProps,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { SearchInput } from './SearchInput';
import { keepsFocus } from './web';

/**
 * `style` is for the frame around the row, not for the input. `value` and `onChangeText` are
 * required here because the clear button depends on both.
 */
interface SearchFieldProps extends Omit<TextInputProps, 'style' | 'value' | 'onChangeText'> {
  value: string;
  onChangeText: (text: string) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<TextInput>;
}

/** Rounded input line with a magnifying glass and a clear button. */
export function SearchField({
  value,
  onChangeText,
  placeholder = '搜索',
  style,
  ref,
  ...input
}: SearchFieldProps) {
  const line = {
    fill: 'none',
    stroke: color.textSecondary,
    strokeWidth: 1.6,
    strokeLinecap: 'round',
  } as const;
  // The remaining props are spread first, so the colour of the placeholder, the return key and the
  // input's style set here win over a caller's. While a first word is still being composed,
  // `value` stays empty and the clear button stays away.
  return (
    <View style={[styles.field, style]}>
      <svg width="16" height="16" viewBox="0 0 16 16" {...line} style={{ flexShrink: 0 }}>
        <circle cx="7" cy="7" r="5" />
        <path d="m10.8 10.8 3.4 3.4" />
      </svg>
      <SearchInput
        ref={ref}
        {...input}
        value={value}
        onChangeText={onChangeText}
        placeholder={placeholder}
        placeholderTextColor={color.textSecondary}
        returnKeyType="search"
        style={styles.input}
      />
      {value ? (
        <TouchableOpacity
          accessibilityLabel="清除"
          {...keepsFocus}
          hitSlop={10}
          onPress={() => onChangeText('')}
        >
          <svg width="16" height="16" viewBox="0 0 16 16">
            <circle cx="8" cy="8" r="8" fill={color.textSecondary} opacity="0.7" />
            <path d="m5.5 5.5 5 5m0-5-5 5" stroke={color.container} strokeWidth="1.4" strokeLinecap="round" />
          </svg>
        </TouchableOpacity>
      ) : null}
    </View>
  );
}

/**
 * `minWidth: 0` lets the input shrink below its natural width, which keeps the clear button inside
 * a narrow row.
 */
const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 34,
    borderRadius: 17,
    paddingHorizontal: 12,
    backgroundColor: color.addressBookSearchBg,
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    marginHorizontal: 8,
    fontSize: 14,
    color: color.textPrimary,
  },
});
