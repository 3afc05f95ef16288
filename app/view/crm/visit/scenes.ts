import { scenesOf } from '@app/services/sceneRouter';

export const visitScenes = scenesOf('crm', [
  { key: 'crmIndex', title: '', component: () => import('./CRMIndex').then((m) => m.CRMIndex) },
  {
    key: 'crmVisitDetail',
    title: '',
    component: () => import('./CRMVisitDetail').then((m) => m.CRMVisitDetail),
  },
  {
    key: 'crmAddVisitAndFollow',
    component: () => import('./CRMAddVisitAndFollow').then((m) => m.CRMAddVisitAndFollow),
  },
  { key: 'visitEditPage', component: () => import('./VisitEditPage').then((m) => m.VisitEditPage) },
]);
