import { globals } from '../globals';
import { leafOf, topRoute } from '../sceneRouter';

export const pageInFront = () => leafOf(topRoute(globals.myActions.state)).key;

/** Tells later whether the user is still on the same page: an answer that comes late opens nothing over another one. */
export function rememberPage(): () => boolean {
  const page = pageInFront();
  return () => pageInFront() === page;
}
