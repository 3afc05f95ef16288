import { baseUrls } from '@app/services/config';
import { mailSuffix } from '@app/services/config/mailSuffix';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { PickedPerson } from '@app/services/native/types';
import { cookieTime } from '@app/services/request/cookies';
import type { UserInfo } from '@app/services/session/types';

/** What the web mail signs the user in with. */
interface MailSignOnRecord {
  account?: string;
  location: 'O365' | '';
  encryption: string;
  appToken?: string;
  domain: '';
  /** Address of the user's head photo. */
  header?: string;
}

export function signOnRecord(user: UserInfo, header?: string): MailSignOnRecord {
  const { o365, e_Mail, logonName, access_token } = user;
  return {
    account: o365 === true ? e_Mail || logonName + mailSuffix : logonName,
    location: o365 === true ? 'O365' : '',
    encryption: globals.accountInfo?.rsaPwd ?? '',
    appToken: access_token,
    domain: '',
    ...(header && { header }),
  };
}

/** The web mail learns from a cookie which mail it is to open. */
export function writeMailCookie(mailId: string, { expires_time }: UserInfo) {
  const domain = baseUrls.DomainEmail ?? '';
  host.CookieManager.set({
    name: 'mailId',
    value: encodeURIComponent(mailId),
    domain,
    origin: domain,
    path: '',
    version: '1',
    expiration: cookieTime(expires_time),
  });
}

const networkStates: Record<string, number> = { wifi: 2, cell: 1, cellular: 1, mobile: 1, unknown: 1 };
/** 0 no network, 1 cellular or unidentified, 2 Wi-Fi. */
export const networkState = (type: string) => networkStates[type.toLowerCase()] ?? 0;

/** The picked colleagues who can be written to. */
export const mailContacts = (persons: PickedPerson[]) =>
  persons
    .map(({ displayName, mail, email, departmentName }) => ({
      account: displayName,
      email: mail || email,
      position: departmentName,
      userName: displayName,
    }))
    .filter((contact) => contact.email);
