import type { SceneEntry } from '@app/services/sceneRouter/types';

export const enterPriseEmailScenes: SceneEntry[] = [];
