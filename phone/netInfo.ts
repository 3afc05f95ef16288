import { createListeners } from '@app/services/events/listeners';
import type { NetInfoFace, NetInfoState } from '@app/services/native/types';

const changes = createListeners<NetInfoState>();
let reachabilityUrl = '/';
let switchedTo: boolean | 'cellular' = true;

async function reaches(url: string) {
  try {
    await fetch(url, { method: 'HEAD', cache: 'no-store', signal: AbortSignal.timeout(2000) });
    return true;
  } catch {
    return false;
  }
}

/** A browser without a network says offline, too, when the server runs on the same machine: then ask it. */
async function fetchState(): Promise<NetInfoState> {
  const isConnected = !!switchedTo && (navigator.onLine || (await reaches(reachabilityUrl)));
  if (!isConnected) return { isConnected, type: 'none' };
  const { connection } = navigator as { connection?: { type?: string } };
  const isCellular = [switchedTo, connection?.type].includes('cellular');
  return { isConnected, type: isCellular ? 'cellular' : 'wifi' };
}

const tell = async () => changes.emit(await fetchState());

export function followNetwork() {
  window.addEventListener('online', tell);
  window.addEventListener('offline', tell);
}

/** Flight mode, or no Wi-Fi; requests of the page itself are not held back. */
export function switchNetwork(to: boolean | 'cellular') {
  switchedTo = to;
  void tell();
}

export const NetInfo: NetInfoFace = {
  fetch: fetchState,
  addEventListener: changes.add,
  configure(options) {
    reachabilityUrl = options.reachabilityUrl || reachabilityUrl;
  },
};
