import { circlesScenes } from './circles/scenes';
import { composeScenes } from './compose/scenes';
import { detailsScenes } from './details/scenes';
import { homeScenes } from './home/scenes';
import { topicsScenes } from './topics/scenes';

export const enterpriseCircleScenes = [
  ...homeScenes,
  ...detailsScenes,
  ...composeScenes,
  ...topicsScenes,
  ...circlesScenes,
];
