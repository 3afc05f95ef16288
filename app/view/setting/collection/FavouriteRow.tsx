import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { lessMotion } from '@app/components/kit/lessMotion';
import { web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { Dimensions, StyleSheet, TouchableOpacity, View } from 'react-native';

interface FavouriteRowProps {
  /** A tap marks it, and opens nothing. */
  isEditing: boolean;
  isMarked: boolean;
  /** It was taken out, and makes room. */
  isLeaving: boolean;
  onPress: () => void;
  children: ReactNode;
}

/** Milliseconds that a row takes to uncover its mark, and to leave. */
export const SLIDE = 100;
const BOX = 40;

/** A row that slides aside for the box that marks it. */
export function FavouriteRow({ isEditing, isMarked, isLeaving, onPress, children }: FavouriteRowProps) {
  const way = isLeaving ? Dimensions.get('window').width : isEditing ? BOX : 0;
  const transition = lessMotion() ? undefined : `transform ${SLIDE}ms`;
  const { app_selecteds, app_Noselecteds } = Images;
  return (
    <TouchableOpacity
      role={isEditing ? 'checkbox' : 'button'}
      aria-checked={isEditing ? isMarked : undefined}
      style={styles.row}
      onPress={onPress}
    >
      {!isLeaving && (
        <View style={styles.box}>
          <Image source={(isMarked ? app_selecteds : app_Noselecteds).source} style={styles.mark} />
        </View>
      )}
      <View
        style={[
          styles.content,
          isEditing && styles.narrow,
          web({ transform: `translateX(${way}px)`, transition }),
        ]}
      >
        {children}
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden', backgroundColor: color.container },
  box: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    width: BOX + 8,
    paddingLeft: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  mark: { width: 20, height: 20 },
  content: { paddingHorizontal: 16, backgroundColor: color.container },
  /** Its end stays in sight. */
  narrow: { paddingRight: 16 + BOX },
});
