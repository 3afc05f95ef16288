import { scenesOf } from '@app/services/sceneRouter';

export const businessCardScenes = scenesOf('businessCard', [
  {
    key: 'businessCardMsg',
    title: '我的名片',
    component: () => import('./scanned/ScannedPage').then((m) => m.ScannedCardPage),
  },
  {
    key: 'invoice',
    title: '查看发票',
    component: () => import('./scanned/ScannedPage').then((m) => m.ScannedInvoicePage),
  },
]);
