import type { VideoEntry } from '@app/services/diskUpload';
import { isVideo, picturesOf } from '../post/media';
import type { CircleForward, CircleInfo, CirclePost, CircleTag, CircleTopic } from '../records';
import type { PostPicture } from './pictures';

/** What a user has written, chosen and added for a post. */
export interface PostEntries {
  center: string;
  topic: readonly CircleTopic[];
  circle: readonly CircleInfo[];
  images: readonly PostPicture[];
  /** It is a post of pictures, which can't have a video. */
  isImage?: boolean;
  video?: VideoEntry;
  /** Those that a forward quotes. */
  forwards?: readonly CircleForward[];
  isAnonymous: boolean;
}

/** Media and further fields of `saveActive`. */
export type PostFields = Partial<
  Record<'Imgs' | 'ResourceType' | 'ActiveIDs' | 'FirstAID' | 'modelJson', any>
>;

export const bodyOf = ({ center, isAnonymous, circle, topic }: PostEntries, media: PostFields) => ({
  Content: center,
  Anonymous: isAnonymous,
  CircleIDs: circle.map(({ id }) => id),
  TopicIDs: topic.map(({ id }) => id),
  ...media,
});

const isTagged = (tags: readonly CircleTag[] = [], chosen: readonly string[]) =>
  tags.length === chosen.length && chosen.every((id) => tags.some(({ code }) => code === id));

/** Whether a post on the server is what was sent. */
export function isMadeOf(sent: ReturnType<typeof bodyOf>, post: CirclePost) {
  const media = { resourceType: sent.ResourceType, imgs: sent.Imgs };
  return (
    post.content?.trim() === sent.Content.trim() &&
    isTagged(post.circles, sent.CircleIDs) &&
    isTagged(post.topics, sent.TopicIDs) &&
    picturesOf(post).length === picturesOf(media).length &&
    isVideo(post) === isVideo(media) &&
    post.first?.id === sent.FirstAID &&
    (post.modelJson || '') === (sent.modelJson || '')
  );
}
