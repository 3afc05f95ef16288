import type { CommonToolsFace } from '@app/services/native/types';
import { BackHandler } from './backKey';
import { profile } from './profile';

const NAVIGATION_BAR = 48;

let isShut = () => false;
export const arePagesHeld = () => isShut();

export const CommonTools: CommonToolsFace = {
  // The keys of this phone lie below its screen.
  isNavigationBarExist: async () => false,
  getNavigationHeight: async () => NAVIGATION_BAR * profile.pixelRatio,
  onBackPressed: () => BackHandler.exitApp(),
  closePages() {
    for (const page of [...document.querySelectorAll('.phone-screen')].reverse())
      page.dispatchEvent(new Event('cancel', { cancelable: true }));
  },
  holdPagesWhile(condition) {
    isShut = condition;
  },
};
