import { Platform } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { BasePage } from '../base';
import { Switch } from '../kit/Switch';

interface SwitchRowProps {
  title?: string;
  /** A star behind the title. */
  isRequired?: boolean;
  checked?: boolean;
  disabled?: boolean;
  /** Gets the new flag; the switch follows only when the screen hands it back as `checked`. */
  onCallBack?: (checked: boolean) => void;
}

export class SwitchRow extends BasePage<'', SwitchRowProps> {
  render() {
    const { title, isRequired, checked = false, disabled, onCallBack } = this.props;
    const { color } = appStyles;
    return (
      <View style={[styles.row, { backgroundColor: color.container }]}>
        <Text style={[styles.title, { color: color.textPrimary }]}>
          <Text>{title}</Text>
          {isRequired && <Text style={{ color: color.colorAlertButton }}> *</Text>}
        </Text>
        <Switch
          label={title}
          value={checked}
          disabled={disabled}
          color={color.primary}
          thumbColor={Platform.OS === 'android' ? color.textPureWhite : undefined}
          onValueChange={() => onCallBack?.(!checked)}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  title: { flex: 1, marginRight: 12, fontSize: 14, lineHeight: 20 },
});
