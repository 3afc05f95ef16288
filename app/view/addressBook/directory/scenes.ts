import { scenesOf } from '@app/services/sceneRouter';

export const directoryScenes = scenesOf('tabAddressBook', []);
