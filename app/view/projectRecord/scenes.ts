import { scenesOf } from '@app/services/sceneRouter';

export const projectRecordScenes = scenesOf('projectRecord', []);
