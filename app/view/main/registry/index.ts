import { host } from '@app/services/native/host';
import type { SceneEntry } from '@app/services/sceneRouter/types';

let loading: Promise<SceneEntry[]> | undefined;
let failures = 0;

/**
 * Addresses, texts and scenes of all features. The first screen needs none, so it does not wait for them; everything
 * that a signed-in user sees comes after them.
 */
export function loadFeatures(): Promise<SceneEntry[]> {
  loading ??= import('./features').then(
    ({ sceneRegistry }) => sceneRegistry,
    (error) => {
      loading = undefined;
      failures += 1;
      if (failures > 1) void host.renewApp?.();
      throw error;
    },
  );
  return loading;
}
