import { StyleSheet, Text, View } from 'react-native';
import { LoadingBox } from './LoadingBox';
import { mountOverlay } from './overlay';

let message: { text: string; timer: ReturnType<typeof setTimeout> } | undefined;
let loading: Array<{ text: string }> = [];
let overlay: ReturnType<typeof mountOverlay> | undefined;

function draw() {
  if (!message && !loading.length) {
    overlay?.remove();
    overlay = undefined;
    return;
  }
  const latest = loading.at(-1);
  const element = (
    <View pointerEvents="none" style={styles.screen}>
      {latest ? <LoadingBox text={latest.text} /> : null}
      {message ? (
        <View role="status" style={styles.message}>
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
  const timer = setTimeout(() => {
    message = undefined;
    draw();
  }, seconds * 1000);
  message = { text: String(text), timer };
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

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  message: {
    maxWidth: '86%',
    paddingHorizontal: 18,
    paddingVertical: 12,
    borderRadius: 8,
    backgroundColor: 'rgba(46,47,50,0.92)',
  },
  text: { fontSize: 15, lineHeight: 22, color: '#ffffff', textAlign: 'center' },
});
