import { scenesOf } from '@app/services/sceneRouter';

export const newsDetailScenes = scenesOf('newsCenter', [
  {
    key: 'newsDetail',
    title: '新闻详情',
    component: () => import('./NewsDetailsPage').then((m) => m.NewsDetailsPage),
  },
]);
