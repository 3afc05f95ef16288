/*
 * Registers the entry, scanner and details pages of payment orders under the keys used to jump to
 * them; each page's module is imported only when its `component` function is called.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const paymentOrderScenes = scenesOf('paymentOrder', [
  {
    key: 'paymentOrder',
    title: '扫描支付单',
    component: () => import('./PaymentOrderEntryPage').then((m) => m.PaymentOrderEntryPage),
  },
  {
    key: 'paymentOrderScan',
    title: '扫描支付单',
    component: () => import('./PaymentOrderScanPage').then((m) => m.PaymentOrderScanPage),
  },
  {
    key: 'paymentOrderDetails',
    title: '详情',
    component: () => import('./PaymentOrderDetailsPage').then((m) => m.PaymentOrderDetailsPage),
  },
]);
