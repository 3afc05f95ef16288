import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { launchGreetingCheck } from '@app/view/birthdayRemind/greetings';
import { punchLocationService } from '@app/view/signIn/quickPunch';
import type { ComponentType } from 'react';

let checked = false;

/** Clocks in by itself where the rules allow it; the root component shows the banner. */
export function quickPunch() {
  punchLocationService.getLocation('punch', (reply) => {
    if (reply !== false && reply.isRedirect) eventBus.emit('punchCard', reply);
  });
}

/** Clock-in, greetings and version check, once for each time that the main tabs are entered. */
export function injectedFun() {
  if (!globals.userInfo || checked) return;
  checked = true;
  quickPunch();
  launchGreetingCheck();
}

const patched = new WeakSet<object>();

/** Gives the page of a main tab the launch checks. One that sets `skipInjectedFun` runs them at its own time. */
export function mainTabMountHook<T extends ComponentType<any>>(page: T): T {
  const wrapped = (page as { WrappedComponent?: T }).WrappedComponent ?? page;
  if (patched.has(wrapped)) return page;
  patched.add(wrapped);
  const methods = wrapped.prototype;
  const { componentDidMount, componentWillUnmount } = methods;
  methods.injectedFun = injectedFun;
  methods.componentDidMount = function (this: any) {
    if (!this.skipInjectedFun) injectedFun();
    componentDidMount?.call(this);
  };
  methods.componentWillUnmount = function (this: any) {
    checked = false;
    componentWillUnmount?.call(this);
  };
  return page;
}
