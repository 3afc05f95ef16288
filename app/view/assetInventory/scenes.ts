import { scenesOf } from '@app/services/sceneRouter';

export const assetInventoryScenes = scenesOf('assetInventory', [
  {
    key: 'AIHomeNew',
    title: 'AIHomeNew',
    component: () => import('./AssetHomePage').then((m) => m.AssetHomePage),
  },
  {
    key: 'aIScanCode',
    title: 'aIScanCode',
    component: () => import('./scan/AssetScanPage').then((m) => m.AssetScanPage),
  },
  {
    key: 'aIEdit',
    needsSubject: true,
    title: 'aIEdit',
    component: () => import('./surplus/SurplusPage').then((m) => m.SurplusPage),
  },
  {
    key: 'aIDetail',
    needsSubject: true,
    title: 'aIDetail',
    panHandlers: null,
    component: () => import('./check/AssetDetailPage').then((m) => m.AssetDetailPage),
  },
  {
    key: 'aIInfo',
    title: 'aIInfo',
    component: () => import('./AssetInfoPage').then((m) => m.AssetInfoPage),
  },
]);
