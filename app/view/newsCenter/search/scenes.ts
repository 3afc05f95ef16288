import { scenesOf } from '@app/services/sceneRouter';

// Those without a title here say themselves what they are called when nobody does.
export const searchScenes = scenesOf('newsCenter', [
  {
    key: 'informationSearch',
    title: '主页搜索页',
    component: () => import('./InformationSearchPage').then((m) => m.InformationSearchPage),
  },
  {
    key: 'informationSearchResult',
    component: () => import('./CompanyResultPage').then((m) => m.CompanyResultPage),
  },
  {
    key: 'informationSearchMore',
    component: () => import('./CategoryResultPage').then((m) => m.CategoryResultPage),
  },
]);
