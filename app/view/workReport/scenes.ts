import { filterScenes } from './filter/scenes';
import { homeScenes } from './home/scenes';
import { investScenes } from './invest/scenes';
import { templateScenes } from './template/scenes';

export const workReportScenes = [...homeScenes, ...templateScenes, ...investScenes, ...filterScenes];
