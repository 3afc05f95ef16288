import { scenesOf } from '@app/services/sceneRouter';

export const oldPickerScenes = scenesOf('tabAddressBook', []);
