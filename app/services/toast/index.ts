import type { PublicToast } from './types';

/** How a toast is drawn; the entry brings it, since the widgets lie a floor above. */
interface ToastView {
  show(text: string, seconds: number): void;
  showLoading(text: string): () => void;
}

let view: ToastView | undefined;

export function installToast(toast: ToastView) {
  view = toast;
}

const createToast = (): PublicToast => ({
  showMessage(text, seconds) {
    // A server that refuses without a reason leaves nothing to say.
    if (text) view?.show(text, seconds || 1);
  },
  showLoading: (text) => view?.showLoading(text) ?? (() => {}),
  log() {},
});

/** The toast that every module finds in `globals`. */
export const publicToast = createToast();
/** The toast that the tool object carries. */
export const toastHelper = createToast();
