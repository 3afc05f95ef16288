import { scenesOf } from '@app/services/sceneRouter';

export const hubScenes = scenesOf('supplyInvest', []);
