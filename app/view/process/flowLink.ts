import { setting } from '@app/services/config/settings';
import { mayReceiveSession } from '@app/services/native/mayReceiveSession';

/** Words in the names of further hosts that workflow pages come from, joined by commas. */
const hostWords = () => setting('flowHostWords', '').split(',');

/** Whether a pasted text is the address of a flow: a page of the group's hosts, by their own names or by the app's. */
export function isFlowLink(text: string): boolean {
  const address = text.trim();
  if (mayReceiveSession(address)) return true;
  try {
    const { protocol, hostname } = new URL(address);
    return /^https?:$/.test(protocol) && hostWords().some((word) => word && hostname.includes(word));
  } catch {
    return false;
  }
}
