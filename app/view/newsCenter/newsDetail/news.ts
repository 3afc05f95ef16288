import type { NewsCardAction } from '@app/components/share';

export interface NewsDetailParams {
  /** "new" for news and "partyNew" for those of the party organisation, in any case; or the kind of a favourite. */
  className: string;
  /** Of the navigation bar. */
  title?: string;
  webId: string;
  listId: string;
  listItemId: string;
  newtitle?: string;
  newtime?: string;
  source?: string;
  /** The record that was tapped. */
  data?: { id?: string };
  guid?: string;
  isVideo?: boolean;
}

/** Who has written a comment without a name. */
export const nameless = '匿名';

export interface NewsComment {
  id: string;
  userDisplayName?: string;
  userHeadPhoto?: string;
  /** With tokens such as "[em_1]". */
  content?: string;
  commentTime?: string;
  isPoint?: boolean;
  pointCount?: number;
}

export interface NewsDetailData {
  /** HTML. */
  content?: string;
  pointCount?: number;
  readCount?: number;
  commentList?: NewsComment[];
  /** Under which the server keeps comments and likes. */
  relationId: string;
  isFav?: boolean;
  isPoint?: boolean;
  title?: string;
  source?: string;
}

/** Pictures are as wide as the article. What its editor wrote of their size goes: of two styles the first counts. */
export const fitted = (content: string) => content.replaceAll('<img ', '<img style="width:100%"');

/** Opens the item again from a card. */
export const newsCardAction = (params: NewsDetailParams): NewsCardAction => {
  const { className, title, webId, listId, listItemId, newtitle, newtime, data, guid, source = '' } = params;
  const { isVideo } = params;
  const item = {
    className,
    title,
    webId,
    listId,
    listItemId,
    newtitle,
    newtime,
    data,
    guid,
    source,
    isVideo,
  };
  return { action: 'newsDetail', ...item };
};
