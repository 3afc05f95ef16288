import { scenesOf } from '@app/services/sceneRouter';

export const visitScenes = scenesOf('crm', []);
