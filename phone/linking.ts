import type { LinkingFace } from '@app/services/native/types';
import { recordCall } from './calls';
import { isHandset } from './profile';

const kindOf = (url: string) => /^(https?|tel|sms|mailto):/i.exec(url)?.[1].toLowerCase();

/** A lone "%" in an address hinders no phone. */
function decoded(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

export const Linking: LinkingFace = {
  async openURL(url) {
    const kind = kindOf(url);
    if (!kind) throw new Error(`没有可以打开该链接的应用: ${url}`);
    recordCall('openURL', url);
    if (kind.startsWith('http')) window.open(url, '_blank', 'noopener');
    else if (isHandset) location.href = url;
    else {
      const { showOutgoing } = await import('./outgoing');
      showOutgoing(kind, decoded(url.slice(kind.length + 1)));
    }
  },
  canOpenURL: async (url) => kindOf(url) !== undefined,
  getInitialURL: async () => null,
};
