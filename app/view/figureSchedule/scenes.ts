import { scenesOf } from '@app/services/sceneRouter';

export const figureScheduleScenes = scenesOf('figureSchedule', []);
