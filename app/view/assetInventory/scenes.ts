import { scenesOf } from '@app/services/sceneRouter';

export const assetInventoryScenes = scenesOf('assetInventory', []);
