import type { KeyboardFace } from '@app/services/native/types';
import { Dimensions } from 'react-native';
import { createListeners } from './listeners';

type KeyboardEvent = Parameters<KeyboardFace['addListener']>[0];
const notices = createListeners<{ type: KeyboardEvent; height: number }>();

/** Time that a phone's keyboard takes to slide in. */
const SLIDE_MS = 250;

const takesText = (target: EventTarget | null) =>
  target instanceof HTMLElement && target.matches('input, textarea, [contenteditable]');
const coveredHeight = () => Math.max(0, innerHeight - (visualViewport?.height ?? innerHeight));

/** The keyboard takes its room from the window, but a page that opens meanwhile must not keep to that height. */
export function keepWindowHeight() {
  const view = visualViewport;
  if (!view) return;
  let { width, height } = view;
  // Comes after the listener that has just measured the window anew.
  view.addEventListener('resize', () => {
    const focused = document.activeElement;
    const mayType = takesText(focused) || focused instanceof HTMLIFrameElement;
    if (mayType && view.width === width && view.height < height) Dimensions.get('window').height = height;
    else ({ width, height } = view);
  });
}

export function followFocus() {
  let open = false;
  const settle = () => {
    const wanted = takesText(document.activeElement);
    if (wanted === open) return;
    open = wanted;
    const emit = (type: KeyboardEvent) => notices.emit({ type, height: coveredHeight() });
    emit(open ? 'keyboardWillShow' : 'keyboardWillHide');
    setTimeout(() => emit(wanted ? 'keyboardDidShow' : 'keyboardDidHide'), SLIDE_MS);
  };
  document.addEventListener('focusin', settle);
  // The next field has the focus only after this event.
  document.addEventListener('focusout', () => setTimeout(settle));
}

export const Keyboard: KeyboardFace = {
  dismiss() {
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  },
  addListener: (wanted, handler) =>
    notices.add(({ type, height }) => {
      if (type === wanted) handler({ endCoordinates: { height } });
    }),
};
