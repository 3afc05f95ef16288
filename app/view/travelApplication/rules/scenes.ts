/*
 * Lists the two rule pages under their keys; a page's module is imported when its component
 * function is called.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const ruleScenes = scenesOf('travelApplication', [
  {
    key: 'travelApplicationRule',
    title: '规则说明',
    component: () => import('./TravelRulePage').then((m) => m.TravelRulePage),
  },
  {
    key: 'travelInputRule',
    title: '姓名填写说明',
    component: () => import('./TravelInputRulePage').then((m) => m.TravelInputRulePage),
  },
]);
