/*
 * Lists the rows of a sales breakdown as horizontal bars with their amounts written on or above
 * them. barWidths turns the values of all rows into widths for the room left on the screen, and
 * these are looked up by the position of row and value, so they must match the rows one for one. A
 * split list shows the values above the bars and explains the two colours in its header. A row can
 * be tapped only if wayTo returns a function for its name.
 */
import { web } from '@app/components/kit/web';
import { EmptyDataView } from '@app/components/lists';
import { amountText } from '@app/components/salesReport/figures';
import { color } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { BlockHeader } from './BlockHeader';
import { type Bars, barWidths } from './report';

interface BarListProps extends Bars {
  title: string;
  unit: string;
  /** Two values in a row: on the books and beside them. */
  isSplit?: boolean;
  /** Where a row leads; absent for one that has nothing below it. */
  wayTo: (name: string) => (() => void) | undefined;
}

/**
 * Looked up by the position of a value in its row, so a row may hold two values at most. A row
 * with one value uses the first colour.
 */
const bars = [
  { name: '表内', backgroundColor: '#fead58' },
  { name: '表外', backgroundColor: color.buttonWithAccessory },
];
/**
 * Used between the bars and between their values alike, so the second value starts where its bar
 * does, as long as the first one fits its own.
 */
const GAP = 8;

/** What each part of a choice has sold. */
export function BarList({ title, unit, isSplit, rows, wayTo }: BarListProps) {
  // 150 is the side padding of 32, the name's 110 and one GAP of 8. A window 375 wide leaves 225
  // for bars, and their box is 233 wide, so two bars that fill the room still fit with the gap
  // between them.
  const room = Dimensions.get('window').width - 150;
  const widths = barWidths(rows, room);
  return (
    <View style={styles.block}>
      <BlockHeader title={title} unit={unit}>
        {isSplit &&
          bars.map(({ name, backgroundColor }) => (
            <View key={name} style={styles.tag}>
              <View style={[styles.colour, { backgroundColor }]} />
              <Text style={styles.note}>{name}</Text>
            </View>
          ))}
      </BlockHeader>
      {!rows.length && <EmptyDataView style={styles.empty} />}
      {rows.map(({ name, values }, at) => {
        // Without a lead the row is disabled and has neither the button role nor the link colour.
        const lead = wayTo(name);
        return (
          <TouchableOpacity
            key={at}
            role={lead && 'button'}
            disabled={!lead}
            style={styles.row}
            onPress={lead}
          >
            <Text numberOfLines={2} style={[styles.name, lead && styles.leads]}>
              {name}
            </Text>
            <View style={[styles.bars, isSplit && styles.split, { width: room + GAP }]}>
              {widths[at].map((width, each) => (
                <View
                  key={each}
                  style={[styles.bar, { width, backgroundColor: bars[each].backgroundColor }]}
                />
              ))}
              <View style={[styles.values, isSplit && styles.above]}>
                {values.map((value, each) => (
                  <Text
                    key={each}
                    numberOfLines={1}
                    // A value may be wider than its bar: the next one moves on as far as there is room.
                    style={[
                      styles.value,
                      isSplit && { paddingLeft: 0 },
                      each < values.length - 1 && { flexBasis: widths[at][each] },
                    ]}
                  >
                    {amountText(value)}
                  </Text>
                ))}
              </View>
            </View>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

/**
 * A split row's box is 62 high: 22 above for the values, 30 for the bars and 10 below. The values
 * are laid over the box, and above releases their bottom edge so that they stay at the top instead
 * of being centred on it.
 */
const styles = StyleSheet.create({
  block: { paddingBottom: 12, backgroundColor: color.container },
  tag: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  colour: { width: 15, height: 10 },
  note: { fontSize: 12, color: color.textSecondary },
  empty: { height: 220 },
  row: { minHeight: 42, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  name: { width: 110, paddingRight: 8, fontSize: 12, lineHeight: 16, color: color.textPrimary },
  leads: { color: color.primary },
  bars: { height: 30, flexDirection: 'row', gap: GAP },
  bar: { height: 30 },
  values: { ...StyleSheet.absoluteFillObject, flexDirection: 'row', alignItems: 'center', gap: GAP },
  // Two values are often wider than their bars.
  split: { height: 62, paddingTop: 22, paddingBottom: 10 },
  above: { bottom: 'auto' },
  value: {
    paddingLeft: 6,
    fontSize: 14,
    color: color.textPrimary,
    ...web({ minWidth: 'min-content', flexShrink: 1 }),
  },
});
