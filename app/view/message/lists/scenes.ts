import type { SceneEntry } from '@app/services/sceneRouter/types';

export const messageListScenes: SceneEntry[] = [];
