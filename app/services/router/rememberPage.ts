import { globals } from '../globals';
import { leafOf, topRoute } from '../sceneRouter';
import { rememberUser } from '../session/userInfo';

export const pageInFront = () => leafOf(topRoute(globals.myActions.state)).key;

/** Tells later whether the user is still on the same page: an answer that comes late opens nothing over another one. */
export function rememberPage(): () => boolean {
  const page = pageInFront();
  return () => pageInFront() === page;
}

/**
 * The same for what was not asked for from a page, such as a notification: only one that was opened since is in its way.
 * Others may have closed by themselves, and the tabs may have been made anew.
 */
export function rememberPages(): () => boolean {
  const isSameUser = rememberUser();
  const open = globals.myActions.state.routes.map(({ key }) => key);
  return () => {
    const { key, routes: tabs } = topRoute(globals.myActions.state);
    return isSameUser() && (!!tabs || open.includes(key));
  };
}
