import { LoadingImage } from '@app/components/photoPicker/LoadingImage';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, useWindowDimensions, View } from 'react-native';

export interface NodeFile {
  name: string;
  url: string;
}

interface AttachmentStripProps {
  files: readonly NodeFile[];
  images: readonly { url: string }[];
  fileClick: (file: NodeFile) => void;
  imgClick: (at: number) => void;
}

const EDGE = 16;
const GAP = 8;

/** The names of files, then pictures, four in a row. */
export function AttachmentStrip({ files, images, fileClick, imgClick }: AttachmentStripProps) {
  const { width } = useWindowDimensions();
  const side = Math.floor((width - 2 * EDGE + GAP) / 4) - GAP;
  return (
    <View>
      {files.map((file, at) => (
        <TouchableOpacity key={at} role="button" style={styles.file} onPress={() => fileClick(file)}>
          <Text numberOfLines={1} style={styles.name}>
            {file.name}
          </Text>
        </TouchableOpacity>
      ))}
      {images.length > 0 && (
        <View style={styles.grid}>
          {images.map(({ url }, at) => (
            <LoadingImage
              key={at}
              imageUri={url}
              label={`图片${at + 1}`}
              imageStyle={{ width: side, height: side, borderRadius: 4 }}
              onPress={() => imgClick(at)}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  file: { minHeight: 40, justifyContent: 'center' },
  name: {
    fontSize: 14,
    lineHeight: 20,
    textDecorationLine: 'underline',
    color: color.primary,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, marginTop: 8 },
});
