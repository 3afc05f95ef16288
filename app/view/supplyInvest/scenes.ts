import { scenesOf } from '@app/services/sceneRouter';

export const supplyInvestScenes = scenesOf('supplyInvest', []);
