import { scenesOf } from '@app/services/sceneRouter';

export const applyScenes = scenesOf('vacation', [
  {
    key: 'applyForVacation',
    // The form itself asks before it is left.
    panHandlers: null,
    component: () => import('./ApplyForVacationPage').then((m) => m.ApplyForVacationPage),
  },
]);
