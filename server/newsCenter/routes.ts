/*
 * Answers the app's calls about news: an article with its comments, new comments, likes,
 * favourites and the drawings. It also registers the routes of dispatches and channels, so this
 * one feature covers the whole news centre. The handlers keep no state themselves; they read and
 * change the store of the call's world, and later calls see the change. Likes of articles and of
 * comments share one map, keyed by `relationId` or by the comment's id.
 */
import { findEmployee } from '../company/employees';
import { type Call, type Feature, ok, Reply, refuse } from '../types';
import { articleOf } from '../webApps/articles';
import { channelRoutes } from './channelRoutes';
import { dispatchesOf } from './dispatches';
import { dispatchRoutes } from './dispatchRoutes';
import { articlePicture, sizeOf } from './pictures';
import { pictureAddress, rowOf } from './rows';
import {
  type Article,
  addComment,
  changeFavourite,
  changeLike,
  findArticle,
  isFavourite,
  likesOf,
  type NewsComment,
  newsStoreOf,
} from './store';

/** For screens that are wider than a phone. */
const WIDE = [960, 540];

function contentOf(call: Call, { lines, relationId }: Article) {
  const content = articleOf(lines, (name) => {
    // A name without a drawing gets the general picture from `pictureAddress`, and this size to go
    // with it.
    const [width, height] = sizeOf(name) ?? WIDE;
    return { address: pictureAddress(call, name), width, height };
  });
  const count = likesOf(call.world, relationId).size;
  // The mark in the text becomes the line with the number of likes, counted anew at each call.
  // Only the first such paragraph is replaced, and an article without one stays as it is.
  return content.replace(
    '<p>{{praise}}</p>',
    `<p style="text-align:center;color:#888">已有 <span id="praiseNum">${count}</span> 位同事点赞</p>`,
  );
}

function commentRow(call: Call, comment: NewsComment) {
  const { world, user, origin, root } = call;
  const { id, userId, content, commentTime, isAnonymous } = comment;
  const photos = `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/UserHeadPhoto`;
  const likes = likesOf(world, id);
  // For an anonymous comment both the name and the photo are replaced, since the photo's address
  // would give away the user's code.
  return {
    id,
    userDisplayName: isAnonymous ? '匿名' : findEmployee(world, userId)?.displayName,
    userHeadPhoto: isAnonymous ? `${photos}/defaultPhoto` : `${photos}/GetImage?userCode=${userId}`,
    content,
    commentTime,
    isPoint: likes.has(user!.id),
    pointCount: likes.size,
  };
}

function detail(call: Call) {
  const { world, user, query } = call;
  const article = findArticle(world, query);
  if (!article) return refuse('该新闻已被删除');
  const { relationId, formerReads, readers } = article;
  // The reader is added before the count is made, so the first opening already counts itself. The
  // set ignores repeats: 120 former reads and 3 readers stay 123 however often those three return.
  readers.add(user!.id);
  const likes = likesOf(world, relationId);
  // Comments are stored oldest first and shown newest first. The `reverse` below works on the
  // fresh array from `map`, so the store keeps its order.
  const comments = newsStoreOf(world).comments.filter((comment) => comment.relationId === relationId);
  return ok({
    ...rowOf(call, article),
    content: contentOf(call, article),
    relationId,
    pointCount: likes.size,
    isPoint: likes.has(user!.id),
    readCount: formerReads + readers.size,
    isFav: isFavourite(world, user!, article),
    commentList: comments.map((comment) => commentRow(call, comment)).reverse(),
  });
}

/** The fields come in more than one spelling. */
const byPlainName = (body: Record<string, unknown> = {}) =>
  Object.fromEntries(Object.entries(body).map(([name, value]) => [name.toLowerCase(), String(value ?? '')]));

const kinds: Record<string, string> = { new: 'New', partynew: 'PartyNew' };

const newsCenter: Feature = (routes) => {
  const { on, open } = routes;
  dispatchRoutes(routes);
  channelRoutes(routes);
  on('TROfficeApi', 'GET News/GetNewsDetail', detail);
  on('TROfficeApi', 'GET News/GetNewsByGuid', (call) => {
    // Without a guid `findArticle` would compare ids instead. The dash keeps the search on the
    // guid and matches nothing, as stored guids begin with "guid-".
    const article = findArticle(call.world, { guid: call.query.guid || '-' });
    if (!article) return refuse('新闻不存在');
    // `title` and `created` are taken out of the row because this answer carries them as
    // `newtitle` and `newtime`; its own `title` is the heading of the screen.
    const { id, title, created, isParty, ...row } = { ...rowOf(call, article), isParty: article.isParty };
    return ok({
      ...row,
      className: isParty ? 'partyNew' : 'new',
      title: isParty ? '党建新闻' : '新闻详情',
      newtitle: title,
      newtime: created,
      listItemId: id,
      data: { id },
    });
  });
  // The card of the work tab.
  on('TROfficeApi', 'GET News/GetImageNewsFirst', (call) =>
    ok(rowOf(call, newsStoreOf(call.world).articles[0])),
  );
  on('TROfficeApi', 'POST News/SubmitComment', (call) => {
    const { world, user, body } = call;
    const { commentContent = '', relationID, commentPeopleState } = body ?? {};
    if (!newsStoreOf(world).articles.some(({ relationId }) => relationId === relationID))
      return refuse('该新闻已被删除');
    // The length counts UTF-16 units, so 100 Chinese characters pass, while many emoji count as
    // two.
    if (!commentContent || commentContent.length > 100) return refuse('评论内容为 1 至 100 个字');
    const comment = addComment(world, {
      relationId: relationID,
      userId: user!.id,
      content: commentContent,
      isAnonymous: Number(commentPeopleState) === 2,
    });
    return ok(commentRow(call, comment));
  });
  on('TROfficeApi', 'GET News/CommentPointOfPraise', ({ world, user, query }) => {
    const { articles, comments } = newsStoreOf(world);
    // With type "1" `relationID` means an article, otherwise the id of a comment. The check must
    // come before `changeLike`, which would start a set of likes for any id it is given.
    const isThere =
      query.commentType === '1'
        ? articles.some(({ relationId }) => relationId === query.relationID)
        : comments.some(({ id }) => id === query.relationID);
    if (!isThere) return refuse('内容已被删除');
    changeLike(world, query.relationID, user!.id);
    return ok();
  });
  on('TROfficeApi', 'POST UserFav/InformationFav', ({ world, user, body }) => {
    const { type, webid, listid, listitemid, title, source, created } = byPlainName(body);
    if (!type || !listitemid) return refuse('收藏的内容不存在');
    // An empty `webid` or `listid` does not narrow the search for an article. What is found only
    // fills in the title, source and time that the call left out.
    const known =
      findArticle(world, { webId: webid, listId: listid, id: listitemid }) ??
      dispatchesOf(world).find(({ id }) => id === listitemid);
    // This switches: a second call with the same three key fields takes the favourite out again.
    changeFavourite(world, user!, {
      type: kinds[type.toLowerCase()] ?? type,
      webId: webid,
      listId: listid,
      id: listitemid,
      title: title || known?.title || '',
      source: source || known?.source || '',
      releaseTime: created || known?.created || '',
    });
    return ok();
  });
  open('BrantelGroupWebApp', 'GET News/Images/*', ({ path }) => {
    const drawing = articlePicture(/(\w+)\.svg$/.exec(path)?.[1] ?? '');
    // Browsers may keep a drawing for 86400 seconds, one day, so a changed one can show up late.
    return drawing
      ? new Reply(200, drawing, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' })
      : new Reply(404);
  });
};
export default newsCenter;
