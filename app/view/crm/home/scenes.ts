import { scenesOf } from '@app/services/sceneRouter';

export const homeScenes = scenesOf('crm', [
  { key: 'crmHome', title: '', component: () => import('./CRMHome').then((m) => m.CRMHome) },
  {
    key: 'crmTagSelected',
    component: () => import('./picker/CRMTagSelected').then((m) => m.CRMTagSelected),
  },
  {
    key: 'crmCustomerType',
    component: () => import('./picker/CRMCustomerType').then((m) => m.CRMCustomerType),
  },
  // These two are opened by each other's names.
  { key: 'crmInformation', component: () => import('./ClientManageHome').then((m) => m.ClientManageHome) },
  { key: 'clientManageHome', component: () => import('./CRMInformation').then((m) => m.CRMInformation) },
  { key: 'clientSearch', component: () => import('./ClientSearch').then((m) => m.ClientSearch) },
  { key: 'crmCustomerList', component: () => import('./CRMCustomerList').then((m) => m.CRMCustomerList) },
  { key: 'crmVisitList', component: () => import('./CRMVisitList').then((m) => m.CRMVisitList) },
]);
