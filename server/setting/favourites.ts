/*
 * Lists the user's marked articles page by page, optionally of one type, and removes marks by
 * code. Each entry gets its picture from the article it points to, if that is still found.
 */
import { pageOf } from '../lists';
import { rowOf } from '../newsCenter/rows';
import { favouritesOf, findArticle, removeFavourites } from '../newsCenter/store';
import { type Feature, ok, refuse } from '../types';

/** News and dispatches that the user has marked. */
export const favourites: Feature = ({ on }) => {
  on('TROfficeApi', 'GET UserFav/GetFavListOfInformation', (call) => {
    const { world, user, query } = call;
    const all = favouritesOf(world, user!).filter(({ type }) => !query.type || type === query.type);
    // A missing, zero or non-numeric size counts as 10. Pages are counted after the type filter:
    // 21 entries make 3.
    const size = Number(query.pageSize) || 10;
    return ok({
      pageData: pageOf(all, query).map(({ id: listItemId, userId: _, ...favourite }) => {
        const article = findArticle(world, { ...favourite, id: listItemId });
        return { ...favourite, listItemId, imageUrl: article && rowOf(call, article).imageUrl };
      }),
      dataCount: all.length,
      pageCount: Math.ceil(all.length / size),
    });
  });
  on('TROfficeApi', 'POST UserFav/InformationFavCancel', ({ world, user, body }) => {
    if (!body?.CodeList?.length) return refuse('请选择要取消收藏的内容');
    removeFavourites(world, user!, body.CodeList);
    return ok();
  });
};
