import { globals } from '@app/services/globals';

const KEY = 'Global_AddressBookSearch';
const LONGEST = 15;

/** What was searched for on this phone, newest first; all searches for colleagues and all users share it. */
export const readHistory = async () => {
  const stored = await globals.storageUtil.getValue<string[]>(KEY).catch(() => []);
  return Array.isArray(stored) ? stored : [];
};

/** A word that is there already keeps its place. */
export const recordWord = (word: string) =>
  globals.storageUtil
    .changeValue<string[]>(KEY, (stored) => {
      const words = Array.isArray(stored) ? stored : [];
      return words.includes(word) ? words : [word, ...words].slice(0, LONGEST);
    })
    .catch(() => {});

export const storeHistory = (words: readonly string[]) =>
  globals.storageUtil.setKeyValue(KEY, words).catch(() => {});
