import { scenesOf } from '@app/services/sceneRouter';

export const memorandumScenes = scenesOf('memorandum', [
  {
    key: 'memorandum',
    title: '备忘录列表',
    component: () => import('./MemorandumList').then((m) => m.MemorandumList),
  },
  {
    key: 'memorandumSearch',
    title: '备忘录搜索',
    component: () => import('./MemorandumSearch').then((m) => m.MemorandumSearch),
  },
  {
    key: 'memorandumDetail',
    title: '备忘录详情',
    component: () => import('./MemorandumDetail').then((m) => m.MemorandumDetail),
  },
]);
