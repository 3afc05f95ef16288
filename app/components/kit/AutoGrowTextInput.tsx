import { color } from '@app/services/theme';
import type { Ref } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { web } from './web';
import './autoGrowTextInput.css';

interface AutoGrowTextInputProps extends TextInputProps {
  value: string;
  ref?: Ref<TextInput>;
}

/** What the text and its field share; the rest of a style belongs to the frame around them. */
const OF_TEXT = /^(color|font|line|letter|text|padding)/;

/**
 * Input of several lines that is as high as its text, within the `minHeight` and `maxHeight` of its style. A field
 * sized by its own `onContentSizeChange` would only ever grow.
 */
export function AutoGrowTextInput({ style, ref, ...input }: AutoGrowTextInputProps) {
  const given = Object.entries(StyleSheet.flatten(style) ?? {});
  const text = Object.fromEntries(given.filter(([name]) => OF_TEXT.test(name)));
  const frame = Object.fromEntries(given.filter(([name]) => !OF_TEXT.test(name)));
  const { value, placeholder } = input;
  return (
    <View style={[styles.frame, frame]}>
      <Text
        {...{ dataSet: { typed: value || placeholder || '' } }}
        style={[styles.text, text, styles.measure]}
      />
      <TextInput
        ref={ref}
        placeholderTextColor={color.colorPlaceholder}
        // With a handler, a return key that ends the input (`blurOnSubmit`) leaves no line break behind.
        onSubmitEditing={() => {}}
        {...input}
        multiline
        style={[styles.text, styles.plain, text, styles.input]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  text: { padding: 0, fontSize: 14, lineHeight: 20, ...web({ overflowWrap: 'anywhere' }) },
  measure: { opacity: 0 },
  input: {
    ...StyleSheet.absoluteFillObject,
    width: '100%',
    height: '100%',
    ...web({ scrollbarWidth: 'none' }),
  },
  plain: { color: color.textPrimary },
});
