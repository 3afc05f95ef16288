/*
 * Lays out square photo tiles that wrap into rows. Each tile is drawn from its `PhotoTile` alone:
 * an address decides between the photo and the add icon, and the callbacks decide what can be
 * tapped. The component stores nothing, so a photo taken or deleted shows once the caller passes
 * new `tiles`.
 */
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { config } from '@app/services/config';
import { color } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface PhotoTile {
  /**
   * Must be unique within the list, as React tells the tiles apart by it.
   */
  key: string;
  label?: string;
  /** Absent: the place is empty. */
  address?: string;
  /** Takes or picks a picture. */
  onPress?: () => void;
  /**
   * Offered only while there is an address. Its button lies beside the tile's, so a tile without
   * `onPress` can still be emptied.
   */
  onDelete?: () => void;
}

/** Pictures of a problem, three to a row, and places for more. */
export function PhotoTiles({ tiles }: { tiles: readonly PhotoTile[] }) {
  // The 60 are two side paddings of 16 and two gaps of 14: a window 360 wide gives tiles of 100.
  // Changing either in the styles means changing it here, or the third tile may wrap.
  const side = (Dimensions.get('window').width - 60) / 3;
  return (
    <View style={styles.tiles}>
      {tiles.map(({ key, label = '', address, onPress, onDelete }) => (
        <View key={key}>
          <TouchableOpacity
            role="button"
            aria-label={`${address ? '重新拍摄' : '拍摄'}${label}`}
            disabled={!onPress}
            style={[styles.tile, !!address && styles.frame, { width: side, height: side }]}
            onPress={onPress}
          >
            <Image
              source={address ? { uri: address } : Images.icon_add_photo.source}
              defaultSource={address ? config.iconDefaultForRow : undefined}
              resizeMode={address ? 'cover' : 'center'}
              style={styles.picture}
            />
            {!!label && <Text style={styles.label}>{label}</Text>}
          </TouchableOpacity>
          {address && onDelete && (
            <TouchableOpacity role="button" aria-label="删除图片" style={styles.deletion} onPress={onDelete}>
              <Image source={Images.icon_delete_photo.source} style={styles.cross} />
            </TouchableOpacity>
          )}
        </View>
      ))}
    </View>
  );
}

/**
 * The deletion button measures 36, the cross of 20 with 8 around it, and is shifted out by 10, so
 * the cross stands 2 beyond the corner. Inside `tile` the hidden overflow would cut it off.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 14, paddingHorizontal: 16, paddingBottom: 16 },
  tile: { borderRadius: 4, overflow: 'hidden' },
  frame: { borderWidth: 1, borderColor: color.divider },
  picture: { flex: 1 },
  label: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingVertical: 3,
    fontSize: 12,
    textAlign: 'center',
    color: '#ffffff',
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  deletion: { position: 'absolute', top: -10, right: -10, padding: 8 },
  cross: { width: 20, height: 20 },
});
