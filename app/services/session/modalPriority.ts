import { globals } from '../globals';

/** A negative one goes before every positive; the lower of two negatives wins, the higher of two positives. */
const priorities = new Map([
  ['EntryDelvarineRemindModal', -2],
  ['BirthdayModal', -1],
  ['WorkPassModal', 999],
  ['AppUpdate', 1],
]);

const modalPriority = (name: string) => priorities.get(name) ?? 1;

export function handleModalPriority(name: string, shown: unknown) {
  globals.showingModalPriority = shown ? modalPriority(name) : 0;
}

/** Whether a pop-up may take the place of the one that shows. */
export function checkNextModalPriority(name: string, priority?: number): boolean {
  const showing = globals.showingModalPriority;
  const next = priority || modalPriority(name);
  if (showing === 0) return true;
  if (showing < 0) return next < showing;
  return next < 0 || next > showing;
}
