import { preloadScenes } from '@app/components/sceneHost';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { SceneRouter } from '@app/services/sceneRouter/types';
import { rest } from '@app/services/tools/rest';

/** What comes next for everybody. */
const scenesAfter: Record<string, string[]> = {
  login: ['setGestureLogin', '_workPass'],
  gestureLogin: ['_workPass'],
};
const tabs = ['_mainMessage', '_addressBookHome'];
/** What this user opened last, newest first; at first what most people open. */
const OPENED = 'openedPages';
const usual = ['process', 'scheduleView', 'taskManage', 'meeting'];
const MOST = 10;
/** The sign-in itself is drawn before its followers are fetched. */
const FORM_TIME = 600;
/** A main tab fills itself before anything else is fetched. */
const TAB_TIME = 3000;
/** Between two pages: the user may be scrolling. */
const PAUSE = 100;

/** Hears of each scene that is shown, and has the code of pages there before they are tapped. */
export function createPagesAhead(router: SceneRouter) {
  async function fetchOpened() {
    await rest(TAB_TIME);
    const opened = await globals.storageUtil.getPersonalValue<string[]>(OPENED).catch(() => usual);
    for (const page of [...tabs, ...opened]) {
      preloadScenes(router, [page]);
      await rest(PAUSE);
    }
    void host.keepWholeApp?.();
  }

  return (scene: string) => {
    setTimeout(() => {
      // Without a network, the next page that is opened tries again.
      router.complete().catch(() => {});
      preloadScenes(router, scenesAfter[scene] ?? []);
    }, FORM_TIME);
    if (scene.startsWith('_')) return void fetchOpened();
    const note = (opened = usual) => [scene, ...opened.filter((each) => each !== scene)].slice(0, MOST);
    globals.storageUtil.changePersonalValue<string[]>(OPENED, note).catch(() => {});
  };
}
