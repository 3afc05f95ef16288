import type { CommonToolsFace } from '@app/services/native/types';
import { BackHandler } from './backKey';
import { profile } from './profile';

/** The keys of this phone lie below its screen, unless a test puts them on it. */
export const navigationBar = { shown: false, height: 48 };

export const CommonTools: CommonToolsFace = {
  isNavigationBarExist: async () => navigationBar.shown,
  getNavigationHeight: async () => navigationBar.height * profile.pixelRatio,
  onBackPressed: () => BackHandler.exitApp(),
  closePages() {
    for (const page of [...document.querySelectorAll('.phone-screen')].reverse())
      page.dispatchEvent(new Event('cancel', { cancelable: true }));
  },
};
