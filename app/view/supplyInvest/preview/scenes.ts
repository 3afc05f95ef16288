import { scenesOf } from '@app/services/sceneRouter';

export const previewScenes = scenesOf('supplyInvest', [
  {
    key: 'previewPage',
    title: '预览详情页面',
    component: () => import('./InvestPreviewPage').then((m) => m.InvestPreviewPage),
  },
]);
