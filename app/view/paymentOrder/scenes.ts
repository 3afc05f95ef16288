import type { SceneEntry } from '@app/services/sceneRouter/types';

const common = { moduleName: 'paymentOrder', hideNavBar: true };

export const paymentOrderScenes: SceneEntry[] = [
  {
    ...common,
    key: 'paymentOrder',
    title: '扫描支付单',
    component: () => import('./PaymentOrderEntryPage').then((m) => m.PaymentOrderEntryPage),
  },
  {
    ...common,
    key: 'paymentOrderScan',
    title: '扫描支付单',
    component: () => import('./PaymentOrderScanPage').then((m) => m.PaymentOrderScanPage),
  },
  {
    ...common,
    key: 'paymentOrderDetails',
    title: '详情',
    component: () => import('./PaymentOrderDetailsPage').then((m) => m.PaymentOrderDetailsPage),
  },
];
