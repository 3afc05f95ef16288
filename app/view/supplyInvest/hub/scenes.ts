import { scenesOf } from '@app/services/sceneRouter';

export const hubScenes = scenesOf('supplyInvest', [
  {
    key: 'supplyInvestList',
    title: '考察列表',
    component: () => import('./SupplyInvestListPage').then((m) => m.SupplyInvestListPage),
  },
  {
    key: 'supplyInvestInfo',
    title: '供应商基本信息',
    component: () => import('./SupplyInvestInfoPage').then((m) => m.SupplyInvestInfoPage),
  },
]);
