/** Rich text on a line or two: pictures are named, and everything else that is no text falls away. */
export const plainText = (html?: string) =>
  (html ?? '')
    .replace(/<img src="[^>\n]*">/g, '[图片]')
    .replace(/<[^>]+>/g, '')
    .replace(/&nbsp;/g, '');
