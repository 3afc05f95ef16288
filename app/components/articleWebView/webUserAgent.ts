import { globals } from '@app/services/globals';
import { applicationId } from '@app/services/request/headers';

/** How the app names itself and the signed-in user to the group's web apps. */
export const webUserAgent = () => `${applicationId}|${globals.userInfo?.proxyToken ?? ''}`;
