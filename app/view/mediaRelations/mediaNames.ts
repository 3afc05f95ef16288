import { MediaRelationsApi } from '@app/services/api/MediaRelationsApi';

/** Names are looked up when the user has stopped typing for so long. */
export const PAUSE = 2000;

export const namesUrl = (typed: string) =>
  `${MediaRelationsApi.getMediaNames}?name=${encodeURIComponent(typed)}`;
