import { toLookAt } from '@app/components/photoBrowser/photos';
import { CommonApi } from '@app/services/api/CommonApi';
import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { baseUrls } from '@app/services/config';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { dateText } from '@app/services/tools/days';
import { foldersOf } from '@app/services/tools/foldersOf';

/** Photo of whoever wrote something. Its address changes with the hour, so that a new photo is seen within it. */
export const authorPhoto = (
  { creator = '', anonymous }: { creator?: string; anonymous?: boolean },
  isHourly = true,
) => {
  const kind = anonymous ? 'defaultPhoto' : 'GetImage';
  const hour = isHourly && !anonymous ? `&date=${dateText(new Date(), 'YYYY-MM-DD HH')}` : '';
  return `${baseUrls.HeadPortraitURLs}${kind}?userCode=${creator}${hour}`;
};

export const pictureOf = (key: string) => CommonApi.fileDownloadURL + key;

/** What `seePhotoBrowser` is opened with. */
export const photoPage = (keys: readonly string[], initialIndex = 0) => ({
  ...toLookAt(keys.map(pictureOf), initialIndex),
  controlsDisplayed: false,
});

interface Media {
  imgs?: string[];
  resourceType?: boolean;
}

export const isVideo = ({ resourceType, imgs = [] }: Media) => !!resourceType && imgs.length > 0;

/** The pictures that a post shows: more than nine are none. */
export const picturesOf = ({ resourceType, imgs = [] }: Media) =>
  resourceType || imgs.length > 9 ? [] : imgs;

export const coverOf = ({ imgs = [] }: Media) =>
  `${EnterpriseCircleApi.newImageDownloadURL}?filename=${imgs[1]}`;

/** A post could name a way out of the folder, however written: that would be any call, made as its reader. */
const leadsOut = (reference: string) => foldersOf(reference.replace(/\s/g, '')).includes('..');

/** Where a video can be played, by its reference. What it rejects with is what the user reads. */
export async function playingAddress(reference: string): Promise<string> {
  if (leadsOut(reference)) throw new Error('无法获取视频地址');
  if (reference.includes('?rev')) {
    const url = CommonApi.onlineDiskPreview + reference;
    const old = await ask({ url, isBare: true }).catch(() => undefined);
    if (old?.previewUrl) return old.previewUrl;
    throw new Error('无法获取视频地址');
  }
  // The net disk knows its own sign-in only.
  const token = await globals.storageUtil.getValue<string>('netDiskLoginToken').catch(() => '');
  const headers = { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' };
  const reply = await fetch(CommonApi.onlineDiskPreviewNew + reference, { headers })
    .then((answer) => answer.json())
    .catch(() => undefined);
  if (reply?.success && reply.data) return reply.data;
  throw new Error('视频解析中,请稍后查看');
}
