/*
 * Builds the short form of an article that lists and details share, with the picture's name turned
 * into a full address. Names without a drawing lead to one general picture, so `imageUrl` is
 * always filled.
 */
import type { Call } from '../types';
import { sizeOf } from './pictures';
import type { Article } from './store';

export const pictureAddress = ({ origin, root }: Call, name: string) =>
  `${origin}${root}/to/BrantelGroupWebApp/OmbrixWebApp/${sizeOf(name) ? `News/Images/${name}.svg` : 'Files/picture.svg'}`;

/** An article as lists show it. */
export const rowOf = (call: Call, article: Article) => {
  const { webId, listId, id, guid, title, source, created, releaseTime, picture } = article;
  const imageUrl = pictureAddress(call, picture);
  return { webId, listId, id, guid, title, source, created, releaseTime, imageUrl };
};
