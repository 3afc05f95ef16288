import type { SceneEntry } from '@app/services/sceneRouter/types';

let loading: Promise<SceneEntry[]> | undefined;

/**
 * Addresses, texts and scenes of all features. The first screen needs none, so it does not wait for them; everything
 * that a signed-in user sees comes after them.
 */
export function loadFeatures(): Promise<SceneEntry[]> {
  loading ??= import('./features').then(
    ({ sceneRegistry }) => sceneRegistry,
    (error) => {
      loading = undefined;
      throw error;
    },
  );
  return loading;
}
