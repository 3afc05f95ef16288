import { OtherConfig } from '@app/services/config/layout';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { jumpToPage } from '@app/services/router/jumpToPage';

/** A phone without an app for the link says so itself. */
const open = (link: string) => void host.Linking.openURL(link).catch(() => {});

export function dial(number = '') {
  if (number) open(`tel:${number}`);
}

/**
 * A new mail in the app for those who are signed in and have a mailbox there, also without an address; else in the
 * phone's mail app.
 */
export function writeMail(email = '') {
  const { access_token, isOpenEmail } = globals.userInfo ?? {};
  if (OtherConfig.EmailSwitch && access_token && isOpenEmail)
    jumpToPage('editEmail', { emailType: 'edit', email });
  else if (email) open(`mailto:${email}`);
}
