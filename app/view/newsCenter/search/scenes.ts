import { scenesOf } from '@app/services/sceneRouter';

export const searchScenes = scenesOf('newsCenter', [
  {
    key: 'informationSearch',
    title: '主页搜索页',
    component: () => import('./InformationSearchPage').then((m) => m.InformationSearchPage),
  },
  {
    key: 'informationSearchResult',
    title: '主页搜索结果',
    component: () => import('./CompanyResultPage').then((m) => m.CompanyResultPage),
  },
  {
    key: 'informationSearchMore',
    title: '主页搜索更多',
    component: () => import('./CategoryResultPage').then((m) => m.CategoryResultPage),
  },
]);
