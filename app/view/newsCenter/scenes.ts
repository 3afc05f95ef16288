import { dispatchScenes } from './dispatch/scenes';
import { newsDetailScenes } from './newsDetail/scenes';
import { searchScenes } from './search/scenes';

export const newsCenterScenes = [...newsDetailScenes, ...searchScenes, ...dispatchScenes];
