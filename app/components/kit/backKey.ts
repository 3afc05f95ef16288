import { host } from '@app/services/native/host';
import { useContext, useEffect, useRef } from 'react';
import { isInFront, RouteKey } from './coverage';

/** Takes the back key while `active`. What was opened last is asked first, so the key closes the topmost. */
export function useBackKey(active: boolean, onBack: () => void, isInFront = () => true) {
  const latest = useRef({ onBack, isInFront });
  latest.current = { onBack, isInFront };
  useEffect(() => {
    if (!active) return;
    const key = host.BackHandler.addEventListener('hardwareBackPress', () => {
      if (!latest.current.isInFront()) return false;
      latest.current.onBack();
      return true;
    });
    return () => key.remove();
  }, [active]);
}

/** Takes the back key for the page that draws it, and leaves it to the pages that are opened above. */
export function BackKey({ onPress }: { onPress: () => void }) {
  const page = useContext(RouteKey);
  useBackKey(true, onPress, () => isInFront(page));
  return null;
}
