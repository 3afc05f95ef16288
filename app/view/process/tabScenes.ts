import { scenesOf } from '@app/services/sceneRouter';

export const approvalScenes = scenesOf('main', []);
