import { globals } from '../globals';
import { services } from '../registry';
import type { KnownKey, ParamsOf } from '../sceneRouter/types';
import { permissionStrings } from '../strings';

/**
 * Opens a scene, for pages (`this.router.jumpToPage`) and for code that is no component. False when this version has
 * none of the key: the user has been told then, in the words of `missing`, or nothing with null.
 */
export function jumpToPage<K extends string>(
  key: K & KnownKey<K>,
  params: ParamsOf<K> = {} as ParamsOf<K>,
  missing: string | null = permissionStrings.pleaseUpdate,
): boolean {
  if (globals.myActions.hasScene(key)) {
    services.router.jumpToPage(key, params);
    return true;
  }
  if (import.meta.env.DEV) console.warn(`No scene has the key "${key}"`);
  if (missing !== null) services.utils.showMessage(missing);
  return false;
}
