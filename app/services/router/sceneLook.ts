import { eventBus } from '../events';
import { globals } from '../globals';
import { host, Platform } from '../native/host';
import type { BarStyle } from '../native/types';
import { ColorData, type Look, showNight } from '../theme';

/** Scenes that are drawn by night, too. */
const nightScenes = new Set([
  ...['EIPScene', 'tabbar', '_workPass', '_home', 'home', '_mine', 'mine', '_message', 'message'],
  ...['_mainMessage', '_email', '_addressBookHome', 'addressBookHome', 'login'],
  ...['enterpriseCircleHome', 'dynamicDetails', 'topicDetails', 'circleMine', 'mineTopic', 'minePublish'],
  ...['topicManagement', 'publishTopic', 'publishDynamic', 'chooseTopic', 'chooseCircle', 'mineCircle'],
  ...['findCircle', 'createCircle', 'circleDetails', 'mineMessage', 'forwardingDynamic', 'commentsAndPraise'],
  ...['businessCardDetail', 'businessCardEdit', 'feedBackIndex', 'feedBackDetail', 'fBConversation'],
  ...['commonProblem', 'problemDetail', 'problemFication', 'eipCollection', 'flowDetail'],
]);

/** What shares the screen with the bar of tabs, which must not turn white under them, and what every start passes. */
const otherNightScene = /^(_baibaoxiang[1-5]|_memorandumA|advertiseView)$/;

export const lookOf = (key = globals.myActions?.currentScene): Look =>
  nightScenes.has(key) || otherNightScene.test(key) ? 'mode' : 'day';

/** Colours as values, for what is no style. Without a key those of the scene on top. */
export const paletteOf = (key?: string) =>
  lookOf(key) === 'mode' && globals.styleModel === 2 ? ColorData.NIGHTDATA : ColorData.DAYDATA;

/** Shows the display mode, and tells a scene that follows it. */
export function applySceneTheme(key: string) {
  showNight(globals.styleModel === 2);
  if (lookOf(key) === 'mode') eventBus.emit('RefreshRouterContainer');
}

function setBar(backgroundColor: string, barStyle: BarStyle, translucent?: boolean) {
  if (Platform.OS !== 'android') return;
  host.StatusBar.setBackgroundColor(backgroundColor, false);
  if (translucent) host.StatusBar.setTranslucent(true);
  host.StatusBar.setBarStyle(barStyle, true);
}

function setUsualBar() {
  const { container, navBarType } = paletteOf();
  setBar(container, navBarType);
}

const AFTER_PHOTOS = 500;

export function applySceneStatusBar(key: string) {
  if (key === '_workPass' || key === '_mine') {
    setBar('rgba(0,0,0,0.0)', paletteOf(key).navBarType, true);
  } else if (key === 'ScanCodeOCRPage' || key === 'CropPage' || key === 'PhotoHandlePage') {
    setBar('rgba(0,0,0,1.0)', 'light-content');
  } else if (key === 'login') {
    host.StatusBar.setHidden(true);
  } else if (globals.myActions.prevScene === 'seePhotoBrowser') {
    // The photo browser puts its own bar away first.
    setTimeout(setUsualBar, AFTER_PHOTOS);
  } else {
    setUsualBar();
  }
}
