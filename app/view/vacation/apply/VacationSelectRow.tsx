import { ValueRow } from '@app/components/form';
import { appStyles } from '@app/services/theme';
import { type StyleProp, View, type ViewStyle } from 'react-native';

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
      color={appStyles.color.colorAlertButton}
      text={props.value}
      placeholder="请选择"
      valueStyle={props.readOnly ? { color: appStyles.color.textSecondary } : undefined}
      onPress={props.onPress}
    />
  </View>
);
