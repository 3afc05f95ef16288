import { readSettings } from '@app/services/config/settings';

/** With real servers behind the page the phone makes nothing up either: no talks, places, photos, steps. */
export const hasRealServers = () => readSettings().hasRealServers === true;

/** For what has only a stand-in here. */
export async function tellUnconnected(name: string) {
  const { tell } = await import('./systemDialog');
  await tell('', `${name}尚未接入`);
}
