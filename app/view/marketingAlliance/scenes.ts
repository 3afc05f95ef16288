import { scenesOf } from '@app/services/sceneRouter';

export const marketingAllianceScenes = scenesOf('marketingAlliance', []);
