import { eventBus, type Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';
import { lastUser } from '@app/services/session/userInfo';

declare module '@app/services/globals' {
  interface Globals {
    /** Runs while the app decides whether a return leads to the lock. */
    routeDecision?: Promise<unknown>;
  }
}

let waiting: Array<{ user?: string; open: () => void }> = [];
let following: Subscription | undefined;

/** The main tabs are open only for somebody who has signed in and unlocked the app. */
const isIn = () => Boolean(globals.userInfo) && globals.myActions.state.routes[0].routeName === 'EIPScene';

/** What was tapped for this user follows now. */
function release() {
  if (!isIn()) return;
  following?.remove();
  following = undefined;
  const due = waiting;
  waiting = [];
  for (const each of due) if (each.user === lastUser()) each.open();
}

/** Opens now, or when the user is in: neither the lock nor the sign-in behind it can be walked around. */
export async function afterUnlock(open: () => void) {
  const user = lastUser();
  await globals.routeDecision;
  if (isIn()) return open();
  waiting.push({ user, open });
  following ??= eventBus.addListener('RefreshRouterTabbar', release);
}
