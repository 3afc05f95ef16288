/*
 * Registers the form and the project search as scenes; each page's module is imported when its
 * component is called for.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const sealApplicationScenes = scenesOf('sealApplication', [
  {
    key: 'useSealEdit',
    title: '用章申请',
    component: () => import('./form/SealUseFormPage').then((m) => m.SealUseFormPage),
  },
  {
    key: 'projectSearch',
    title: '项目',
    component: () => import('./shared/SealProjectSearchPage').then((m) => m.SealProjectSearchPage),
  },
]);
