/*
 * Makes an empty list of scenes under the name 'addressBookControl'.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const addressBookControlScenes = scenesOf('addressBookControl', []);
