import { scenesOf } from '@app/services/sceneRouter';

export const ruleScenes = scenesOf('travelApplication', []);
