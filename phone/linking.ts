import type { LinkingFace } from '@app/services/native/types';
import { recordCall } from './calls';
import { latePart } from './latePart';
import { isHandset, linkedSystem } from './profile';
import { hasRealServers } from './realServers';

/** By the schemes of their links. */
const mapApps = { android: ['androidamap', 'bdapp'], ios: ['iosamap', 'baidumap'] };
let installed: readonly string[] | undefined;

/** Without a list the phone has all that there are for it; a computer has none, unless it plays a phone. */
export function installMapApps(schemes?: readonly string[]) {
  installed = schemes;
}

function kindOf(url: string) {
  const scheme = /^[a-z]+(?=:)/i.exec(url)?.[0].toLowerCase() ?? '';
  const offered = isHandset || !hasRealServers() ? mapApps[linkedSystem()] : [];
  return /^(https?|tel|sms|mailto)$/.test(scheme) || (installed ?? offered).includes(scheme)
    ? scheme
    : undefined;
}

const nothingOpens = (url: string) => new Error(`没有可以打开该链接的应用: ${url}`);
/** Milliseconds until another app is in front. */
const PATIENCE = 3000;

/** A browser does not tell which apps a real phone has: without the one that is meant the page stays in front. */
const leaveFor = (url: string) =>
  new Promise<void>((resolve, reject) => {
    const stay = new AbortController();
    const left = () => {
      stay.abort();
      resolve();
    };
    const { signal } = stay;
    window.addEventListener('blur', left, { signal });
    document.addEventListener('visibilitychange', left, { signal });
    const late = setTimeout(() => {
      stay.abort();
      reject(nothingOpens(url));
    }, PATIENCE);
    signal.addEventListener('abort', () => clearTimeout(late));
    location.href = url;
  });

/** A lone "%" in an address hinders no phone. */
function decoded(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

const outgoing = latePart(() => import('./outgoing'));

export const Linking: LinkingFace = {
  get system() {
    return linkedSystem();
  },
  async openURL(url) {
    const kind = kindOf(url);
    if (!kind) throw nothingOpens(url);
    recordCall('openURL', url);
    if (kind.startsWith('http')) window.open(url, '_blank', 'noopener');
    else if (isHandset && /^(tel|sms|mailto)$/.test(kind)) location.href = url;
    else if (isHandset) await leaveFor(url);
    else if (hasRealServers() && kind === 'mailto') location.href = url;
    else {
      const { showOutgoing } = await outgoing();
      showOutgoing(kind, decoded(url.slice(kind.length + 1)));
    }
  },
  canOpenURL: async (url) => kindOf(url) !== undefined,
  getInitialURL: async () => null,
};
