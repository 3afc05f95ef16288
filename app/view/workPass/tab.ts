import { currentPlatform } from './menuStore';

/** Work tab. */
export const loadTab = () => {
  // Read ahead like the page: after the sign-in it would wait behind all that a start writes.
  void currentPlatform();
  return import('./WorkPassPage').then((m) => m.WorkPassPage);
};
