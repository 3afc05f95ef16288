import { baseUrls } from '@app/services/config';
import { globals } from '@app/services/globals';

/** Page outside the app that shows a discussion group; it asks the group's address itself. */
export function invitationLink(id: string, url: string) {
  const discussShareData = { userId: globals.userInfo?.id, id, url, isShare: true };
  return `${baseUrls.TavrinShare}#/discussByGroup?data=${encodeURIComponent(JSON.stringify(discussShareData))}`;
}
