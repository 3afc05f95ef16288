import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { tellUnsaved } from '@app/services/storage/tellUnsaved';
import type { MemorandumNote, WrittenNote } from './notes';

declare module '@app/services/events' {
  interface AppEvents {
    /** Another note waits for its saving, or one less; or one is on its way. */
    unsentNotesChanged: void;
  }
}

/** A note whose last changes the server does not have. */
export interface UnsentNote extends WrittenNote {
  id: string;
}

const KEY = 'memorandumUnsent';

/** By their ids; null is a note that is gone. */
type Changes = ReadonlyMap<string, UnsentNote | null>;

interface Version extends WrittenNote {
  /** By the server. What was saved here has none until a list shows it. */
  modifyTime?: string;
}

interface Waiting {
  user?: string;
  changes: Map<string, UnsentNote | null>;
  /** How the server's notes read since they were first opened, by their codes: the newest is the last one. */
  versions: Map<string, Version[]>;
  isTold?: boolean;
}

/** What the phone has not stored yet: a full one may never do so, and nothing is lost while the app runs. */
let waiting: Waiting = { changes: new Map(), versions: new Map() };

function own() {
  const user = globals.userInfo?.open_id;
  if (waiting.user !== user) waiting = { user, changes: new Map(), versions: new Map() };
  return waiting;
}

const withChanges = (stored: readonly UnsentNote[], changes: Changes) => [
  ...stored.filter(({ id }) => !changes.has(id)),
  ...[...changes.values()].filter((note) => note !== null),
];

/** Changes one note in the stored list, in which another tab may have notes, too. */
async function change(id: string, note: UnsentNote | null) {
  const state = own();
  state.changes.set(id, note);
  const taken = new Map(state.changes);
  try {
    await globals.storageUtil.changePersonalValue<UnsentNote[]>(KEY, (stored = []) => {
      const notes = withChanges(stored, taken);
      return notes.length ? notes : undefined;
    });
    for (const [each, written] of taken) if (state.changes.get(each) === written) state.changes.delete(each);
  } catch (error) {
    // Once is enough: the next letter would say it again.
    if (!state.isTold) tellUnsaved(error);
    state.isTold = true;
  }
  eventBus.emit('unsentNotesChanged');
}

/** What was written and not yet saved, also before the app was closed. */
export async function unsentNotes(): Promise<UnsentNote[]> {
  const state = own();
  const stored = await globals.storageUtil.getPersonalValue<UnsentNote[]>(KEY).catch(() => []);
  return state === own() ? withChanges(stored, state.changes) : [];
}

export const keepNote = (note: UnsentNote) => void change(note.id, note);
export const releaseNote = (id: string) => void change(id, null);

/** The server has it as it was written. */
export function noteSaved(id: string, note: WrittenNote) {
  own()
    .versions.get(note.code ?? '')
    ?.push(note);
  releaseNote(id);
}

/** Savings that the server has not answered, by the ids of their notes. */
const underway = new Map<string, Promise<unknown>>();

/** Nobody goes on with it until the server has answered: a new note would be there twice. */
export const isUnderway = ({ id }: UnsentNote) => underway.has(id);

export async function sendNote(id: string, sending: Promise<unknown>) {
  underway.set(id, sending);
  await sending;
  underway.delete(id);
  eventBus.emit('unsentNotesChanged');
}

const isSame = (one: Partial<WrittenNote>, other: Partial<WrittenNote>) =>
  (one.title ?? '') === (other.title ?? '') &&
  (one.content ?? '') === (other.content ?? '') &&
  !!one.sticky === !!other.sticky;

/** The server has taken some whose answer was lost: sent once more, a new one would be there twice. */
export async function releaseSaved(notes: readonly MemorandumNote[]) {
  const isSaved = (written: UnsentNote) =>
    notes.some((note) => (!written.code || written.code === note.code) && isSame(written, note));
  for (const note of await unsentNotes()) if (!isUnderway(note) && isSaved(note)) releaseNote(note.id);
}

/**
 * What the phone has of a note of the server, and whether the server has it by now. `shown` is how a list shows it, which
 * may not have been loaded since the note was saved.
 */
export async function latestOf(code: string, shown: Version) {
  const { versions } = own();
  const find = async () => (await unsentNotes()).findLast((note) => note.code === code);
  const note = await find();
  const known = versions.get(code);
  // The same text from a later time was put back elsewhere, and is newer than all of them.
  const version = known?.find((each) => isSame(each, shown) && !(shown.modifyTime! > each.modifyTime!));
  if (version) version.modifyTime ??= shown.modifyTime;
  else versions.set(code, [shown]);
  const last = version && known?.at(-1);
  if (note) {
    await underway.get(note.id);
    return { note, isSaved: !(await find()) };
  }
  return last ? { note: last, isSaved: true } : undefined;
}
