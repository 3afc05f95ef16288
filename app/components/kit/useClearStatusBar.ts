import { host } from '@app/services/native/host';
import { useEffect } from 'react';

const CLEAR = 'transparent';

let active = 0;
let former = CLEAR;

/** Takes the ground off the status bar, so that a pop-up darkens the screen up to its upper edge. */
export function useClearStatusBar(covers: boolean) {
  useEffect(() => {
    if (!covers) return;
    const { StatusBar } = host;
    if (active === 0) former = StatusBar.state.backgroundColor;
    active += 1;
    StatusBar.setBackgroundColor(CLEAR);
    return () => {
      active -= 1;
      // Whoever has set the bar meanwhile meant what is on the screen now.
      if (active === 0 && StatusBar.state.backgroundColor === CLEAR) StatusBar.setBackgroundColor(former);
    };
  }, [covers]);
}
