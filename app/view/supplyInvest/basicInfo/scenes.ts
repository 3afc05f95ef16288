/*
 * Registers the supplier's basic information form, its module imported on demand.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const basicInfoScenes = scenesOf('supplyInvest', [
  {
    key: 'supplyerBasicInfo',
    title: '基本信息',
    component: () => import('./SupplierBasicInfoPage').then((m) => m.SupplierBasicInfoPage),
  },
]);
