import { browseScenes } from './browse/scenes';
import { publishScenes } from './publish/scenes';

export const activityNewScenes = [...browseScenes, ...publishScenes];
