import { scenesOf } from '@app/services/sceneRouter';

export const eventScenes = scenesOf('covidManagement', [
  { key: 'covidReport', title: '', component: () => import('./EventFormPage').then((m) => m.EventFormPage) },
  {
    key: 'covidReportDetail',
    title: '',
    component: () => import('./EventDetailPage').then((m) => m.EventDetailPage),
  },
  { key: 'reportRecord', title: '', component: () => import('./EventListPage').then((m) => m.EventListPage) },
]);
