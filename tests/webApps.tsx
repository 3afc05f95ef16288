import { SceneHost } from '@app/components/sceneHost';
import { hostAddress } from '@app/services/config/settings';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { writeCookies } from '@app/services/request/cookies';
import type { SceneEntry } from '@app/services/sceneRouter/types';
import { capitalInfoChartScenes } from '@app/view/capitalInfoChart/scenes';
import { quellinWebFlowScenes } from '@app/view/quellinWebFlow/scenes';
import { webViewScenes } from '@app/view/webView/scenes';
import { Text } from 'react-native';
import { show } from './kit/show';
import { startSignedIn } from './scenes';

const named = (key: string, text: string): SceneEntry => ({
  key,
  component: async () => (params: object) => (
    <Text>{`${text} ${JSON.stringify({ ...params, name: undefined, vcData: undefined })}`}</Text>
  ),
});

/** Address of a page of the group's web apps. */
export const webApp = (path: string) => `${hostAddress('BrantelGroupWebApp')}/OmbrixWebApp/${path}`;

let starts = 0;

/**
 * The app of a signed-in user on its work tab, with the scenes that show web pages and those that they open; a feature
 * adds its own.
 */
export async function startWebApps(scenes: SceneEntry[] = []) {
  const router = await startSignedIn([
    { key: 'EIPScene', type: 'reset', tabs: [named('workPass', '工作台')] },
    ...quellinWebFlowScenes,
    ...capitalInfoChartScenes,
    ...webViewScenes,
    ...scenes,
    named('seePhotoBrowser', '看图'),
    named('ScanCodeOCRPage', '扫描'),
    named('service', '客服'),
  ]);
  writeCookies(globals.userInfo);
  await show(<SceneHost key={++starts} router={router} />);
}

export const open = (key: string, params?: object) => services.router.jumpToPage(key, params);
