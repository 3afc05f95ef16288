import { scenesOf } from '@app/services/sceneRouter';

export const businessCardScenes = scenesOf('businessCard', []);
