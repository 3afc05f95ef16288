import { scenesOf } from '@app/services/sceneRouter';

export const demoListScenes = scenesOf('demoList', []);

/** The trial of a filter stands among the scenes of the address book. */
export const filterTrialScenes = scenesOf('tabAddressBook', []);
