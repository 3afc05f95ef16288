import type { SceneEntry } from '@app/services/sceneRouter/types';

export const enterpriseCircleScenes: SceneEntry[] = [];
