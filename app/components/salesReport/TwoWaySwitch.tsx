import { StyleSheet } from 'react-native';
import { SegmentedControl } from '../kit/SegmentedControl';

interface TwoWaySwitchProps {
  values: readonly [string, string];
  /** 0 or 1. */
  chosen: number;
  onChange: (chosen: number) => void;
}

/** One of two, small enough to lie over a chart. */
export const TwoWaySwitch = ({ values, chosen, onChange }: TwoWaySwitchProps) => (
  <SegmentedControl
    values={values}
    selectedIndex={chosen}
    fontSize={11}
    style={styles.switch}
    onChange={(at) => at !== chosen && onChange(at)}
  />
);

const styles = StyleSheet.create({ switch: { width: 110, height: 24 } });
