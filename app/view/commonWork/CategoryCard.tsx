/*
 * Draws a rounded card with a heading around the apps of a category, and tells how wide such a
 * card is. The card's style and `cardWidth` share one margin, so cells and grids that are sized by
 * it fit into the card.
 */
import { Images } from '@app/components/images';
import { DragHandle } from '@app/components/kit/DragHandle';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { Dimensions, StyleSheet, Text, View } from 'react-native';

interface CategoryCardProps {
  title: string;
  /** At the right of the title. */
  hint?: string;
  /** The card can be dragged by the mark at the right of its title. */
  movable?: boolean;
  /** App cells in rows of five, or a grid. */
  children?: ReactNode;
}

const MARGIN = 10;
/**
 * Measured at each call and not once at load, so a render after a rotation gets the new width. A
 * window 375 wide gives 375 - 2 * 10 = 355.
 */
export const cardWidth = () => Dimensions.get('window').width - 2 * MARGIN;

export function CategoryCard({ title, hint, movable, children }: CategoryCardProps) {
  return (
    <View style={styles.card}>
      <View style={styles.heading}>
        <View style={styles.bar} />
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {hint ? <Text style={styles.hint}>{hint}</Text> : null}
        {movable ? (
          <DragHandle style={styles.handle}>
            <Image source={Images.icon_workpass_drag.source} style={styles.drag} />
          </DragHandle>
        ) : null}
      </View>
      <View style={styles.apps}>{children}</View>
    </View>
  );
}

/**
 * The negative margin of the handle cancels the heading's padding of 12, so its touch area of 44
 * reaches the card's edge. The mark of 18 is centred in it and thus ends 13 before that edge.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: MARGIN,
    marginTop: MARGIN,
    paddingBottom: 6,
    borderRadius: 12,
    backgroundColor: color.container,
  },
  heading: { height: 44, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center' },
  bar: { width: 3, height: 14, borderRadius: 2, marginRight: 8, backgroundColor: color.primary },
  title: { flex: 1, fontSize: 15, fontWeight: '600', color: color.textPrimary },
  hint: { fontSize: 12, color: color.textSecondary },
  handle: { width: 44, height: 44, marginRight: -12, alignItems: 'center', justifyContent: 'center' },
  drag: { width: 18, height: 18 },
  apps: { flexDirection: 'row', flexWrap: 'wrap' },
});
