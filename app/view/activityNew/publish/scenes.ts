import { scenesOf } from '@app/services/sceneRouter';

export const publishScenes = scenesOf('activityNew', []);
