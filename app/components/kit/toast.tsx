import { StyleSheet, Text, View } from 'react-native';
import { LoadingBox } from './LoadingBox';
import { lessMotion } from './lessMotion';
import { mountOverlay } from './overlay';

interface Message {
  key: number;
  text: string;
  isLeaving: boolean;
  timer?: ReturnType<typeof setTimeout>;
}

const LEAVE_MS = 160;

let messages = 0;
let message: Message | undefined;
let loading: Array<{ text: string }> = [];
let overlay: ReturnType<typeof mountOverlay> | undefined;

function draw() {
  if (!message && !loading.length) {
    overlay?.remove();
    overlay = undefined;
    return;
  }
  const latest = loading.at(-1);
  const enter = lessMotion() ? styles.fadeIn : styles.growIn;
  const element = (
    <View pointerEvents="none" style={styles.screen}>
      {latest ? (
        <View role="status" style={enter}>
          <LoadingBox text={latest.text} />
        </View>
      ) : null}
      {message ? (
        // As an alert it is read out although it comes together with its text.
        <View
          key={message.key}
          role="alert"
          style={[styles.message, enter, message.isLeaving && styles.leaving]}
        >
          <Text style={styles.text}>{message.text}</Text>
        </View>
      ) : null}
    </View>
  );
  if (overlay) overlay.update(element);
  else overlay = mountOverlay(element, 'toast');
}

/** Shows a short message for some seconds; a newer one takes its place. Touches pass through it. */
export function infoToast(text: string, seconds = 1) {
  clearTimeout(message?.timer);
  messages += 1;
  const shown: Message = { key: messages, text: String(text), isLeaving: false };
  const leave = () => {
    shown.isLeaving = true;
    shown.timer = setTimeout(() => {
      message = undefined;
      draw();
    }, LEAVE_MS);
    draw();
  };
  shown.timer = setTimeout(leave, seconds * 1000);
  message = shown;
  draw();
}

/** Shows a spinner with a text until the answer is called. */
export function loadingToast(text = '加载中...'): () => void {
  const entry = { text };
  loading = [...loading, entry];
  draw();
  return () => {
    if (!loading.includes(entry)) return;
    loading = loading.filter((other) => other !== entry);
    draw();
  };
}

const enterFrom = (from: object) => ({
  animationKeyframes: { from: { opacity: 0, ...from } },
  animationDuration: '160ms',
  animationTimingFunction: 'ease-out',
});

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  fadeIn: enterFrom({}),
  growIn: enterFrom({ transform: 'scale(0.92)' }),
  leaving: { opacity: 0, transition: `opacity ${LEAVE_MS}ms ease-in` },
  message: {
    maxWidth: '86%',
    paddingHorizontal: 18,
    paddingVertical: 12,
    borderRadius: 8,
    backgroundColor: '#2e2f32',
  },
  text: { fontSize: 15, lineHeight: 22, color: '#ffffff', textAlign: 'center' },
});
