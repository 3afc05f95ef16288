import { host } from '../native/host';
import { services } from '../registry';

/** Runs a mini program of the app's container and records under `trackName` how long it is used. */
export function launchMini(
  appId: string,
  header: Record<string, unknown>,
  trackName: string,
  hideTitle = true,
) {
  const stay = host.Tracking.beginDuration(trackName);
  services.miniProgramBridge.LaunchMini(appId, header, hideTitle, () => host.Tracking.endDuration(stay));
}
