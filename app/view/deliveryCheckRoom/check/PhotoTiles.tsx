import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { deliveryCheckRoom as texts } from '@app/services/strings/deliveryCheckRoom';
import { appStyles } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { DETAIL, type Finding, MOST_OTHERS, ORIENTATION, OTHER, type Photo } from './findings';

interface PhotoTilesProps extends Pick<Finding, 'orientation' | 'detail' | 'others'> {
  onTake: (fileType: string) => void;
  onDelete: (photo: Photo) => void;
}

/** Pictures of a problem: where it is, what it is, and whatever else shows it. A tap takes a new one. */
export function PhotoTiles({ orientation, detail, others, onTake, onDelete }: PhotoTilesProps) {
  const side = (Dimensions.get('window').width - 60) / 3;
  const renderTile = (key: string, label: string, fileType: string, photo?: Photo) => (
    <View key={key}>
      <TouchableOpacity
        role="button"
        aria-label={`${photo ? '重新拍摄' : '拍摄'}${label}`}
        style={[styles.tile, { width: side, height: side, borderColor: appStyles.color.divider }]}
        onPress={() => onTake(fileType)}
      >
        <Image
          source={photo ? { uri: photo.localRoot } : Images.icon_add_photo.source}
          resizeMode={photo ? 'cover' : 'center'}
          style={styles.picture}
        />
        <Text style={styles.label}>{label}</Text>
      </TouchableOpacity>
      {photo && fileType === OTHER && (
        <TouchableOpacity
          role="button"
          aria-label="删除图片"
          style={styles.deletion}
          onPress={() => onDelete(photo)}
        >
          <Image source={Images.icon_delete_photo.source} style={styles.cross} />
        </TouchableOpacity>
      )}
    </View>
  );
  const places: (Photo | undefined)[] = others.length < MOST_OTHERS ? [...others, undefined] : [...others];
  return (
    <View style={styles.tiles}>
      {renderTile('orientation', texts.orientationImgText, ORIENTATION, orientation)}
      {renderTile('detail', texts.detailImgText, DETAIL, detail)}
      {places.map((photo) => renderTile(photo?.fileCode ?? 'add', '其他', OTHER, photo))}
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 14, paddingHorizontal: 16, paddingBottom: 16 },
  tile: { borderWidth: 1, borderRadius: 4, overflow: 'hidden' },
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
