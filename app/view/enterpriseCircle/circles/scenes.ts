import { scenesOf } from '@app/services/sceneRouter';

export const circlesScenes = scenesOf('enterpriseCircle', []);
