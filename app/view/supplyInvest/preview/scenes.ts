import { scenesOf } from '@app/services/sceneRouter';

export const previewScenes = scenesOf('supplyInvest', []);
