import { scenesOf } from '@app/services/sceneRouter';

export const bookMeetingScenes = scenesOf('bookMeeting', []);
