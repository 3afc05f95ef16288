/*
 * Registers the editing pages of the crm module under the keys that `jumpToPage` takes, such as
 * 'crmEdit'. Each component is a function around a dynamic import, so a page's module is asked for
 * when that function is called.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const editScenes = scenesOf('crm', [
  { key: 'crmEdit', component: () => import('./CRMEdit').then((m) => m.CRMEdit) },
  {
    key: 'customerDetail',
    needsSubject: true,
    component: () => import('./CustomerDetail').then((m) => m.CustomerDetail),
  },
  {
    key: 'projectSearchPage',
    component: () => import('./partners/ProjectSearchPage').then((m) => m.ProjectSearchPage),
  },
  {
    key: 'companySearchPage',
    component: () => import('./partners/CompanySearchPage').then((m) => m.CompanySearchPage),
  },
  { key: 'scanForCRM', component: () => import('./ScanForCRM').then((m) => m.ScanForCRM) },
  {
    key: 'selectContact',
    component: () => import('./contacts/SelectContact').then((m) => m.SelectContact),
  },
]);
