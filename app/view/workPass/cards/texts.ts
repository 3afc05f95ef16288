import dayjs from 'dayjs';

/** Rich text on a line or two: pictures are named, and everything else that is no text falls away. */
export const plainText = (html?: string) =>
  (html ?? '')
    .replace(/<img src="[^>\n]*">/g, '[图片]')
    .replace(/<[^>]+>/g, '')
    .replace(/&nbsp;/g, '');

export const minuteOf = (time?: string, format = 'YYYY-MM-DD HH:mm') =>
  time ? dayjs(time).format(format) : '';
