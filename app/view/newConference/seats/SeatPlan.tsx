/*
 * Draws the rows and seats of a hall as one SVG that scrolls sideways, beside a fixed column of
 * row numbers, and marks the user's seat. One size per seat, STEP, fixes the drawing, the mark and
 * the scroll position alike. After mounting, and whenever the seat number changes, the plan
 * scrolls until that seat is in the middle.
 */
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { color } from '@app/services/theme';
import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

interface SeatPlanProps {
  /** How many there are. */
  rows: number;
  seats: number;
  /** The user's, counted from 1. */
  row: number;
  seat: number;
}

const SEAT = 14;
const MARGIN = 5;
/**
 * The room one seat takes in both directions: 14 + 2 * 5 = 24, so 30 seats are 720 wide. The row
 * labels use the same SEAT and MARGIN; changing one side alone would shift the numbers against the
 * rows.
 */
const STEP = SEAT + 2 * MARGIN;

/** The seats of a hall from above. They are one drawing: a hall has hundreds. */
export function SeatPlan({ rows, seats, row, seat }: SeatPlanProps) {
  const scroller = useRef<PullScrollView>(null);
  // A seat beyond the layout, such as row 21 of 20, gets no mark; the plan itself is still drawn.
  const isInside = row >= 1 && row <= rows && seat >= 1 && seat <= seats;

  // Depends on the seat alone, so other renders leave the place to which the user has scrolled
  // untouched.
  useEffect(() => {
    const width = scroller.current?.getScrollableNode().clientWidth ?? 0;
    // Half a step back from the seat's right edge is its middle: seat 20 lies at 19.5 * 24 = 468,
    // and with 300 visible the plan scrolls to 318.
    scroller.current?.scrollTo({ x: (seat - 0.5) * STEP - width / 2, animated: false });
  }, [seat]);

  // The free seats are a single pattern tile repeated over the whole area, so their number adds no
  // elements. The user's seat comes after it, since SVG paints later elements on top.
  return (
    <View style={styles.plan}>
      <View style={styles.labels}>
        {Array.from({ length: rows }, (_, at) => (
          <View key={at} style={styles.label}>
            <Text allowFontScaling={false} style={styles.number}>
              {at + 1}
            </Text>
          </View>
        ))}
      </View>
      <PullScrollView ref={scroller} horizontal style={{ flex: 1 }}>
        <svg width={seats * STEP} height={rows * STEP} role="img" aria-label={`${rows}排，每排${seats}座`}>
          <pattern id="freeSeat" width={STEP} height={STEP} patternUnits="userSpaceOnUse">
            <rect x={MARGIN} y={MARGIN} width={SEAT} height={SEAT} rx={2} fill={color.divider} />
          </pattern>
          <rect width="100%" height="100%" fill="url(#freeSeat)" />
          {isInside && (
            <rect
              data-testid="mySeat"
              x={(seat - 1) * STEP + MARGIN}
              y={(row - 1) * STEP + MARGIN}
              width={SEAT}
              height={SEAT}
              rx={2}
              fill={color.primary}
            />
          )}
        </svg>
      </PullScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  plan: { flexDirection: 'row', paddingHorizontal: 12, gap: 6 },
  labels: { width: 25, borderRadius: 12.5, alignItems: 'center', backgroundColor: color.divider },
  label: { width: SEAT, height: SEAT, margin: MARGIN, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 12, lineHeight: SEAT, color: color.textPureWhite },
});
