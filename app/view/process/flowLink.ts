import { baseUrls } from '@app/services/config';
import { setting } from '@app/services/config/settings';

/** Words in the names of the hosts that workflow pages come from. */
const hostWords = () =>
  setting('flowHostWords', new URL(baseUrls.FlowWaitListURL, location.href).hostname).split(',');

/** Whether a pasted text is the address of a flow. Only then is it opened, with the user's session. */
export function isFlowLink(text: string): boolean {
  try {
    const { protocol, hostname } = new URL(text.trim());
    return /^https?:$/.test(protocol) && hostWords().some((word) => word && hostname.includes(word));
  } catch {
    return false;
  }
}
