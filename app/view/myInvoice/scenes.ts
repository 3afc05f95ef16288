import { scenesOf } from '@app/services/sceneRouter';

export const myInvoiceScenes = scenesOf('myInvoice', [
  {
    key: 'invoiceList',
    title: '我的发票',
    component: () => import('./InvoiceListPage').then((m) => m.InvoiceListPage),
  },
  {
    key: 'invoiceEdit',
    title: '发票新增/编辑',
    component: () => import('./InvoiceEditPage').then((m) => m.InvoiceEditPage),
  },
  {
    key: 'invoiceDetail',
    needsSubject: true,
    title: '发票详情',
    component: () => import('./InvoiceDetailPage').then((m) => m.InvoiceDetailPage),
  },
  {
    key: 'popSelectCompany',
    title: '发票详情',
    component: () => import('./SelectCompanyPage').then((m) => m.SelectCompanyPage),
  },
]);
