import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AutoGrowTextInput } from '../../kit/AutoGrowTextInput';
import { Label, type LabelProps } from './Line';

interface LongTextProps extends LabelProps {
  label: string;
  /** A row above it says what is written here. */
  hasNoLabel?: boolean;
  value: string;
  placeholder?: string;
  maxLength?: number;
  /** How much of it there is. */
  isCounted?: boolean;
  isFixed?: boolean;
  /** The return key ends the input. */
  blurOnSubmit?: boolean;
  onChangeText?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  minHeight?: number;
  /** Of the block around it. */
  blockStyle?: StyleProp<ViewStyle>;
}

/** A text of several lines under its label. */
export function LongText(props: LongTextProps) {
  const {
    label,
    hasNoLabel,
    value,
    maxLength,
    isCounted,
    isFixed,
    blurOnSubmit,
    blockStyle,
    minHeight = 80,
  } = props;
  return (
    <View style={[styles.block, blockStyle]}>
      {!hasNoLabel && (
        <Label label={label} isRequired={props.isRequired} color={props.color} isRight style={styles.label} />
      )}
      <AutoGrowTextInput
        aria-label={label}
        value={value}
        placeholder={props.placeholder}
        maxLength={maxLength}
        editable={!isFixed}
        returnKeyType={blurOnSubmit ? 'done' : undefined}
        blurOnSubmit={blurOnSubmit}
        onChangeText={props.onChangeText}
        onFocus={props.onFocus}
        onBlur={props.onBlur}
        style={[styles.input, { minHeight }, isFixed && styles.fixed]}
      />
      {isCounted && (
        <Text style={styles.count}>{maxLength ? `${value.length}/${maxLength}` : value.length}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: 16, paddingVertical: 12, backgroundColor: color.container },
  label: { marginBottom: 8 },
  input: { fontSize: 14, lineHeight: 20 },
  fixed: { color: color.textSecondary },
  count: { marginTop: 4, fontSize: 12, lineHeight: 18, textAlign: 'right', color: color.textSecondary },
});
