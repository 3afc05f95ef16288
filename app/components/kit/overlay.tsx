import { globals } from '@app/services/globals';
import { lookOf } from '@app/services/router/sceneLook';
import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { createPortal } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { StyleSheet, TouchableWithoutFeedback, View } from 'react-native';
import { useBackKey } from './backKey';
import { Covered, SceneLook } from './coverage';
import { lessMotion } from './lessMotion';
import { bringToFront } from './overlayFocus';
import { useClearStatusBar } from './useClearStatusBar';
import { elementOf, web } from './web';

/** Toasts lie over everything, whatever opens after them. */
const TOAST_LEVEL = 1100;
const OVERLAY_LEVEL = 1000;

/** Without a look it has that of the scene on top. */
function addLayer(level: number, look = lookOf()) {
  const layer = document.createElement('div');
  layer.dataset.layer = '';
  layer.dataset.look = look;
  Object.assign(layer.style, {
    position: 'fixed',
    // A keyboard may lie over the page.
    inset: '0 0 var(--keyboard, 0)',
    zIndex: String(level),
    display: 'flex',
    pointerEvents: 'none',
  });
  document.body.append(layer);
  return layer;
}

/** Alerts and sheets that are open. No page holds them, so none takes them along when it goes. */
const questions = new Set<{ remove(): void }>();
let isLocked = false;

/** A locked app asks nothing: what is open goes, and nothing new comes. */
export function lockQuestions(locked: boolean) {
  isLocked = locked;
  if (locked) for (const question of questions) question.remove();
}

/** Draws an element over the screen from outside any component; the answer takes it away. */
export function mountOverlay(element: ReactNode, kind: 'toast' | 'overlay' = 'overlay') {
  const layer = addLayer(kind === 'toast' ? TOAST_LEVEL : OVERLAY_LEVEL);
  const root = createRoot(layer);
  const overlay = {
    update: (next: ReactNode) => root.render(next),
    remove() {
      questions.delete(overlay);
      // A root cannot be taken down while it draws.
      setTimeout(() => {
        root.unmount();
        layer.remove();
      }, 0);
    },
  };
  if (kind === 'overlay') questions.add(overlay);
  if (kind === 'overlay' && isLocked) overlay.remove();
  else root.render(element);
  return overlay;
}

/** Below a true value overlays stay mounted, but unseen and deaf to touch and back key. */
export const OverlaysMuted = createContext(false);

/** Of every box and sheet, unless its page says otherwise. */
export const CORNER = 12;

/** "own": the content brings its motion, which has the time of a slide. */
type OverlayAnimation = 'popup' | 'bottomup' | 'fade' | 'slide' | 'fromRight' | 'own' | 'none';

const MOVES: Record<
  OverlayAnimation,
  { ms: number; away: string; fades: boolean; place: 'center' | 'flex-end' | 'stretch' }
> = {
  popup: { ms: 200, away: 'scale(0.9)', fades: true, place: 'center' },
  bottomup: { ms: 260, away: 'translateY(100%)', fades: false, place: 'flex-end' },
  fade: { ms: 200, away: 'none', fades: true, place: 'stretch' },
  slide: { ms: 260, away: 'translateY(100%)', fades: false, place: 'stretch' },
  fromRight: { ms: 260, away: 'translateX(100%)', fades: false, place: 'stretch' },
  own: { ms: 260, away: 'none', fades: false, place: 'stretch' },
  none: { ms: 0, away: 'none', fades: true, place: 'center' },
};

interface OverlayProps {
  open: boolean;
  animation: OverlayAnimation;
  /** Ground behind the content. */
  backdropColor?: string;
  /** Content over the whole screen, whatever the animation's own place is. */
  fill?: boolean;
  /** What a screen reader says when it opens. */
  label?: string;
  onBackdropPress?: () => void;
  onBack: () => void;
  /** Called when the way out has been shown. */
  onClosed?: () => void;
  children: ReactNode;
}

/** The one layer under pop-ups, modals, dialogs and sheets: order, back key, ground, way in and out. */
export function Overlay(props: OverlayProps) {
  const { open, animation, onClosed } = props;
  const [present, setPresent] = useState(open);
  const isMuted = useContext(OverlaysMuted);
  // What a page opened belongs to it: another page that opens hides it, and it is there again afterwards.
  const muted = useContext(Covered) || isMuted;
  const closed = useRef(onClosed);
  closed.current = onClosed;
  useBackKey(open && !muted, props.onBack);
  useClearStatusBar(open && !muted && props.backdropColor !== undefined);
  if (open && !present) setPresent(true);

  useEffect(() => {
    if (open || !present) return;
    const leave = () => {
      setPresent(false);
      closed.current?.();
    };
    const { ms } = MOVES[animation];
    if (!ms) return leave();
    const timer = setTimeout(leave, ms);
    return () => clearTimeout(timer);
  }, [open, present, animation]);

  return present ? <Layer muted={muted} {...props} /> : null;
}

function Layer(props: OverlayProps & { muted: boolean }) {
  const [layer, setLayer] = useState<HTMLElement>();
  const look = useRef(useContext(SceneLook));
  const latest = useRef(props);
  latest.current = props;
  /** Taken before a field of the content takes the focus by itself. */
  const before = useRef<Element>(null);
  const isInFront = props.open && !props.muted;
  // No layout effect: at the end of one React puts the focus back to where it was.
  useEffect(() => {
    if (!layer || !isInFront) return;
    const leave = bringToFront(layer, before.current ?? document.activeElement);
    before.current = null;
    return leave;
  }, [layer, isInFront]);
  useLayoutEffect(() => {
    const added = addLayer(OVERLAY_LEVEL, look.current);
    // The second tap of a double tap would press a button again that is on its way out.
    const hear = (event: Event) => latest.current.open || event.stopImmediatePropagation();
    added.addEventListener('click', hear, true);
    added.addEventListener('keydown', ({ key, isComposing }) => {
      if (key === 'Escape' && !isComposing && latest.current.open) latest.current.onBack();
    });
    before.current = document.activeElement;
    setLayer(added);
    return () => added.remove();
  }, []);
  useLayoutEffect(() => {
    if (layer) layer.style.visibility = props.muted ? 'hidden' : '';
  }, [layer, props.muted]);
  return layer ? createPortal(<Surface {...props} />, layer) : null;
}

/** For the ground beside a layer: it takes taps, but no key leads to it. */
export const tapOnly = { focusable: false };

function Surface(props: OverlayProps) {
  const { open, animation, backdropColor, fill, label, onBackdropPress, children } = props;
  const { ms, away, fades, place } = MOVES[animation];
  const [entered, setEntered] = useState(ms === 0);
  const content = useRef<View>(null);
  useLayoutEffect(() => {
    // The browser has to see the first position, or there is nothing to move from.
    void elementOf(content.current)?.offsetHeight;
    setEntered(true);
  }, []);
  const inPlace = open && entered;
  const transition = {
    transitionDuration: `${ms}ms`,
    transitionTimingFunction: 'cubic-bezier(0.2, 0.8, 0.3, 1)',
  };
  const stretched = fill || place === 'stretch';
  /** What a keyboard pushes up from the lower edge leaves the clock free. */
  const paddingTop = !stretched && place === 'flex-end' ? globals.statusBarHeight : 0;
  const isStill = lessMotion();
  return (
    <View
      pointerEvents={open ? 'auto' : 'none'}
      style={[styles.surface, { justifyContent: stretched ? 'flex-start' : place, paddingTop }]}
    >
      <TouchableWithoutFeedback {...tapOnly} onPress={onBackdropPress}>
        <View
          testID="overlay-backdrop"
          style={[
            StyleSheet.absoluteFill,
            { backgroundColor: backdropColor, opacity: inPlace ? 1 : 0 },
            web({ transitionProperty: 'opacity', touchAction: 'none', ...transition }),
          ]}
        />
      </TouchableWithoutFeedback>
      <View
        ref={content}
        role="dialog"
        aria-modal
        // On its way out nobody is told of it.
        aria-hidden={open ? undefined : true}
        aria-label={label}
        pointerEvents="box-none"
        style={[
          stretched ? styles.stretched : styles.placed,
          web({
            transitionProperty: 'transform, opacity',
            ...transition,
            transform: inPlace || isStill ? 'none' : away,
            opacity: inPlace || !(fades || (isStill && away !== 'none')) ? 1 : 0,
          }),
        ]}
      >
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  surface: { flex: 1, overflow: 'hidden' },
  stretched: { flex: 1 },
  placed: { alignItems: 'center', maxHeight: '100%' },
});
