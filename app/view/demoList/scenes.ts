import { scenesOf } from '@app/services/sceneRouter';
import { DATA } from './demos';

/** For developers. Nothing in the app leads here. */
export const demoListScenes = scenesOf('deliveryCheckRoom', [
  { key: 'DemoList', title: 'DemoList', component: () => import('./DemoList').then((m) => m.DemoList) },
  ...DATA.flatMap(({ scene, component }) => (component ? { key: scene, title: scene, component } : [])),
]);

/** The trial of a filter stands among the scenes of the address book. */
export const filterTrialScenes = scenesOf('tabAddressBook', [
  {
    key: 'threeLevelLinkage',
    title: '形象进度',
    component: () => import('./filter/FilterTrialPage').then((m) => m.FilterTrialPage),
  },
]);
