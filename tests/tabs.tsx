/*
 * Shows the main tabs around a signed-in user, so that tests can press the bar and open what lies
 * behind it. The sign-in and the router come first, then the navigation is built on a small shell
 * object, then presses are connected to that same shell. Only after the switch to the main page
 * are the tabs and pop-ups drawn, both on one router.
 */
import { BasePage } from '@app/components/base';
import { SceneHost } from '@app/components/sceneHost';
import { WorkbenchHeader } from '@app/components/workbench';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import type { SceneEntry } from '@app/services/sceneRouter/types';
import { BottomTabBar } from '@app/view/main/host/BottomTabBar';
import type { Shell, TabBarModuleItem } from '@app/view/main/host/globals';
import { createNavigation } from '@app/view/main/host/navigation';
import { onNavigationClicked } from '@app/view/main/host/tabPresses';
import { RootModals } from '@app/view/main/RootModals';
import { show } from './kit/show';
import { startSignedIn } from './scenes';

const tabs = ['workPass', 'mainMessage', 'addressBookHome', 'home', 'email', 'baibaoxiang1', 'baibaoxiang2'];
const scene = (key: string, component: SceneEntry['component']): SceneEntry => ({
  key,
  component,
  moduleName: 'main',
});

/** The header that all main tabs have, and nothing under it. */
class TabPage extends BasePage<'main', { data?: TabBarModuleItem }> {
  render() {
    const { name, data } = this.props;
    // The name compared here has an underscore in front, unlike the key in `tabs`. On this tab the
    // title is not centred and the work platform is shown.
    const isWorkTab = name === '_workPass';
    return (
      <WorkbenchHeader
        title={data?.basicModule.cnName ?? name}
        centralizedTitle={!isWorkTab}
        isShowWorkPlatform={isWorkTab}
      />
    );
  }
}

/**
 * Part of both React keys below: a third call draws `tabs3` and `modals3`, and nothing of the
 * second remains mounted.
 */
let starts = 0;

/**
 * The main tabs of a signed-in user with their bar and pop-ups, and further scenes of the test. `tabPages` are shown in
 * place of empty ones; `featureScenes` are those of a feature that the tabs lead to.
 */
export async function showTabs(
  scenes: Record<string, SceneEntry['component']> = {},
  tabPages: Record<string, SceneEntry['component']> = {},
  featureScenes: SceneEntry[] = [],
) {
  // A tab that `tabPages` does not name gets a loader for `TabPage`. With only `email` given, the
  // other six show just their header.
  const router = await startSignedIn([
    {
      key: 'EIPScene',
      type: 'reset',
      tabs: tabs.map((key) => scene(key, tabPages[key] ?? (async () => TabPage))),
    },
    ...Object.entries(scenes).map(([key, load]) => scene(key, load)),
    ...featureScenes,
  ]);
  // Only these two fields exist, although the casts below promise a whole `Shell`. Code that reads
  // another field through it finds undefined.
  const shell: Pick<Shell, 'moreModuleColl' | 'subscriptions'> = {
    moreModuleColl: [],
    subscriptions: [],
  };
  // `createNavigation` returns a function, which is called at once and awaited, so its work is
  // done before a press can arrive.
  await createNavigation(shell as Shell)();
  // Listeners of an earlier call hold that call's shell and would handle each press a second time.
  eventBus.removeAllListeners('onNavigationClicked');
  eventBus.addListener('onNavigationClicked', (press) => onNavigationClicked(shell as Shell, press));
  globals.store.dispatch({ type: 'toMainPage' });
  starts += 1;
  await show(
    <>
      <SceneHost key={`tabs${starts}`} router={router} renderTabBar={() => <BottomTabBar />} />
      <RootModals key={`modals${starts}`} router={router} />
    </>,
  );
}
