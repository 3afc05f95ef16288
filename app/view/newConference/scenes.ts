import { scenesOf } from '@app/services/sceneRouter';

export const newConferenceScenes = scenesOf('newConference', []);
