import { adminScenes } from './admin/scenes';
import { eventScenes } from './event/scenes';
import { reportScenes } from './report/scenes';

export const covidManagementScenes = [...reportScenes, ...eventScenes, ...adminScenes];
