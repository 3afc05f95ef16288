import { baseUrls } from '@app/services/config';
import { outside } from '@app/services/config/settings';
import { globals } from '@app/services/globals';

/** Page outside the app that shows a discussion group; it asks the group's address itself. */
export function invitationLink(id: string, url: string) {
  const api = outside('TROfficeApi', url);
  const discussShareData = { userId: globals.userInfo?.id, id, url: api, isShare: true };
  return `${outside('TavrinShare', baseUrls.TavrinShare)}#/discussByGroup?data=${encodeURIComponent(JSON.stringify(discussShareData))}`;
}
