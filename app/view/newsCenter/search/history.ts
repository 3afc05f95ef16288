/*
 * Keeps the searched words in the phone's storage under one key. Each edit of the list goes
 * through one helper, which drops malformed entries before it applies the change. Storage failures
 * are swallowed: reading then gives an empty list, and a change is lost silently.
 */
import { globals } from '@app/services/globals';

/** What was searched for on this phone, newest first. */
export type BrowsingHistory = Array<{ record: string }>;

const KEY = 'BrowsingHistory';
const LONGEST = 10;

/**
 * `word?.record` copes with a stored null too: `[null, { record: {} }]` gives an empty list.
 */
const wordsIn = (stored: unknown): BrowsingHistory =>
  Array.isArray(stored) ? stored.filter((word) => typeof word?.record === 'string') : [];

const change = (changed: (words: BrowsingHistory) => BrowsingHistory) =>
  globals.storageUtil.changeValue<BrowsingHistory>(KEY, (stored) => changed(wordsIn(stored))).catch(() => {});

export const readHistory = async () => wordsIn(await globals.storageUtil.getValue(KEY).catch(() => []));

/** A word that is there already keeps its place. */
export const recordWord = (record: string) =>
  change((words) =>
    words.some((word) => word.record === record) ? words : [{ record }, ...words].slice(0, LONGEST),
  );

export const forgetWord = (record: string) =>
  change((words) => words.filter((word) => word.record !== record));

export const forgetAll = () => globals.storageUtil.removeKey(KEY).catch(() => {});
