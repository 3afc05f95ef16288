import type { LinkingFace } from '@app/services/native/types';
import { recordCall } from './calls';
import { isHandset } from './profile';

/** By the schemes of their links. A browser does not tell which of them a real phone has. */
const mapApps = ['androidamap', 'bdapp', 'iosamap', 'baidumap'];
let installed = mapApps;

export function installMapApps(schemes = mapApps) {
  installed = schemes;
}

function kindOf(url: string) {
  const scheme = /^[a-z]+(?=:)/i.exec(url)?.[0].toLowerCase() ?? '';
  return /^(https?|tel|sms|mailto)$/.test(scheme) || installed.includes(scheme) ? scheme : undefined;
}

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
