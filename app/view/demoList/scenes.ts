import { scenesOf } from '@app/services/sceneRouter';

export const demoListScenes = scenesOf('demoList', []);
