import { StyleSheet as Sheet } from 'react-native/dist/index.js';

/** The CSS of a style is made when it is first used: a start would otherwise wait for that of pages nobody opens. */
function create<T extends object>(styles: T) {
  const made = {} as T;
  for (const key of Object.keys(styles) as Array<keyof T & string>)
    Object.defineProperty(made, key, {
      enumerable: true,
      configurable: true,
      get() {
        const value = Sheet.create({ style: styles[key] as object }).style;
        Object.defineProperty(made, key, { enumerable: true, value });
        return value;
      },
    });
  return made;
}

export const StyleSheet = { ...Sheet, create } as typeof Sheet;
