/*
 * Makes the records a world starts with. It first stores the drawings and a video, then reads a
 * text line by line; the word or arrows at the start of a line pick the reader that turns its
 * fields into a post, topic, circle, comment or reply. A comment joins the latest post and a reply
 * the latest comment, so the order of the lines carries meaning. One counter runs through all of
 * it and feeds times, ids and the choice of who likes what.
 */
import dayjs from 'dayjs';
import video from '../../phone/media/files/buildingSite.webm?inline';
import { othersOf } from '../company/accounts';
import { findEmployee } from '../company/employees';
import { filesOf } from '../fileStore/store';
import { digestOf, diskOf, keepDiskFile } from '../netDisk/disk';
import { newsStoreOf } from '../newsCenter/store';
import type { World } from '../types';
import { pictureNames, pictureOf } from './pictures';
import texts from './posts.txt?raw';
import type { CircleRecords, Post } from './store';

const SECOND = 'YYYY-MM-DD HH:mm:ss';
const HOUR = 3600;

/** A news item as its page shares it. */
function newsCard(world: World, sharer: string) {
  const { webId, listId, id, guid, title, source, created } = newsStoreOf(world).articles.find(
    (each) => !each.isParty,
  )!;
  const target = {
    action: 'newsDetail',
    className: 'new',
    title: '新闻详情',
    webId,
    listId,
    listItemId: id,
    newtitle: title,
    newtime: created,
    data: { webId, listId, id, guid, title, source, created },
    guid,
    source,
  };
  // The target is turned into JSON twice, once by itself as `extra` and once with the list, so a
  // reader has to parse twice.
  return JSON.stringify([
    { type: 'action', url: '', extra: JSON.stringify(target) },
    { type: 'text', text: '资讯详情', marginTop: 10, fSize: 18, fColor: '#18191A' },
    { type: 'text', text: `标题：${title}`, fSize: 16, marginTop: 7, fColor: '#6C7880' },
    { type: 'text', text: `来自：${sharer}`, src: '', marginBottom: 10, marginTop: 7, fColor: '#6C7880' },
  ]);
}

/**
 * A lone `-` holds the place of an empty list, since the fields are told apart by position.
 */
const words = (text: string) => (text === '-' || text === '' ? [] : text.split(' '));
/**
 * Stored files and the posts that show them both get their key here, so the two match.
 */
const keyOf = (name: string) => `circle-${name}.svg`;

/** The one video of the first posts, on the net disk as an upload leaves it. */
function keepVideo(world: World) {
  const disk = diskOf(world);
  // The import is a data URL; what follows its first comma is the content in base64.
  const content = new Uint8Array(Buffer.from(video.slice(video.indexOf(',') + 1), 'base64'));
  const hash = digestOf(content);
  disk.chunks.set(hash, content);
  const { neid, nsid } = keepDiskFile(disk, '/移动办公test/samples/morning.mp4', [hash]);
  return `?neid=${neid}&nsid=${nsid}`;
}

function keepPictures(world: World) {
  for (const name of pictureNames) {
    const id = keyOf(name);
    filesOf(world).set(id, {
      id,
      name: id,
      type: 'image/svg+xml',
      content: new TextEncoder().encode(pictureOf(name)),
    });
  }
}

/** What stands in `posts.txt`, seen from now on. */
export function firstRecords(world: World): CircleRecords {
  keepPictures(world);
  const reference = keepVideo(world);
  const now = dayjs(world.now());
  const records: CircleRecords = {
    posts: [],
    comments: [],
    replies: [],
    topics: [],
    circles: [],
    likes: new Map(),
    seen: new Map(),
    begun: now.subtract(2, 'hour').format(SECOND),
  };
  // Counts the calls of `ago`, not the lines of the text.
  let line = 0;
  /** No two at the same second: the pages are cut by it. */
  const ago = (hours: string | number) => {
    line += 1;
    // Half an hour on the first call is 1800 + 1 seconds back.
    return now.subtract(Math.round(Number(hours) * HOUR) + line, 'second').format(SECOND);
  };
  const who = (name: string) => findEmployee(world, name.replace(/^anonymous:/, ''))!.id;
  const staff = othersOf(world);
  // With 20 colleagues and the counter at 3, the likes come from numbers 3, 10, 17 and 4 of the
  // list, 60, 101, 142 and 183 seconds after the post. There are never more than there are
  // colleagues.
  const praise = (id: string, count: number, time: string) =>
    records.likes.set(
      id,
      new Map(
        Array.from({ length: Math.min(count, staff.length) }, (_, at) => [
          staff[(at * 7 + line) % staff.length],
          dayjs(time)
            .add(at * 41 + 60, 'second')
            .format(SECOND),
        ]),
      ),
    );
  // `video:site` gives the video's reference first and then the picture `circle-site.svg`; other
  // fields are lists of picture names.
  const images = (text: string) => {
    const video = /^video:(\w+)$/.exec(text);
    return video ? [reference, keyOf(video[1])] : words(text).map(keyOf);
  };
  const post = (fields: string[], more: Partial<Post>) => {
    // These seven are common to posts, news and forwards; what follows depends on the kind and
    // comes in through `more`, which overrides the defaults.
    const [id, author, hours, pictures, topics, circles, likes] = fields;
    const createTime = ago(hours);
    records.posts.push({
      id,
      creator: who(author),
      anonymous: author.startsWith('anonymous:'),
      createTime,
      content: '',
      imgs: images(pictures),
      resourceType: pictures.startsWith('video:'),
      modelJson: null,
      topicIds: words(topics),
      circleIds: words(circles),
      forwardIds: [],
      ...more,
    });
    praise(id, Number(likes), createTime);
  };
  const readers: Record<string, (fields: string[]) => void> = {
    topic: ([id, creator, days, place, picture, title, desc]) =>
      records.topics.push({
        id,
        title,
        desc,
        img: keyOf(picture),
        createTime: ago(Number(days) * 24),
        creator: who(creator),
        pinned: place === '-' ? undefined : Number(place),
        validStatus: true,
      }),
    circle: ([id, creator, days, members, picture, found, asks, title, describe]) =>
      records.circles.push({
        id,
        title,
        describe,
        img: keyOf(picture),
        creator: who(creator),
        createTime: ago(Number(days) * 24),
        members: words(members).map(who),
        find: found === 'yes',
        agreeJoin: asks === 'yes',
      }),
    post: (fields) => post(fields, { content: fields[7] }),
    news: (fields) =>
      post(fields, {
        content: fields[7],
        modelJson: newsCard(world, findEmployee(world, fields[1])!.displayName),
      }),
    forward: (fields) =>
      post(fields, { firstId: fields[7], forwardIds: words(fields[8]), content: fields[9] }),
    '>': ([author, hours, content]) =>
      records.comments.push({
        ...said(author, hours, content),
        id: `c${line}`,
        postId: records.posts.at(-1)!.id,
      }),
    '>>': ([names, hours, content]) => {
      const [author, to] = names.split(' ');
      const { id, postId } = records.comments.at(-1)!;
      const name = findEmployee(world, to)!.displayName;
      records.replies.push({
        ...said(author, hours, content),
        id: `r${line}`,
        postId,
        commentId: id,
        to: name,
      });
    },
  };
  // Calls `ago` and so moves the counter. Comments and replies spread this before they build their
  // id from the counter, and the other order would change the ids.
  const said = (author: string, hours: string, content: string) => ({
    creator: who(author),
    anonymous: author.startsWith('anonymous:'),
    content,
    createTime: ago(hours),
  });
  for (const entry of texts.split('\n')) {
    // `>> a b | 3 | text` gives the kind `>>` and the fields `a b`, `3` and `text`. Lines that
    // don't fit, such as blank ones, leave `kind` undefined and are passed over.
    const [, kind, rest] = /^(\w+|>+) (?:\| )?(.*)$/.exec(entry) ?? [];
    if (kind) readers[kind](rest.split(' | '));
  }
  return records;
}
