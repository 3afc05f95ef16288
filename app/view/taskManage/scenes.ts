import { detailScenes } from './detail/scenes';
import { listScenes } from './list/scenes';

export const taskManageScenes = [...listScenes, ...detailScenes];
