import type { SubSceneEntry } from '@app/services/sceneRouter/types';

export const workPassScenes: SubSceneEntry[] = [
  {
    key: 'stock',
    comp: () => import('./StockPage').then((m) => m.StockPage),
    moduleName: 'tabVodOror',
    title: 'stock',
    hideNavBar: true,
  },
];
