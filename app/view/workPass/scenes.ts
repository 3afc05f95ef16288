import { scenesOf } from '@app/services/sceneRouter';

export const workPassScenes = scenesOf('tabVodOror', [
  {
    key: 'stock',
    component: () => import('./StockPage').then((m) => m.StockPage),
    title: 'stock',
  },
]);

export { cardEditorScenes } from './cardEditor/scenes';
