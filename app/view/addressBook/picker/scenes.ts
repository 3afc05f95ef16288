/*
 * Registers the picker's page, loaded by a dynamic import when its component is asked for.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const pickerScenes = scenesOf('addressBookControl', [
  {
    key: 'addressBookSelectPage',
    title: '通讯录选择',
    component: () => import('./PersonPickerPage').then((m) => m.PersonPickerPage),
  },
]);
