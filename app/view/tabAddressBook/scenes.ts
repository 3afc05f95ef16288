import { scenesOf } from '@app/services/sceneRouter';

export const tabAddressBookScenes = scenesOf('tabAddressBook', []);
