import type { SplashScreenFace } from '@app/services/native/types';

/** The next start begins as dark as the app is now. */
export function darkenSplash(isNight: boolean) {
  if (isNight) localStorage.setItem('night', '1');
  else localStorage.removeItem('night');
}

/** The start picture is part of the page, so that it shows before any script has run. */
export const SplashScreen: SplashScreenFace = {
  hide() {
    const picture = document.getElementById('splash');
    if (!picture) return;
    picture.id = '';
    // Whoever calls opens the next page at once: it should be under the picture when that goes.
    requestAnimationFrame(() => picture.remove());
  },
};
