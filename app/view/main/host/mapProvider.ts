import { apiTableIndex } from '@app/services/api';
import { globals } from '@app/services/globals';
import { storeUserInfo } from '@app/services/session';

/** Which map provider the user has; a reply for somebody who signed out meanwhile is dropped. */
export function refreshMapProvider(then = () => {}) {
  const asked = globals.userInfo?.logonName;
  globals.requestUtils.getTR(apiTableIndex.MainApi.getLocationMapType, {}, (ok, isBaidu) => {
    const user = globals.userInfo;
    if (!user || user.logonName !== asked || globals.myActions.currentScene === 'login') return;
    if (ok) {
      user.isBaidu = isBaidu;
      void storeUserInfo();
    }
    then();
  });
}
