import { ValueRow } from '@app/components/form';
import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface VacationSelectRowProps {
  title: string;
  /** A red star behind the title. */
  mandatory?: boolean;
  value?: string;
  readOnly?: boolean;
  /** Absent: it lies in a button. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A title, and the value that a tap changes. */
export const VacationSelectRow = (props: VacationSelectRowProps) => (
  <View style={props.style}>
    <ValueRow
      isRight
      isShort
      hasArrow
      label={props.title}
      isRequired={props.mandatory}
      color={color.colorAlertButton}
      text={props.value}
      placeholder="请选择"
      valueStyle={props.readOnly ? styles.value : undefined}
      onPress={props.onPress}
    />
  </View>
);

const styles = StyleSheet.create({
  value: { color: color.textSecondary },
});
