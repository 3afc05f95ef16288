import { scenesOf } from '@app/services/sceneRouter';

export const businessCardScenes = scenesOf('businessCard', [
  {
    key: 'businessCardEdit',
    title: '编辑名片',
    component: () => import('./edit/BusinessCardEditPage').then((m) => m.BusinessCardEditPage),
  },
  {
    key: 'businessCardDetail',
    title: '名片详情',
    component: () => import('./card/BusinessCardDetailPage').then((m) => m.BusinessCardDetailPage),
  },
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
  {
    key: 'myQRCode',
    title: '我的名片二维码',
    component: () => import('./qrCode/MyQRCodePage').then((m) => m.MyQRCodePage),
  },
]);
