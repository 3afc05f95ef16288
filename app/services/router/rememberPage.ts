import { globals } from '../globals';
import { leafOf, placeOf, topRoute } from '../sceneRouter';
import { rememberUser } from '../session/userInfo';

export const pageInFront = () => leafOf(topRoute(globals.myActions.state)).key;

/**
 * Tells later whether the user is still on the same page: an answer that comes late opens nothing over another one. Tabs
 * that were made anew meanwhile, as when a start turns to another one, are no other page, unless another user has signed
 * in.
 */
export function rememberPage(): () => boolean {
  const isSameUser = rememberUser();
  const page = pageInFront();
  const { routes: tabs } = topRoute(globals.myActions.state);
  return () => {
    const { state } = globals.myActions;
    const isAnew = !!tabs && !!topRoute(state).routes && placeOf(state, page) < 0;
    return isSameUser() && (isAnew || pageInFront() === page);
  };
}

/**
 * The same for what was not asked for from a page, such as a notification: only one that was opened since is in its way.
 * Others may have closed by themselves.
 */
export function rememberPages(): () => boolean {
  const isSameUser = rememberUser();
  const open = globals.myActions.state.routes.map(({ key }) => key);
  return () => {
    const { key, routes: tabs } = topRoute(globals.myActions.state);
    return isSameUser() && (!!tabs || open.includes(key));
  };
}
