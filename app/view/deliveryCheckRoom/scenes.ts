import { scenesOf } from '@app/services/sceneRouter';

export const deliveryCheckRoomScenes = scenesOf('deliveryCheckRoom', []);
