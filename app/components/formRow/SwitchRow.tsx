/*
 * Draws a form row with a title and a switch, and keeps no state of its own. The position comes in
 * as `checked`, a tap sends the opposite flag out through `onCallBack`, and the row shows the
 * change at the next render that brings a new `checked`.
 */
import { Platform } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import { BasePage } from '../base';
import { Line } from '../form/rows/Line';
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
    // Without `checked` the row counts as off, so each tap reports true: the flag sent is the
    // negated prop, not the switch's own value.
    const { title, isRequired, checked = false, disabled, onCallBack } = this.props;
    return (
      <View style={styles.row}>
        <Line label={title} isRequired={isRequired} color={color.colorAlertButton} isRight>
          <View style={styles.room} />
          <Switch
            label={title}
            value={checked}
            disabled={disabled}
            thumbColor={Platform.OS === 'android' ? color.textPureWhite : undefined}
            onValueChange={() => onCallBack?.(!checked)}
          />
        </Line>
      </View>
    );
  }
}

const styles = StyleSheet.create({ row: { backgroundColor: color.container }, room: { flex: 1 } });
