/*
 * Starts the app for tests without a signed-in user and opens the wanted page. Session fields and
 * the store are renewed at each start, while stored records are left alone, so a test can write
 * them first and see how the app starts with them. The services are installed before account and
 * gesture data are read, and both reads end before anything is drawn.
 */
import { infoToast, loadingToast } from '@app/components/kit/toast';
import { SceneHost } from '@app/components/sceneHost';
import { installServices } from '@app/services/compose';
import { eventBus } from '@app/services/events';
import { globals, installGlobals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { createSceneRouter } from '@app/services/sceneRouter';
import type { SceneEntry } from '@app/services/sceneRouter/types';
import { storageUtil } from '@app/services/storage';
import { installToast } from '@app/services/toast';
import { createAppStore } from '@app/store';
import { gestureScenes } from '@app/view/gesture/scenes';
import { loginScenes } from '@app/view/login/scenes';
import { Text } from 'react-native';
import { show } from './kit/show';

/**
 * `component` is a loader: it resolves to the component, here one that draws only the given text.
 */
const scene = (key: string, text: string): SceneEntry => ({
  key,
  component: async () => () => <Text>{text}</Text>,
});

// For records that a test puts there before the start.
installGlobals({ storageUtil });

/**
 * Serves as the React key of the host. A new number makes React drop the former host with its
 * state instead of updating it.
 */
let starts = 0;

/**
 * Starts the app anew on the same phone, with a page that needs no main tabs. `tabBar` answers the sign-in in place
 * of the router host.
 */
export async function startWith(
  key: string,
  params?: object,
  tabBar = async () => 'workPass',
  pages: Record<string, SceneEntry['component']> = {},
) {
  installToast({ show: infoToast, showLoading: loadingToast });
  const sceneRouter = createSceneRouter([
    scene('start', '开始'),
    { key: 'EIPScene', type: 'reset', tabs: [scene('workPass', '工作台')] },
    scene('commonProblem', '常见问题'),
    scene('webViewContainer', '网页'),
    ...loginScenes,
    ...gestureScenes,
    ...Object.entries(pages).map(([name, component]) => ({ key: name, component })),
  ]);
  // `globals` outlives a start, so what an earlier sign-in left there has to go.
  Object.assign(globals, {
    userInfo: undefined,
    accountInfo: undefined,
    loginInfo: undefined,
    gestureInfo: undefined,
    defaultPage: 'workPass',
  });
  installServices(sceneRouter.actions, 800);
  Object.assign(globals, { store: createAppStore() });
  await Promise.all([services.utils.getGlobalAccountInfo(), services.utils.getGesturePwdInfo()]);
  // Without this the listener of an earlier start would answer as well, with its own `tabBar`.
  eventBus.removeAllListeners('loginSuccess');
  // The callback gets the promise of `tabBar`, not its result.
  eventBus.addListener('loginSuccess', (callback) => callback(tabBar()));
  await show(<SceneHost key={++starts} router={sceneRouter} />);
  // Comes after `show`, so the host has been given time to draw before the router is told to jump.
  services.router.jumpToPage(key, params);
}
