import { createListeners } from '@app/services/events/listeners';

const codes = createListeners<string>();
let held: string | undefined;
let open = 0;

/** Holds a code before the phone's scanner, also when that opens a moment later. An empty text is a failed read. */
export function showCode(text: string) {
  if (open) codes.emit(text);
  else held = text;
}

export function onCodeShown(read: (text: string) => void) {
  const subscription = codes.add(read);
  open += 1;
  if (held !== undefined) read(held);
  held = undefined;
  return () => {
    open -= 1;
    subscription.remove();
  };
}
