import { scenesOf } from '@app/services/sceneRouter';

export const visitScenes = scenesOf('crm', [
  {
    key: 'crmIndex',
    needsSubject: true,
    title: '',
    component: () => import('./CRMIndex').then((m) => m.CRMIndex),
  },
  {
    key: 'crmVisitDetail',
    title: '',
    component: () => import('./CRMVisitDetail').then((m) => m.CRMVisitDetail),
  },
  {
    key: 'crmAddVisitAndFollow',
    component: () => import('./CRMAddVisitAndFollow').then((m) => m.CRMAddVisitAndFollow),
  },
  {
    key: 'visitEditPage',
    needsSubject: true,
    component: () => import('./VisitEditPage').then((m) => m.VisitEditPage),
  },
]);
