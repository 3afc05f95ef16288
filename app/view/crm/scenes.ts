import { addressScenes } from './address/scenes';
import { editScenes } from './edit/scenes';
import { homeScenes } from './home/scenes';
import { visitScenes } from './visit/scenes';

export const crmScenes = [...homeScenes, ...addressScenes, ...editScenes, ...visitScenes];
