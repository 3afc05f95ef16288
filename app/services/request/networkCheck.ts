import { appConstants } from '../config';
import { host } from '../native/host';

/** Only production builds ask the phone; the others say yes before the call returns. */
export const networkCheck = {
  netIsConnected(callback: (connected: boolean) => void) {
    if (!appConstants.IsProduct) return callback(true);
    host.NetInfo.fetch().then(
      ({ isConnected }) => callback(isConnected),
      () => callback(true),
    );
  },
};
