import { scenesOf } from '@app/services/sceneRouter';

export const editScenes = scenesOf('crm', []);
