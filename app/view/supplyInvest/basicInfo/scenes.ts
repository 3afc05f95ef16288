import { scenesOf } from '@app/services/sceneRouter';

export const basicInfoScenes = scenesOf('supplyInvest', []);
