const decoder = document.createElement('textarea');

/** Rich text on a line or two: pictures are named, and everything else that is no text falls away. */
export function plainText(html?: string | null): string {
  // Text of a field is never read as tags, only its `&amp;` and the like.
  decoder.innerHTML = (html ?? '')
    .replace(/<img src="[^>\n]*">/g, '[图片]')
    .replace(/<[^>]+>/g, '')
    .replaceAll('&nbsp;', '');
  return decoder.value;
}
