import { scenesOf } from '@app/services/sceneRouter';

export const externalScenes = scenesOf('tabAddressBook', []);
