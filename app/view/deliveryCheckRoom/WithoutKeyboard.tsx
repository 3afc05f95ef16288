import { host } from '@app/services/native/host';
import { type ReactNode, useEffect, useState } from 'react';

/** Buttons at the lower edge: while somebody types, the form needs their place. */
export function WithoutKeyboard({ children }: { children: ReactNode }) {
  const [isTyping, setTyping] = useState(false);
  useEffect(() => {
    const { Keyboard } = host;
    const shown = Keyboard.addListener('keyboardDidShow', () => setTyping(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => setTyping(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return isTyping ? null : children;
}
