/*
 * Registers two scanners in separate groups, one common and one for the address book, and loads
 * their pages on demand.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const scanCodeScenes = scenesOf('common', [
  { key: 'scanCode', title: '二维码', component: () => import('./ScanCodePage').then((m) => m.ScanCodePage) },
]);

export const scanImportScenes = scenesOf('tabAddressBook', [
  {
    key: 'scanImport',
    title: '扫一扫',
    component: () => import('./ScanImportPage').then((m) => m.ScanImportPage),
  },
]);
