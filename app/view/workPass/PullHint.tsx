import { color } from '@app/services/theme';
import { Component } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { type PullZone, pullHints, zoneAt } from './pullRules';

/** Says what letting go of the page would do. */
export class PullHint extends Component<{ style?: StyleProp<ViewStyle> }, { zone: PullZone }> {
  state = { zone: 'back' as PullZone };

  follow(offset: number) {
    const zone = zoneAt(-offset);
    if (zone !== this.state.zone) this.setState({ zone });
  }

  render() {
    return (
      <View style={[styles.hint, this.props.style]}>
        <Text style={styles.note}>{pullHints[this.state.zone]}</Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  hint: { height: 40, alignItems: 'center', justifyContent: 'center', backgroundColor: color.background },
  note: { fontSize: 13, color: color.textSecondary },
});
