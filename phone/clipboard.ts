import type { ClipboardFace } from '@app/services/native/types';

let copied = '';

export const Clipboard: ClipboardFace = {
  async setString(text) {
    copied = text;
    // Refused without a tap or a secure connection; inside the app it works all the same.
    await navigator.clipboard?.writeText(text).catch(() => {});
  },
  getString: async () => (await navigator.clipboard?.readText().catch(() => '')) || copied,
};
