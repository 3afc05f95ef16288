import { globals } from '@app/services/globals';

/** A topic or a circle as a post names it. */
export interface CircleTag {
  /** Id of the topic or circle. */
  code: string;
  name: string;
}

/** Part of a forward chain. */
export interface CircleForward {
  id: string;
  creatorName?: string;
  content?: string;
  imgs?: string[];
  topics?: CircleTag[];
}

/** A post. The server calls it an active. */
export interface CirclePost extends CircleForward {
  /** User code. */
  creator?: string;
  anonymous?: boolean;
  createTime?: string;
  /** A video: `imgs` holds its reference on the net disk and the name of its cover. */
  resourceType?: boolean;
  /** A shared news item, see `sharedNews`. */
  modelJson?: string;
  circles?: CircleTag[];
  /** Makes it a forward: where the chain began. */
  first?: CirclePost;
  /** Those between this post and the first, nearest first. */
  forwards?: CircleForward[];
  forwardTotal?: number;
  commentTotal?: number;
  likeTotal?: number;
  myIsLike?: boolean;
}

export interface CirclePosts {
  data?: CirclePost[];
  /** The user administers the feed. */
  isAdmin?: boolean;
}

export interface CircleTopic {
  id: string;
  /** Without the "#" marks that it is shown between. */
  title?: string;
  desc?: string;
  img?: string;
  createTime?: string;
  creator?: string;
  /** Pinned. */
  top?: boolean;
  /** Posts may be added to it. */
  validStatus?: boolean;
}

export interface CircleMember {
  id: string;
  displayName?: string;
  objectType?: string;
  modifier?: string;
  modifyTime?: string;
  relationCode?: string;
  validStatus?: boolean;
}

/** A group of staff that posts can be addressed to. */
export interface CircleInfo {
  id: string;
  title?: string;
  describe?: string;
  /** Absent or empty: the server's default picture. */
  img?: string;
  creator?: string;
  createTime?: string;
  creatorName?: string;
  members?: CircleMember[];
  /** Others may find it. */
  find?: boolean;
  /** Its creator must agree to each new member. */
  agreeJoin?: boolean;
  currentUserIsJoin?: boolean;
}

export interface CircleGlobalConfig {
  activeIsAnonymous?: boolean;
  commentIsAnonymous?: boolean;
  /** Everybody may create topics. */
  isCreateTopic?: boolean;
}

export interface CircleReply {
  id: string;
  /** The post. */
  aid: string;
  /** The comment. */
  cid: string;
  creator?: string;
  /** Who replies and to whom, with ":" between them. */
  viewName?: string;
  content?: string;
  validStatus?: unknown;
}

export interface CircleComment {
  id: string;
  /** The post. */
  aid: string;
  creator?: string;
  creatorName?: string;
  anonymous?: boolean;
  content?: string;
  createTime?: string;
  likeTotal?: number | string;
  myIsLike?: boolean;
  replys?: CircleReply[];
}

export interface CircleLike {
  creator: string;
  creatorName?: string;
}

/** A post with what was said and liked. */
export interface CirclePostDetail extends Partial<CirclePost> {
  comments?: CircleComment[];
  liks?: CircleLike[];
  /** The user administers the post. */
  isAdmin?: boolean;
}

/** A comment or a like that one of the user's posts has received; `id` is that of the post. */
export interface CircleReceivedItem extends Pick<CirclePost, 'topics' | 'forwards' | 'circles'> {
  id: string;
  creator?: string;
  creatorName?: string;
  anonymous?: boolean;
  content?: string;
  createTime?: string;
  /** Author and text of the post. */
  aCreatorName?: string;
  aContent?: string;
}

export const OWN = 0;
export const ADMIN = 1;
export const OTHER = 3;
/** What the user is to a post, topic or comment. */
export type UserType = typeof OWN | typeof ADMIN | typeof OTHER;

export function userTypeOf(creator?: string, isAdmin?: boolean): UserType {
  if (creator && creator === globals.userInfo?.open_id) return OWN;
  return isAdmin ? ADMIN : OTHER;
}

/** A circle's name as its tag shows it. */
export const shortName = (name = '') => (name.length > 11 ? `${name.slice(0, 10)}...` : name);
