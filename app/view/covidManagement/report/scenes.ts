import { scenesOf } from '@app/services/sceneRouter';

export const reportScenes = scenesOf('covidManagement', []);
