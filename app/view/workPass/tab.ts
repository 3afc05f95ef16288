import { currentPlatform } from '@app/services/appMenus';
import { lastLook } from './lastLook';

/** Work tab. */
export const loadTab = async () => {
  // Read ahead like the page: after the sign-in it would wait behind all that a start writes.
  void currentPlatform();
  const [{ WorkPassPage }] = await Promise.all([import('./WorkPassPage'), lastLook.read()]);
  return WorkPassPage;
};
