import { StyleSheet as Sheet } from 'react-native/dist/index.js';

/** The start has this long for itself. */
const START = 1500;

/** Styles without CSS: reading one makes it. */
const unread: Array<() => unknown> = [];
let isMaking = false;

/** A page opens sooner when its CSS was made while nothing else went on. */
function makeWhenIdle() {
  const make = (idle: IdleDeadline) => {
    while (unread.length && idle.timeRemaining() > 2) unread.pop()!();
    isMaking = unread.length > 0;
    if (isMaking) requestIdleCallback(make);
  };
  if (isMaking || !('requestIdleCallback' in window)) return;
  isMaking = true;
  setTimeout(() => requestIdleCallback(make), START);
}

/** The CSS of a style is made when it is first used: a start would otherwise wait for that of pages nobody opens. */
function create<T extends object>(styles: T) {
  const made = {} as T;
  for (const key of Object.keys(styles) as Array<keyof T & string>) {
    Object.defineProperty(made, key, {
      enumerable: true,
      configurable: true,
      get() {
        const value = Sheet.create({ style: styles[key] as object }).style;
        Object.defineProperty(made, key, { enumerable: true, value });
        return value;
      },
    });
    unread.push(() => made[key]);
  }
  makeWhenIdle();
  return made;
}

export const StyleSheet = { ...Sheet, create } as typeof Sheet;
