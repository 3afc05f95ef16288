import { eventBus } from '../events';
import { globals } from '../globals';
import { host, Platform } from '../native/host';
import type { BarStyle } from '../native/types';
import { appStyles, ColorData } from '../theme';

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

/** They share the screen with the bar of tabs, which must not turn white under them. */
const otherTab = /^_(baibaoxiang[1-5]|memorandumA)$/;

const followsMode = (key: string) => nightScenes.has(key) || otherTab.test(key);

export const paletteOf = (key: string) =>
  followsMode(key) && globals.styleModel === 2 ? ColorData.NIGHTDATA : ColorData.DAYDATA;

/** Points the palette at the colours of the scene. */
export function applySceneTheme(key: string) {
  appStyles.color = paletteOf(key);
  if (followsMode(key)) eventBus.emit('RefreshRouterContainer');
}

function setBar(backgroundColor: string, barStyle: BarStyle, translucent?: boolean) {
  if (Platform.OS !== 'android') return;
  host.StatusBar.setBackgroundColor(backgroundColor, false);
  if (translucent) host.StatusBar.setTranslucent(true);
  host.StatusBar.setBarStyle(barStyle, true);
}

const setUsualBar = () => setBar(appStyles.color.container, appStyles.color.navBarType);

const AFTER_PHOTOS = 500;

export function applySceneStatusBar(key: string) {
  if (key === '_workPass' || key === '_mine') {
    setBar('rgba(0,0,0,0.0)', appStyles.color.navBarType, true);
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
