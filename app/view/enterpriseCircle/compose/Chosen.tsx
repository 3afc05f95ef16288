import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { PhotoItemControl } from '@app/components/photoPicker/PhotoItemControl';
import { color } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type CircleInfo, type CircleTopic, shortName } from '../records';
import type { PostPicture } from './pictures';

export const DeleteMark = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <TouchableOpacity role="button" aria-label={label} hitSlop={10} onPress={onPress}>
    <Image source={Images.kvz_circle_p_delete.source} style={styles.mark} />
  </TouchableOpacity>
);

interface ChosenProps<T> {
  chosen: readonly T[];
  remove: (one: T) => void;
}

export const ChosenTopics = ({ chosen, remove }: ChosenProps<CircleTopic>) =>
  chosen.map((topic) => (
    <View key={topic.id} style={styles.topic}>
      <Text numberOfLines={1} style={styles.topicTitle}>{`#${topic.title ?? ''}#`}</Text>
      <DeleteMark label={`删除话题${topic.title ?? ''}`} onPress={() => remove(topic)} />
    </View>
  ));

export const ChosenCircles = ({ chosen, remove }: ChosenProps<CircleInfo>) =>
  chosen.length > 0 && (
    <View style={styles.circles}>
      {chosen.map((circle) => (
        <View key={circle.id} style={styles.circle}>
          <Text style={styles.circleTitle}>{shortName(circle.title)}</Text>
          <DeleteMark label={`删除圈子${circle.title ?? ''}`} onPress={() => remove(circle)} />
        </View>
      ))}
    </View>
  );

interface ChosenPicturesProps {
  pictures: readonly PostPicture[];
  open: (at: number) => void;
  remove: (at: number) => void;
  /** Absent: there is no tile that adds one. */
  add?: () => void;
}

export function ChosenPictures({ pictures, open, remove, add }: ChosenPicturesProps) {
  if (!pictures.length && !add) return null;
  const side = (Dimensions.get('window').width - 2 * EDGE - 2 * GAP) / 3;
  const tile = { width: side, height: side, borderRadius: 4, backgroundColor: color.circleItemBg1 };
  return (
    <View style={styles.pictures}>
      {pictures.map(({ filePath }, at) => (
        <PhotoItemControl
          key={`${filePath}${at}`}
          imageInfo={{ url: filePath.replace('file://', '') }}
          currentIndex={at}
          badge={Images.kvz_circle_p_delete.source}
          selectBoxStyle={tile}
          onPress={() => open(at)}
          deletePhotoHandler={() => remove(at)}
        />
      ))}
      {add && (
        <TouchableOpacity role="button" aria-label="添加图片" style={tile} onPress={add}>
          <Image source={Images.kvz_circle_p_addimage.source} style={styles.whole} />
        </TouchableOpacity>
      )}
    </View>
  );
}

const EDGE = 15;
const GAP = 5;

const styles = StyleSheet.create({
  mark: { width: 18, height: 18 },
  topic: { flexDirection: 'row', alignItems: 'center', gap: 8, marginVertical: 5 },
  topicTitle: { flexShrink: 1, fontSize: 16, lineHeight: 22, color: color.primary },
  circles: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: 15 },
  circle: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 12,
    paddingRight: 6,
    paddingVertical: 5,
    borderRadius: 15,
    backgroundColor: color.circleItemBg,
  },
  circleTitle: { fontSize: 13, lineHeight: 18, color: color.primary },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, marginTop: 10 },
  whole: { width: '100%', height: '100%' },
});
