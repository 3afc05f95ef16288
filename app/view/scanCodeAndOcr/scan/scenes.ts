/*
 * Lists one page for the scan scenes; its module is imported only when `component` is called.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const scanScenes = scenesOf('scanCodeAndOcr', [
  {
    key: 'ScanCodeOCRPage',
    title: 'ScanCodeOCRPage',
    component: () => import('./ScanCodeOCRPage').then((m) => m.ScanCodeOCRPage),
  },
]);
