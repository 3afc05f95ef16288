import type { SubSceneEntry } from '@app/services/sceneRouter/types';

export const deliveryCheckRoomScenes: SubSceneEntry[] = [];
