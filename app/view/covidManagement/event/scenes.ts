import { scenesOf } from '@app/services/sceneRouter';

export const eventScenes = scenesOf('covidManagement', []);
