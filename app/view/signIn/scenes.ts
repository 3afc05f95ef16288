import { calendarScenes } from './calendar/scenes';
import { punchScenes } from './punch/scenes';
import { statsScenes } from './stats/scenes';

export const signInScenes = [...punchScenes, ...calendarScenes, ...statsScenes];
