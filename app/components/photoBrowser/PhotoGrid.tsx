/*
 * Lays the photos out as square tiles, three to a row, and reports the place of a tapped one
 * through `onOpen`. Which tiles are marked is the owner's to know: the grid asks `has` for each
 * photo and passes changes to `toggle`.
 */
import { host } from '@app/services/native/host';
import { Dimensions, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Checkbox } from '../kit/Checkbox';
import { FlatList } from '../kit/FlatList';
import { addressOf, type PhotoRecord } from './photos';

interface PhotoGridProps {
  photos: PhotoRecord[];
  onOpen: (index: number) => void;
  /** With it each picture bears a mark. */
  selection?: { has: (photo: PhotoRecord) => boolean; toggle: (photo: PhotoRecord) => void };
}

const COLUMNS = 3;
const GAP = 2;

/** All pictures in small. */
export function PhotoGrid({ photos, onOpen, selection }: PhotoGridProps) {
  const { AutoRotateImageView } = host.views;
  // Each tile has a margin of half the gap on all sides, so the whole gap comes off its width: a
  // window of 390 gives 130 - 2 = 128, and three tiles with margins fill 390 again.
  const side = Dimensions.get('window').width / COLUMNS - GAP;
  return (
    <FlatList
      style={{ flex: 1 }}
      data={photos}
      numColumns={COLUMNS}
      renderItem={({ item, index }) => (
        <TouchableOpacity role="button" style={{ margin: GAP / 2 }} onPress={() => onOpen(index)}>
          <AutoRotateImageView
            source={{ uri: addressOf(item) }}
            style={{ width: side, height: side, backgroundColor: 'rgba(255,255,255,0.1)' }}
          />
          {selection && (
            <View style={styles.mark}>
              <Checkbox checked={selection.has(item)} onChange={() => selection.toggle(item)} />
            </View>
          )}
        </TouchableOpacity>
      )}
    />
  );
}

const styles = StyleSheet.create({
  mark: { position: 'absolute', top: 6, right: 6, borderRadius: 10, backgroundColor: 'rgba(0,0,0,0.3)' },
});
