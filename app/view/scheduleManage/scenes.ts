import { calendarScenes } from './calendar/scenes';
import { formsScenes } from './forms/scenes';
import { listScenes } from './list/scenes';

export const scheduleManageScenes = [...calendarScenes, ...formsScenes, ...listScenes];
