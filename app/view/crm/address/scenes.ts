/*
 * Names the address picker's scene and imports its module on demand.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const addressScenes = scenesOf('crm', [
  { key: 'selectAddress', component: () => import('./SelectAddress').then((m) => m.SelectAddress) },
]);
