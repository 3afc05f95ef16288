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

interface Waiting {
  user?: string;
  changes: Map<string, UnsentNote | null>;
  isTold?: boolean;
}

/** What the phone has not stored yet: a full one may never do so, and nothing is lost while the app runs. */
let waiting: Waiting = { changes: new Map() };

function own() {
  const user = globals.userInfo?.open_id;
  if (waiting.user !== user) waiting = { user, changes: new Map() };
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

/** The server has taken some whose answer was lost: sent once more, a new one would be there twice. */
export async function releaseSaved(notes: readonly MemorandumNote[]) {
  const isSaved = ({ code, title, content, sticky }: UnsentNote) =>
    notes.some(
      (note) =>
        (!code || code === note.code) &&
        (title ?? '') === (note.title ?? '') &&
        content === (note.content ?? '') &&
        !!sticky === !!note.sticky,
    );
  for (const note of await unsentNotes()) if (!isUnderway(note) && isSaved(note)) releaseNote(note.id);
}

/** What the phone has of a note of the server, and whether the server has it by now. */
export async function latestOf(code: string) {
  const find = async () => (await unsentNotes()).findLast((note) => note.code === code);
  const note = await find();
  if (!note) return undefined;
  await underway.get(note.id);
  return { note, isSaved: !(await find()) };
}
