import { scenesOf } from '@app/services/sceneRouter';

export const faceEntryScenes = scenesOf('FaceEntry', []);
