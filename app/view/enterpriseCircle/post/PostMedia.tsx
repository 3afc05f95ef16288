import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import type { CirclePost } from '../records';
import { coverOf, isVideo, picturesOf } from './media';
import { PictureGrid } from './PictureGrid';
import type { SharedNews } from './sharedNews';

interface PostMediaProps {
  post: Pick<CirclePost, 'imgs' | 'resourceType'>;
  /** All pictures of the post, and which was pressed. */
  openPictures: (keys: readonly string[], at: number) => void;
  /** By its reference, with the address of its cover. */
  playVideo: (reference: string, cover: string) => void;
}

/** The pictures or the video of a post. Each has its place before it has arrived. */
export function PostMedia({ post, openPictures, playVideo }: PostMediaProps) {
  if (isVideo(post)) {
    const [reference] = post.imgs!;
    if (!reference) return null;
    const cover = coverOf(post);
    return (
      <TouchableOpacity
        role="button"
        aria-label="播放视频"
        style={styles.video}
        onPress={() => playVideo(reference, cover)}
      >
        <Image
          source={{ uri: cover }}
          defaultSource={Images.iconDefaultCircle_zhanwei}
          style={styles.whole}
        />
        <Image source={Images.kvz_circle_player.source} style={styles.player} />
      </TouchableOpacity>
    );
  }
  const pictures = picturesOf(post);
  if (!pictures.length) return null;
  return <PictureGrid keys={pictures} onPress={openPictures} />;
}

/** The news item that a post shares. */
export const NewsBox = ({ news, onPress }: { news: SharedNews; onPress?: () => void }) => (
  <TouchableOpacity role={onPress && 'link'} disabled={!onPress} style={styles.news} onPress={onPress}>
    {news.texts.map((text, at) => (
      <Text key={at} numberOfLines={2} style={newsLines[at]}>
        {text}
      </Text>
    ))}
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  whole: { width: '100%', height: '100%' },
  video: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 200,
    height: 250,
    marginTop: 10,
    overflow: 'hidden',
    borderRadius: 4,
    backgroundColor: color.circleItemBg1,
  },
  player: { position: 'absolute', width: 50, height: 50 },
  news: {
    gap: 4,
    marginTop: 10,
    padding: 10,
    borderRadius: 6,
    backgroundColor: color.circleItemBg11,
  },
  heading: { fontSize: 16, lineHeight: 22, color: color.textPrimary },
  headline: { fontSize: 14, lineHeight: 20, color: color.textLighterPrimary },
  sharer: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
});

const newsLines = [styles.heading, styles.headline, styles.sharer];
