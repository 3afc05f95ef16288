import { eventBus } from '@app/services/events';
import { rememberUser } from '@app/services/session/userInfo';
import { type Draft, draftOf } from '@app/services/storage/draft';
import type { WrittenNote } from './notes';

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

interface Shelf {
  isSameUser: () => boolean;
  draft: Draft<UnsentNote[]>;
  notes: Promise<UnsentNote[]>;
}
let shelf: Shelf | undefined;

function own(): Shelf {
  if (shelf?.isSameUser()) return shelf;
  const draft = draftOf<UnsentNote[]>('memorandumUnsent');
  shelf = { draft, isSameUser: rememberUser(), notes: draft.read().then((notes) => notes ?? []) };
  return shelf;
}

function change(changed: (notes: UnsentNote[]) => UnsentNote[]) {
  const { draft, ...kept } = own();
  const notes = kept.notes.then(changed);
  shelf = { ...kept, draft, notes };
  void notes.then((all) => {
    if (all.length) draft.write(all);
    else void draft.drop();
    eventBus.emit('unsentNotesChanged');
  });
}

const without = (notes: UnsentNote[], id: string) => notes.filter((note) => note.id !== id);

/** What was written and not yet saved, also before the app was closed. */
export const unsentNotes = () => own().notes;
export const keepNote = (note: UnsentNote) => change((notes) => [...without(notes, note.id), note]);
export const releaseNote = (id: string) =>
  change((notes) => (notes.some((note) => note.id === id) ? without(notes, id) : notes));

/** Ids of notes that are on their way to the server. */
const underway = new Set<string>();

/** Nobody goes on with it until the server has answered: a new note would be there twice. */
export const isUnderway = ({ id }: UnsentNote) => underway.has(id);

export async function sendNote(id: string, sending: Promise<unknown>) {
  underway.add(id);
  await sending;
  underway.delete(id);
  eventBus.emit('unsentNotesChanged');
}
