import type { SubSceneEntry } from '@app/services/sceneRouter/types';

export const planManageScenes: SubSceneEntry[] = [];
