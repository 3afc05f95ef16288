import { eventBus, type Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';

declare module '@app/services/globals' {
  interface Globals {
    /** Runs while the app decides whether a return leads to the lock. */
    routeDecision?: Promise<unknown>;
  }
}

/** Nothing may open over these: the user has not unlocked the app yet. */
const lockedScenes = ['advertiseView', 'gestureLogin'];

let waiting: Array<{ user?: string; open: () => void }> = [];
let following: Subscription | undefined;

const user = () => globals.userInfo?.logonName;

/** The main tabs have opened: what was tapped for this user follows now. */
function release() {
  const { routes } = globals.myActions.state;
  if (routes[0].routeName !== 'EIPScene') return;
  following?.remove();
  following = undefined;
  const due = waiting;
  waiting = [];
  for (const each of due) if (each.user === user()) each.open();
}

/** Opens now, or after the unlock when the app is locked or about to be. */
export async function afterUnlock(open: () => void) {
  await globals.routeDecision;
  if (!lockedScenes.includes(globals.myActions.currentScene)) return open();
  waiting.push({ user: user(), open });
  following ??= eventBus.addListener('RefreshRouterTabbar', release);
}
