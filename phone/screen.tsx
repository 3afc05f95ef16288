import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { BackHandler } from './backKey';
import { arePagesHeld } from './commonTools';
import './screen.css';
import { raiseStatusStrip } from './statusStrip';
import { Cancelled } from './switch';

export interface Screen<T> {
  finish(value: T): void;
  /** What the back key does. */
  cancel(): void;
}

/**
 * Opens something of the phone's own above the app: a question of the system, the album, a document.
 * Leaving it by the back key rejects with `Cancelled`, and so does what comes late, over the lock or the sign-in.
 * `isForAnybody`: it belongs to no user, and opens there, too.
 */
export function openScreen<T>(
  look: 'dialog' | 'page' | 'dark-page',
  draw: (screen: Screen<T>) => ReactNode,
  isForAnybody = false,
): Promise<T> {
  if (!isForAnybody && arePagesHeld()) return Promise.reject(new Cancelled('已取消'));
  return new Promise((resolve, reject) => {
    const holder = document.createElement('dialog');
    holder.className = `phone-screen phone-${look.replace('dark-', '')}`;
    holder.autofocus = true;
    holder.dataset.barStyle = look === 'dark-page' ? 'light-content' : 'dark-content';
    const root = createRoot(holder);
    // What darkens the app behind a dialog darkens its status bar, too.
    const fitStatusBar = () => look === 'dialog' || raiseStatusStrip();
    const close = () => {
      backKey.remove();
      holder.close();
      holder.remove();
      fitStatusBar();
      root.unmount();
    };
    const screen: Screen<T> = {
      finish(value) {
        close();
        resolve(value);
      },
      cancel() {
        close();
        reject(new Cancelled('已取消'));
      },
    };
    const backKey = BackHandler.addEventListener('hardwareBackPress', () => {
      // A page that was put behind the app leaves the key to it.
      const isInFront = holder.open;
      if (isInFront) screen.cancel();
      return isInFront;
    });
    holder.addEventListener('cancel', (event) => {
      event.preventDefault();
      screen.cancel();
    });
    root.render(draw(screen));
    document.body.append(holder);
    holder.showModal();
    fitStatusBar();
  });
}
