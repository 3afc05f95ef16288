import { host } from '@app/services/native/host';
import { useEffect, useRef } from 'react';

/** Takes the back key while `active`. What was opened last is asked first, so the key closes the topmost. */
export function useBackKey(active: boolean, onBack: () => void) {
  const latest = useRef(onBack);
  latest.current = onBack;
  useEffect(() => {
    if (!active) return;
    const key = host.BackHandler.addEventListener('hardwareBackPress', () => {
      latest.current();
      return true;
    });
    return () => key.remove();
  }, [active]);
}
