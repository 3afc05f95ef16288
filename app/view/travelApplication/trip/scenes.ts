import { scenesOf } from '@app/services/sceneRouter';

export const tripScenes = scenesOf('travelApplication', [
  {
    key: 'newTravelApplication3',
    title: '出差申请',
    component: () => import('./TravelEntryPage').then((m) => m.TravelEntryPage),
  },
]);
