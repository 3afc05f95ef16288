import './utils';
import { lockQuestions } from '@app/components/kit/overlay';
import type { ReactNode } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { View } from 'react-native';
import { afterEach } from 'vitest';

let root: Root | undefined;
let screen: HTMLElement | undefined;

afterEach(() => {
  root?.unmount();
  screen?.remove();
  root = undefined;
  // No page takes them along.
  lockQuestions(true);
  lockQuestions(false);
});

/** Draws an element over the whole phone screen; a second call in a test draws it anew in its place. */
export async function show(element: ReactNode) {
  if (!root) {
    document.body.style.margin = '0';
    screen = document.createElement('div');
    document.body.append(screen);
    root = createRoot(screen);
  }
  root.render(<View style={{ height: 800, overflow: 'hidden' }}>{element}</View>);
  await new Promise((drawn) => setTimeout(drawn, 50));
}
