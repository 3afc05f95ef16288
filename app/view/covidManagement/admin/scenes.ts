import { scenesOf } from '@app/services/sceneRouter';

export const adminScenes = scenesOf('covidManagement', []);
