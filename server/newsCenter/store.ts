import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { accountsOf, othersOf } from '../company/accounts';
import { findEmployee } from '../company/employees';
import type { Account, World } from '../types';
import texts from './articles.txt?raw';
import { dispatchesOf } from './dispatches';

const SECOND = 'YYYY-MM-DD HH:mm:ss';

/** What a news item or a dispatch is known by. */
export interface ItemKey {
  webId: string;
  listId: string;
  /** `id` or `listItemId` in the app's calls. */
  id: string;
}

export interface Article extends ItemKey {
  guid: string;
  title: string;
  /** Who published it. */
  source: string;
  company: string;
  /** YYYY-MM-DD HH:mm:ss */
  created: string;
  releaseTime: string;
  /** News of the party organisation, which have a channel of their own. */
  isParty: boolean;
  /** Name of the drawing that lists and banners show. */
  picture: string;
  /** Paragraphs, and pictures as "![name] caption". */
  lines: string[];
  /** Under which its comments and likes are kept. */
  relationId: string;
  /** Reads before the stand-in was started, and who has read it since. */
  formerReads: number;
  readers: Set<string>;
}

export interface NewsComment {
  id: string;
  relationId: string;
  userId: string;
  content: string;
  commentTime: string;
  isAnonymous: boolean;
}

interface Favourite extends ItemKey {
  code: string;
  userId: string;
  /** "New", "PartyNew", or the kind of a dispatch. */
  type: string;
  title: string;
  source: string;
  releaseTime: string;
}

interface NewsStore {
  /** Newest first. */
  articles: Article[];
  /** Oldest first. */
  comments: NewsComment[];
  favourites: Favourite[];
  /** Who likes an item or a comment, by `relationId` or by the comment's `id`. */
  likes: Map<string, Set<string>>;
}

function readArticle(world: World, text: string) {
  const [title, about, ...rest] = text.trim().split('\n');
  const [id, hours, source, company, picture, reads] = about.split(' | ');
  const created = dayjs(world.now()).subtract(Number(hours), 'hour');
  const relationId = `relation-${id}`;
  const time = created.format(SECOND);
  const article: Article = {
    webId: 'group',
    listId: id.startsWith('P') ? 'party' : 'news',
    id,
    guid: `guid-${id}`,
    title,
    source,
    company,
    created: time,
    releaseTime: time,
    isParty: id.startsWith('P'),
    picture,
    lines: rest.filter((line) => !line.startsWith('> ')),
    relationId,
    formerReads: Number(reads),
    readers: new Set(),
  };
  const comments = rest
    .filter((line) => line.startsWith('> '))
    .map((line, at): NewsComment => {
      const [, who, content] = /^> (\S+) (.*)$/.exec(line)!;
      return {
        id: `comment-${id}-${at}`,
        relationId,
        userId: findEmployee(world, who)?.id ?? '',
        content,
        commentTime: created.add(17 + at * 23, 'minute').format(SECOND),
        isAnonymous: who === '?',
      };
    });
  return { article, comments };
}

/** What everybody has marked before they first open the app, the newest mark first. */
const marked =
  'N-299 F-224 N-297 Z-316 M-300-35 N-296 P-118 N-294 D-490 N-293 N-292 Z-313 T-106 N-291 N-290 F-221';

function firstFavourites(world: World, articles: readonly Article[]): Favourite[] {
  const items = [
    ...articles.map((article) => ({ ...article, type: article.isParty ? 'PartyNew' : 'New' })),
    ...dispatchesOf(world),
  ];
  const found = marked.split(' ').flatMap((id) => items.find((item) => item.id === id) ?? []);
  return accountsOf(world).flatMap(({ id: userId }) =>
    found.map(({ webId, listId, id, type, title, source, created }) => {
      const code = `favourite-${userId}-${id}`;
      return { code, userId, webId, listId, id, type, title, source, releaseTime: created };
    }),
  );
}

export const newsStoreOf = (world: World) =>
  world.slice<NewsStore>('newsCenter', () => {
    const read = texts
      .split(/^# /m)
      .filter(Boolean)
      .map((text) => readArticle(world, text));
    const articles = read.map(({ article }) => article);
    const comments = read.flatMap((each) => each.comments);
    const staff = othersOf(world);
    const likes = new Map<string, Set<string>>();
    const fans = (at: number, count: number) => new Set(staff.slice(at % 9, (at % 9) + count));
    for (const [at, { relationId }] of articles.entries()) likes.set(relationId, fans(at, 28 - at));
    for (const [at, { id }] of comments.entries()) likes.set(id, fans(at, (at * 5) % 8));
    return {
      articles: articles.sort((one, other) => other.created.localeCompare(one.created)),
      comments,
      favourites: firstFavourites(world, articles),
      likes,
    };
  });

/** By its key; a banner knows only the id, and a notification the `guid`. */
export const findArticle = (
  world: World,
  { id, guid, webId, listId }: Partial<ItemKey> & { guid?: string },
) =>
  newsStoreOf(world).articles.find(
    (article) =>
      (guid ? article.guid === guid : article.id === id) &&
      (!webId || article.webId === webId) &&
      (!listId || article.listId === listId),
  );

export const likesOf = (world: World, id: string) => newsStoreOf(world).likes.get(id) ?? new Set<string>();

/** Likes it, or no longer. */
export function changeLike(world: World, id: string, userId: string) {
  const likes = new Set(likesOf(world, id));
  if (!likes.delete(userId)) likes.add(userId);
  newsStoreOf(world).likes.set(id, likes);
}

export function addComment(world: World, comment: Omit<NewsComment, 'id' | 'commentTime'>) {
  const added = { ...comment, id: randomUUID(), commentTime: dayjs(world.now()).format(SECOND) };
  newsStoreOf(world).comments.push(added);
  return added;
}

const isSame = (one: ItemKey, other: ItemKey) =>
  one.webId === other.webId && one.listId === other.listId && one.id === other.id;

/** Newest first. */
export const favouritesOf = (world: World, { id }: Account) =>
  newsStoreOf(world).favourites.filter(({ userId }) => userId === id);

export const isFavourite = (world: World, user: Account, key: ItemKey) =>
  favouritesOf(world, user).some((favourite) => isSame(favourite, key));

export function removeFavourites(world: World, { id }: Account, codes: readonly string[]) {
  const store = newsStoreOf(world);
  store.favourites = store.favourites.filter(({ userId, code }) => userId !== id || !codes.includes(code));
}

/** Adds it to the user's favourites, or takes it out. */
export function changeFavourite(world: World, user: Account, item: Omit<Favourite, 'code' | 'userId'>) {
  const store = newsStoreOf(world);
  const others = store.favourites.filter(
    (favourite) => favourite.userId !== user.id || !isSame(favourite, item),
  );
  store.favourites =
    others.length < store.favourites.length
      ? others
      : [{ ...item, code: randomUUID(), userId: user.id }, ...others];
}
