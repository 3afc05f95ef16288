import { createListeners } from '@app/services/events/listeners';
import type { KeyboardFace } from '@app/services/native/types';
import { Dimensions } from 'react-native';

type KeyboardEvent = Parameters<KeyboardFace['addListener']>[0];
const notices = createListeners<{ type: KeyboardEvent; height: number }>();

/** Time that a phone's keyboard takes to slide in. */
const SLIDE_MS = 250;

const takesText = (target: EventTarget | null) =>
  target instanceof HTMLElement && target.matches('input, textarea, [contenteditable]');

/** A web page in a frame may have a field of its own. */
const mayType = (element: Element | null): element is HTMLElement =>
  takesText(element) || element instanceof HTMLIFrameElement;

/** What is seen of the page, in points of the page, also while the user has it magnified. */
const seen = () => {
  const { width = innerWidth, height = innerHeight, scale = 1 } = visualViewport ?? {};
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
};
/** The same without a keyboard. */
let screen = seen();

const isKeyboardOpen = () => {
  const { width, height } = seen();
  return mayType(document.activeElement) && width === screen.width && height < screen.height;
};

/** The browser has pushed the page up to show the field, which stands above the keyboard now. */
function showField() {
  window.scrollTo(0, 0);
  document.activeElement?.scrollIntoView({ block: 'nearest' });
}

/**
 * Some browsers take the keyboard's room from the page, others lay it over the page, which is then made to end above
 * it; what is fixed to the screen ends there by `--keyboard`. A page that opens meanwhile must not keep to that height.
 */
export function keepWindowHeight() {
  const { style } = document.documentElement;
  let covered = 0;
  // Comes after the listener that has just measured the window anew.
  visualViewport?.addEventListener('resize', () => {
    const now = seen();
    const isKeyboard = isKeyboardOpen();
    if (isKeyboard) Dimensions.get('window').height = screen.height;
    else screen = now;
    covered = isKeyboard ? Math.max(0, document.documentElement.clientHeight - now.height) : 0;
    style.height = covered ? `${now.height}px` : '';
    style.setProperty('--keyboard', `${covered}px`);
    if (covered) showField();
  });
  // The next field was tapped. A page that the user has magnified is moved by the fingers, too.
  visualViewport?.addEventListener('scroll', () => {
    const { offsetTop, scale } = visualViewport!;
    if (covered && offsetTop > 0 && scale === 1) showField();
  });
}

export function followFocus() {
  let open = false;
  let takesRoom = false;
  /** By the phone's own key, which leaves the field its focus. */
  let isClosed = false;
  const settle = () => {
    const wanted = takesText(document.activeElement) && !isClosed;
    if (wanted === open) return;
    open = wanted;
    const emit = (type: KeyboardEvent) => notices.emit({ type, height: screen.height - seen().height });
    emit(open ? 'keyboardWillShow' : 'keyboardWillHide');
    setTimeout(() => emit(wanted ? 'keyboardDidShow' : 'keyboardDidHide'), SLIDE_MS);
  };
  document.addEventListener('focusin', () => {
    isClosed = false;
    settle();
  });
  // The next field has the focus only after this event.
  document.addEventListener('focusout', () => setTimeout(settle));
  visualViewport?.addEventListener('resize', () => {
    const didTakeRoom = takesRoom;
    takesRoom = isKeyboardOpen();
    if (didTakeRoom !== takesRoom) isClosed = didTakeRoom;
    settle();
  });
}

export const Keyboard: KeyboardFace = {
  dismiss() {
    const { activeElement: focused } = document;
    // A button keeps its focus: whoever goes on by keys comes back to it.
    if (mayType(focused)) focused.blur();
  },
  addListener: (wanted, handler) =>
    notices.add(({ type, height }) => {
      if (type === wanted) handler({ endCoordinates: { height } });
    }),
};
