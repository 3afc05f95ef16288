import { scenesOf } from '@app/services/sceneRouter';

export const roomsScenes = scenesOf('bookMeeting', []);
