import { scenesOf } from '@app/services/sceneRouter';

export const covidManagementScenes = scenesOf('covidManagement', []);
