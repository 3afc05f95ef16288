import type { ClipboardFace } from '@app/services/native/types';

/** The way of old browsers, which needs no secure connection. */
function copyFromField(text: string) {
  const field = document.createElement('textarea');
  field.value = text;
  // Whatever covers the page leaves only itself within reach.
  const front = [...document.querySelectorAll('dialog[open]')].at(-1) ?? document.body;
  front.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  if (!isCopied) throw new Error('复制失败');
}

export const Clipboard: ClipboardFace = {
  async setString(text) {
    const isWritten = await navigator.clipboard?.writeText(text).then(
      () => true,
      () => false,
    );
    if (!isWritten) copyFromField(text);
  },
};
