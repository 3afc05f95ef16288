/*
 * Joins the scan and photo scenes into one list and re-exports the plain ones separately.
 */
import { photoScenes } from './photo/scenes';
import { scanScenes } from './scan/scenes';

export const scanCodeAndOcrScenes = [...scanScenes, ...photoScenes];

export { scanCodeScenes, scanImportScenes } from './plain/scenes';
