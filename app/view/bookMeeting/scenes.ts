import { formsScenes } from './forms/scenes';
import { roomsScenes } from './rooms/scenes';

export const bookMeetingScenes = [...roomsScenes, ...formsScenes];
