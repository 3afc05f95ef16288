import { scenesOf } from '@app/services/sceneRouter';

export const browseScenes = scenesOf('activityNew', []);
