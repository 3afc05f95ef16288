/*
 * Lays out festivals as a wrapping strip of chips, nine to a line. It keeps no state:
 * `validStatus` decides how a chip looks, and a tap hands the item on as it is. A chip therefore
 * changes only when the parent passes new items.
 */
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type HolidayMaintainItem, shortName } from './festivals';

interface FestivalChipsProps {
  items: readonly HolidayMaintainItem[] | undefined;
  /** A tap means the other state. */
  onTurn: (item: HolidayMaintainItem) => void;
}

/**
 * Sets the chip width as well as the place of the dividers, so the two stay in step.
 */
const IN_A_LINE = 9;

/** The festivals of a contact's year, blue where the contact was greeted. */
export function FestivalChips({ items: given, onTurn }: FestivalChipsProps) {
  // Items without a name go first, so that the positions below count only chips that are drawn.
  // The name is also the key and the spoken label.
  const items = given?.filter(({ holiday }) => holiday);
  if (!items?.length) return null;
  return (
    <View style={styles.strip}>
      {items.map((item, at) => {
        const { holiday, validStatus } = item;
        // No divider follows the end of a line or the last chip. Of 12 items, those at 8 and 11 go
        // without.
        const isLast = at === items.length - 1 || at % IN_A_LINE === IN_A_LINE - 1;
        return (
          <TouchableOpacity
            key={holiday}
            role="button"
            aria-label={holiday}
            aria-pressed={!!validStatus}
            style={[styles.chip, validStatus && styles.done]}
            onPress={() => onTurn(item)}
          >
            <Text numberOfLines={1} style={[styles.name, validStatus && styles.doneName]}>
              {shortName(holiday)}
            </Text>
            {!isLast && <View style={styles.line} />}
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 },
  chip: {
    width: `${100 / IN_A_LINE}%`,
    minHeight: 32,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.background,
  },
  done: { backgroundColor: color.colorBgTransparentPrimary3 },
  name: { fontSize: 12, lineHeight: 18, color: color.textPrimary },
  doneName: { color: color.primary },
  line: { position: 'absolute', right: 0, top: 9, bottom: 9, width: 1, backgroundColor: color.divider },
});
