import { Platform } from '@app/services/native/host';

/** A ticket signs the user in at the web app. */
export const withTicket = (url: string, ticket: string) =>
  `${url}${url.includes('?') ? '&' : '?'}t=${encodeURIComponent(ticket)}`;

/**
 * A record as the value of a query field. On Android the web apps read the text as it stands, so only what would
 * end the field or read as something else is escaped.
 */
function recordInAddress(record: object): string {
  const text = JSON.stringify(record);
  return Platform.OS === 'ios'
    ? encodeURIComponent(text)
    : text.replace(/[%#&+]/g, (character) => encodeURIComponent(character));
}

export const withData = (url: string, record: object) => `${url}?data=${recordInAddress(record)}`;

/** As readable as it can be made; an address with a stray "%" stays as it is. */
export function readableAddress(address: string): string {
  try {
    return decodeURIComponent(address);
  } catch {
    return address;
  }
}

export const isWebAddress = (address: unknown): address is string =>
  typeof address === 'string' && /^https?:\/\//i.test(address);
