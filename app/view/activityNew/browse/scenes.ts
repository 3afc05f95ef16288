import { scenesOf } from '@app/services/sceneRouter';

export const browseScenes = scenesOf('activityNew', [
  { key: 'homeList', title: '活动', component: () => import('./HomeList').then((m) => m.HomeList) },
  { key: 'activeDetail', component: () => import('./ActiveDetail').then((m) => m.ActiveDetail) },
  { key: 'activityEnroll', component: () => import('./ActivityEnroll').then((m) => m.ActivityEnroll) },
  {
    key: 'activeComplete',
    needsSubject: true,
    component: () => import('./ActiveComplete').then((m) => m.ActiveComplete),
  },
  {
    key: 'activeParticipated',
    needsSubject: true,
    component: () => import('./ActiveParticipated').then((m) => m.ActiveParticipated),
  },
]);
