import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { launchGreetingCheck } from '@app/view/birthdayRemind';
import { punchLocationService } from '@app/view/signIn';
import { type ComponentType, useEffect } from 'react';
import { refreshMapProvider } from './mapProvider';

let checked = false;

/** Clocks in by itself where the rules allow it; the root component shows the banner. */
export function quickPunch() {
  punchLocationService.getLocation('punch', (reply) => {
    if (reply !== false && reply.isRedirect) eventBus.emit('punchCard', reply);
  });
}

/** Clock-in, greetings and version check, once for each time that the main tabs are entered. */
function injectedFun() {
  if (!globals.userInfo || checked) return;
  checked = true;
  // After a first sign-in nobody knows yet which provider locates the phone.
  if (globals.userInfo.isBaidu === undefined) refreshMapProvider(quickPunch);
  else quickPunch();
  launchGreetingCheck();
}

type TabPage = ComponentType<any> & { skipInjectedFun?: boolean };

/** Runs the launch checks with the page of a main tab. One with a static `skipInjectedFun` calls them itself. */
export function mainTabMountHook(Page: TabPage): TabPage {
  const MainTab = (props: object) => {
    useEffect(() => {
      if (!Page.skipInjectedFun) injectedFun();
      return () => {
        checked = false;
      };
    }, []);
    return <Page {...props} injectedFun={injectedFun} />;
  };
  return MainTab;
}
