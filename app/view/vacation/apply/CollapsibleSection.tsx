/*
 * Draws a section with a tappable head and a body that folds. The open state lives in the
 * component itself, so sections open and close independently of each other and the parent is not
 * told.
 */
import { Images } from '@app/components/images';
import { Foldable } from '@app/components/kit/Foldable';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** Closed until its title is tapped. */
export function CollapsibleSection({ title, children }: { title: string; children: ReactNode }) {
  // Kept by this instance only: a section that is unmounted and mounted again starts closed.
  const [isOpen, setOpen] = useState(false);
  // The arrow shows what the next tap does: up while open, down while closed.
  const { addressBook_arrowUp: up, addressBook_arrowDown: down } = Images;
  return (
    <View style={styles.ground}>
      <TouchableOpacity
        role="button"
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={[styles.head, { borderBottomWidth: isOpen ? appStyles.cssSize.minSize : 0 }]}
      >
        <View style={styles.bar} />
        <Text style={styles.title}>{title}</Text>
        <Image source={(isOpen ? up : down).source} style={styles.arrow} />
      </TouchableOpacity>
      <Foldable isOpen={isOpen} duration={50}>
        {children}
      </Foldable>
    </View>
  );
}

/**
 * `title` takes the free width, which pushes the arrow to the right edge.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: 16,
    borderColor: color.divider,
  },
  bar: { width: 3, height: 14, marginRight: 8, borderRadius: 2, backgroundColor: color.primary },
  title: { flex: 1, fontSize: 15, fontWeight: '500', color: color.textPrimary },
  arrow: { width: 14, height: 14, resizeMode: 'contain' },
  ground: { backgroundColor: color.container },
});
