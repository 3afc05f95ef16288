import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { Fragment } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import type { CircleForward, CirclePost, CircleTag } from '../records';

interface PostTextProps {
  post: CirclePost;
  openTopic: (topic: CircleTag) => void;
  /** Those of a post within a forward chain. */
  openPictures: (keys: readonly string[]) => void;
  /** Of a forward chain. */
  numberOfLines?: number;
}

/** What an author wrote, behind its topics. A forward has the whole chain, down to the post that it began with. */
export function PostText({ post, openTopic, openPictures, numberOfLines }: PostTextProps) {
  const topics = ({ topics = [] }: CircleForward) =>
    topics.map((topic, at) => (
      <Pressable key={at} role="link" onPress={() => openTopic(topic)}>
        <Text style={styles.link}>{`#${topic.name ?? ''}# `}</Text>
      </Pressable>
    ));
  if (!post.first) {
    if (!post.content && !post.topics?.length) return null;
    return (
      <Text style={styles.text}>
        {topics(post)}
        {post.content}
      </Text>
    );
  }
  return (
    <Text style={styles.text} numberOfLines={numberOfLines}>
      {[post, ...(post.forwards ?? [])].map((each, at) => (
        <Fragment key={at}>
          {at > 0 && <Text style={styles.author}>{` // ${each.creatorName ?? ''}:`}</Text>}
          {topics(each)}
          <Text style={at > 0 && styles.quoted}>{each.content}</Text>
          {each.imgs?.[0] && (
            <Pressable role="link" onPress={() => openPictures(each.imgs!)}>
              <Text style={styles.link}>
                <Image source={Images.kvz_circle_open_image.source} style={styles.mark} />
                查看图片
              </Text>
            </Pressable>
          )}
        </Fragment>
      ))}
    </Text>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 16, lineHeight: 24, color: color.textPrimary },
  link: { color: color.primary },
  quoted: { color: color.circleItemForwardText },
  // What somebody wrote may look like another entry, but for this.
  author: { fontWeight: 'bold', color: color.circleItemForwardText },
  mark: { width: 16, height: 16, marginHorizontal: 2, verticalAlign: 'text-bottom' as 'bottom' },
});
