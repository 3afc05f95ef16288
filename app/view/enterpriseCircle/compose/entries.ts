import type { VideoEntry } from '@app/services/diskUpload';
import { isSince } from '@app/services/request/delivery';
import { isVideo, picturesOf } from '../post/media';
import type { CircleForward, CircleInfo, CirclePost, CircleTag, CircleTopic } from '../records';
import type { PostPicture } from './pictures';

/** What a user has written, chosen and added for a post. */
interface Post {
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

/** With the server's time. */
type SentPost = Post & { at: number };

export interface PostEntries extends Post {
  /** What was sent without an answer: the server may have it. */
  sent?: SentPost;
}

/** All that a reader sees of it. */
function saidIn({ center, images, video, circle, topic, forwards, isAnonymous }: Post) {
  const idOf = ({ id }: { id: string }) => id;
  const pictures = images.map(({ url }) => url);
  const tags = [circle.map(idOf), topic.map(idOf), forwards?.map(idOf)];
  return JSON.stringify([center, pictures, video?.filePath, tags, isAnonymous]);
}

export const isAsSent = ({ sent, ...post }: PostEntries) => !!sent && saidIn(post) === saidIn(sent);

const isTagged = (tags: readonly CircleTag[] = [], chosen: readonly { id: string }[]) =>
  tags.length === chosen.length && chosen.every(({ id }) => tags.some(({ code }) => code === id));

/** Whether a post on the server is what was sent. */
export const isMadeOf = ({ at, center, images, video, circle, topic }: SentPost, post: CirclePost) =>
  post.content?.trim() === center.trim() &&
  isTagged(post.circles, circle) &&
  isTagged(post.topics, topic) &&
  picturesOf(post).length === images.length &&
  isVideo(post) === !!video &&
  isSince(at, post);
