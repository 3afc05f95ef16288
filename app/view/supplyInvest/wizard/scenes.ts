import { scenesOf } from '@app/services/sceneRouter';

export const wizardScenes = scenesOf('supplyInvest', []);
