import { jumpToPage } from '@app/services/router/jumpToPage';
import { openAccessoryFile } from '../attachments';
import { toLookAt } from '../photoBrowser/photos';
import type { RecordFileEntry } from './types';

const picture = /bmp|tiff?|gif|jpe?g?|png|webp|heic/i;

/** Shows a picture over the whole screen and any other file in the viewer of the phone. */
export function openRecordFile(
  { fileName = '', fileType, path }: RecordFileEntry,
  loading?: { start?: (isModal: boolean, text: string) => void; end?: () => void },
) {
  const kind = fileType ?? fileName.split('.').at(-1) ?? '';
  if (picture.test(kind)) {
    jumpToPage('seePhotoBrowser', toLookAt([path]));
  } else openAccessoryFile({ url: path, name: fileName, ...loading });
}
