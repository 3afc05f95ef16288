import { scenesOf } from '@app/services/sceneRouter';

export const activityNewScenes = scenesOf('activityNew', []);
