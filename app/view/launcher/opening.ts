import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { permissionStrings } from '@app/services/strings';
import { workRegionTitles } from '@app/services/strings/workRegionTitles';

export const tell = (text: string) => services.utils.showMessage(text);
export const tellNoAuthority = () => tell(permissionStrings.noAuthority);

/** False when this version has no such scene; the user has been told then. */
export function openScene(key: string, params: Record<string, unknown> = {}): boolean {
  const isOpen = services.router.openScene(key, params);
  if (!isOpen) tell(permissionStrings.pleaseUpdate);
  return isOpen;
}

/** Runs a mini program of the app's container and records under `trackName` how long it is used. */
export function launchMini(
  appId: string,
  header: Record<string, unknown>,
  trackName: string,
  hideTitle = true,
) {
  const stay = host.Tracking.beginDuration(trackName);
  services.miniProgramBridge.LaunchMini(appId, header, hideTitle, () => host.Tracking.endDuration(stay));
}

/** Screens that open both right after their check and later, when its answer is known. */
export const entries = {
  useSealEdit: () => openScene('useSealEdit', { title: '用章申请' }),
  executivesWeeklyIndex: () => openScene('executivesWeeklyIndex', { title: '时间管理' }),
  projectRecordList: () => openScene('projectRecordList', { title: '项目报备' }),
  crmHome: () => openScene('crmHome', { title: '客户管理' }),
  OBInfoShare: () =>
    openScene('OBInfoShare', {
      title: workRegionTitles.ITitle_OBInfoShare,
      url: globals.userInfo?.urlOfInfoSharePlat,
    }),
};
