import { Images, pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { PhotoItemControl } from '@app/components/photoPicker/PhotoItemControl';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { type ReportImage, sideOf } from '../reports';

interface ReportImagesProps {
  images: readonly (ReportImage & { filePath?: string })[];
  /** How far each is, by its place. */
  marks?: readonly (string | undefined)[];
  onOpen: (at: number) => void;
  onRemove: (at: number) => void;
  onAdd: () => void;
}

const EDGE = 16;
const GAP = 5;
const IN_LINE = 4;
const badge = pictureFile('figureSchedule/deleteForAccessory.png');

/** The pictures of the form, and the place for another one. */
export function ReportImages({ images, marks, onOpen, onRemove, onAdd }: ReportImagesProps) {
  const { width } = useWindowDimensions();
  const side = sideOf(width - 2 * EDGE - (IN_LINE - 1) * GAP, IN_LINE);
  const size = { width: side, height: side };
  return (
    <View style={styles.grid}>
      {images.map(({ src, filePath, code }, at) => (
        <PhotoItemControl
          key={code ?? at}
          imageInfo={{ url: src ?? filePath, mark: marks?.[at] }}
          currentIndex={at}
          badge={badge}
          selectBoxStyle={[styles.image, size]}
          onPress={() => onOpen(at)}
          deletePhotoHandler={() => onRemove(at)}
        />
      ))}
      <TouchableOpacity role="button" aria-label="添加图片" style={size} onPress={onAdd}>
        <Image source={Images.addImage.source} resizeMode="contain" style={styles.add} />
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { padding: EDGE, flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  image: { borderRadius: 3, borderWidth: appStyles.cssSize.minSize, borderColor: color.divider },
  add: { width: '100%', height: '100%' },
});
