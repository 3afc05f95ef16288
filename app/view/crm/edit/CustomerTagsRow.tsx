/*
 * Draws the tags of a customer as one tappable row, with chips for the chosen tags or a
 * placeholder when there are none. It keeps no state: a tap calls onclick, and a new choice
 * arrives through tabs.
 */
import { Line } from '@app/components/form';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import type { CustomerTag } from '../records';
import { TagChips } from '../TagChips';

interface CustomerTagsRowProps {
  tabs?: readonly CustomerTag[];
  /** Opens the choice. */
  onclick: () => void;
}

/** The tags of a customer as a row of its form. */
export function CustomerTagsRow({ tabs = [], onclick }: CustomerTagsRowProps) {
  // A missing list was defaulted to an empty one, so both show the placeholder.
  return (
    <TouchableOpacity role="button" onPress={onclick}>
      <Line label="标签" isRequired hasArrow>
        {tabs.length ? (
          <TagChips tags={tabs} fontSize={12} style={styles.value} />
        ) : (
          <Text style={[styles.value, styles.none]}>请选择标签</Text>
        )}
      </Line>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  value: { flex: 1, minWidth: 0 },
  none: { fontSize: 14, lineHeight: 20, color: color.colorPlaceholder },
});
