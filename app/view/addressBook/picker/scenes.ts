import { scenesOf } from '@app/services/sceneRouter';

export const pickerScenes = scenesOf('addressBookControl', []);
