import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { appStyles } from '@app/services/theme';
import { memo } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

interface VacationTextAreaProps {
  title: string;
  value: string;
  placeholder: string;
  readOnly?: boolean;
  onchangeText?: (text: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** A reason in some words, which every leave needs. */
export const VacationTextArea = memo(function VacationTextArea(props: VacationTextAreaProps) {
  const { title, value, placeholder, readOnly, onchangeText, style } = props;
  const { color } = appStyles;
  return (
    <View style={[styles.area, { backgroundColor: color.container }, style]}>
      <Text style={{ fontSize: 15, color: color.textPrimary }}>
        {title}
        <Text style={{ color: color.colorAlertButton }}>*</Text>
      </Text>
      <AutoGrowTextInput
        aria-label={title}
        value={value}
        placeholder={placeholder}
        editable={!readOnly}
        maxLength={120}
        onChangeText={onchangeText}
        style={[styles.input, { color: readOnly ? color.textSecondary : color.textPrimary }]}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  area: { paddingHorizontal: 16, paddingVertical: 12 },
  input: { minHeight: 80, marginTop: 8, fontSize: 15, lineHeight: 22 },
});
