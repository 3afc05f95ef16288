import { scenesOf } from '@app/services/sceneRouter';

export const calendarScenes = scenesOf('scheduleManage', []);
