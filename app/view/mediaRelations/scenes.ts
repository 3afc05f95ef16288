import { detailsScenes } from './details/scenes';
import { formScenes } from './form/scenes';
import { listScenes } from './list/scenes';
import { maintainScenes } from './maintain/scenes';
import { toolsScenes } from './tools/scenes';

export const mediaRelationsScenes = [
  ...listScenes,
  ...formScenes,
  ...detailsScenes,
  ...maintainScenes,
  ...toolsScenes,
];
