/*
 * Lists the pages that can follow a photograph. Each component sits behind a dynamic import, so
 * its module loads when the page is first asked for; the card and invoice results share one
 * module.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const photoScenes = scenesOf('scanCodeAndOcr', [
  {
    key: 'CropPage',
    title: 'CropPage',
    component: () => import('./CropPage').then((m) => m.CropPage),
  },
  {
    key: 'PhotoHandlePage',
    title: 'PhotoHandlePage',
    component: () => import('./PhotoHandlePage').then((m) => m.PhotoHandlePage),
  },
  {
    key: 'OCRResultPage',
    title: '识别结果',
    component: () => import('./OCRResultPage').then((m) => m.OCRResultPage),
  },
  {
    key: 'BusinessCardResult',
    title: '查看名片',
    component: () => import('./ResultPages').then((m) => m.BusinessCardResult),
  },
  {
    key: 'InvoiceResult',
    title: '查看发票',
    component: () => import('./ResultPages').then((m) => m.InvoiceResult),
  },
]);
