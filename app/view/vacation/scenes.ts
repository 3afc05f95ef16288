import { applyScenes } from './apply/scenes';
import { listsScenes } from './lists/scenes';

export const vacationScenes = [...applyScenes, ...listsScenes];
