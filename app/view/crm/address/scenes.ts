import { scenesOf } from '@app/services/sceneRouter';

export const addressScenes = scenesOf('crm', []);
