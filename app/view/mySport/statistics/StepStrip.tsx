/*
 * Draws a strip of step bars that scrolls sideways under a fixed pointer and keeps three things in
 * line: the scroll offset, the selected index and the caller's details. A tap selects its column
 * at once, but the strip moves and onSettle is called only after a pause, so several quick taps
 * settle once. A scroll that comes to rest selects and settles together. Both ways end in the same
 * settling step, and the selection itself is held by the caller.
 */
import { LinearGradient } from '@app/components/kit/LinearGradient';
import { PullScrollView, type ScrollEvent } from '@app/components/kit/PullScrollView';
import { web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { memo, useEffect, useLayoutEffect, useRef } from 'react';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { warm } from '../OwnCard';
import { barHeight, HIGHEST, type StepColumn } from './series';

/** After so long without another tap the column is meant. */
const MEANT = 700;

interface StepStripProps {
  /**
   * Oldest first: the last column is the newest, and new columns scroll the strip to that end.
   */
  columns: readonly StepColumn[];
  /** How many the screen is wide. */
  inSight: number;
  /**
   * Replaces the label of the last column.
   */
  newest: string;
  selected: number;
  /**
   * Called at once on a tap, and again with the resting column when a scroll ends.
   */
  onSelect: (at: number) => void;
  /** What is selected stays so: its details can be asked for. */
  onSettle: (at: number) => void;
}

/** Steps as bars to scroll through; the one in the middle is selected. */
export function StepStrip({ columns, inSight, newest, selected, onSelect, onSettle }: StepStripProps) {
  const scroller = useRef<PullScrollView>(null);
  const tapped = useRef<ReturnType<typeof setTimeout>>(undefined);
  // With a screen of 375 and 5 columns in sight, a column is 75 wide.
  const screen = Dimensions.get('window').width;
  const width = screen / inSight;
  // The 1 keeps barHeight from dividing by zero when every count is 0, and gives an empty list a
  // finite maximum.
  const most = Math.max(1, ...columns.map(({ count }) => count));
  // The gap before the first column puts the middle of column 0 at half the screen, so an offset
  // of at * width centres column at: 3 * 75 = 225 for the fourth.
  const put = (at: number) => scroller.current?.scrollTo({ x: at * width, animated: false });

  // biome-ignore lint/correctness/useExhaustiveDependencies: new columns begin with the newest one
  useLayoutEffect(() => scroller.current?.scrollToEnd({ animated: false }), [columns]);
  // A tap still waiting must not settle after the strip is gone.
  useEffect(() => () => clearTimeout(tapped.current), []);

  const settle = (at: number) => {
    put(at);
    onSettle(at);
  };
  // Renewed on each render, so that a timer started earlier still calls the current callbacks and
  // uses the current width.
  const latest = useRef({ onSelect, settle });
  latest.current = { onSelect, settle };
  // Kept from the first render: a new function each time would make every memoized Column render
  // again. It therefore reaches the props only through latest.
  const tap = useRef((at: number) => {
    latest.current.onSelect(at);
    clearTimeout(tapped.current);
    tapped.current = setTimeout(() => latest.current.settle(at), MEANT);
  }).current;
  const rest = ({ nativeEvent }: ScrollEvent) => {
    // Rounds to the nearest column: an offset of 190 at width 75 gives 2.53, so index 3. The
    // bounds catch an offset beyond either end.
    const at = Math.min(columns.length - 1, Math.max(0, Math.round(nativeEvent.contentOffset.x / width)));
    onSelect(at);
    settle(at);
  };
  // Half of what one column leaves of the screen, (375 - 75) / 2 = 150, lets the first and last
  // column reach the middle.
  const gap = <View style={{ width: (screen - width) / 2 }} />;
  return (
    <View>
      <PullScrollView
        ref={scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={[styles.strip, matchMedia('(pointer: coarse)').matches && styles.snapping]}
        onScrollBeginDrag={() => clearTimeout(tapped.current)}
        onMomentumScrollEnd={rest}
      >
        {gap}
        {columns.map((column, at) => (
          <Column
            key={column.key}
            column={column}
            at={at}
            label={at === columns.length - 1 ? newest : column.label}
            width={width}
            height={barHeight(column.count, most)}
            isSelected={at === selected}
            onPress={tap}
          />
        ))}
        {gap}
      </PullScrollView>
      <View style={styles.pointer} />
    </View>
  );
}

interface ColumnProps {
  column: StepColumn;
  at: number;
  label: string;
  width: number;
  /**
   * 0 draws a hairline of the full bar height in place of a bar.
   */
  height: number;
  isSelected: boolean;
  onPress: (at: number) => void;
}

const Column = memo(function Column({ column, at, label, width, height, isSelected, onPress }: ColumnProps) {
  return (
    <TouchableOpacity
      role="button"
      aria-label={`${label} ${column.count}步`}
      aria-pressed={isSelected}
      activeOpacity={1}
      style={[styles.column, { width }]}
      onPress={() => onPress(at)}
    >
      <Text numberOfLines={1} style={[styles.label, isSelected && styles.selected]}>
        {label}
      </Text>
      {height ? (
        <LinearGradient
          colors={warm}
          style={[styles.bar, { width: width / 2, height }, isSelected && styles.full]}
        />
      ) : (
        <View style={styles.none} />
      )}
    </TouchableOpacity>
  );
});

/**
 * The tallest bar is 280 of the 300, which leaves 20 at the top for the label's line of 18.
 */
const styles = StyleSheet.create({
  strip: { height: 300, flexGrow: 0, marginTop: 8 },
  // A finger's throw ends at a column; the mouse would be held by it.
  snapping: web({ scrollSnapType: 'x mandatory' }),
  column: {
    height: 300,
    alignItems: 'center',
    justifyContent: 'flex-end',
    ...web({ scrollSnapAlign: 'center' }),
  },
  label: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 1,
    fontSize: 12,
    lineHeight: 18,
    textAlign: 'center',
    color: color.textSecondary,
  },
  selected: { color: color.primary },
  bar: {
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    opacity: 0.4,
    ...web({ transitionProperty: 'opacity', transitionDuration: '150ms' }),
  },
  full: { opacity: 1 },
  none: { width: StyleSheet.hairlineWidth, height: HIGHEST, backgroundColor: color.divider },
  pointer: {
    alignSelf: 'center',
    marginTop: 4,
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderBottomWidth: 8,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: color.primary,
  },
});
