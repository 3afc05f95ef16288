import { scenesOf } from '@app/services/sceneRouter';

export const crmScenes = scenesOf('crm', []);
