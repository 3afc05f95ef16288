/*
 * Describes the one domestic scene, whose page module is imported only when `component` is called.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const domesticScenes = scenesOf('travelApplication', [
  {
    key: 'businessTripEdit',
    needsSubject: true,
    title: '境内和港澳出差申请',
    panHandlers: null,
    component: () => import('./BusinessTripEditPage').then((m) => m.BusinessTripEditPage),
  },
]);
