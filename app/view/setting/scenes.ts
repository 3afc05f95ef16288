import { aboutScenes } from './about/scenes';
import { collectionScenes } from './collection/scenes';
import { feedbackScenes } from './feedback/scenes';
import { problemScenes } from './problem/scenes';
import { profileScenes } from './profile/scenes';
import { pushScenes } from './push/scenes';
import { serviceScenes } from './service/scenes';

export const settingScenes = [
  ...aboutScenes,
  ...pushScenes,
  ...feedbackScenes,
  ...profileScenes,
  ...serviceScenes,
  ...problemScenes,
  ...collectionScenes,
];
