import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { permissionStrings } from '@app/services/strings';
import { workRegionTitles } from '@app/services/strings/workRegionTitles';

export const tell = (text: string) => services.utils.showMessage(text);
export const tellNoAuthority = () => tell(permissionStrings.noAuthority);

/** Screens that open both right after their check and later, when its answer is known. */
export const entries = {
  useSealEdit: () => jumpToPage('useSealEdit', { title: '用章申请' }),
  executivesWeeklyIndex: () => jumpToPage('executivesWeeklyIndex', { title: '时间管理' }),
  projectRecordList: () => jumpToPage('projectRecordList', { title: '项目报备' }),
  crmHome: () => jumpToPage('crmHome', { title: '客户管理' }),
  OBInfoShare: () =>
    jumpToPage('OBInfoShare', {
      title: workRegionTitles.ITitle_OBInfoShare,
      url: globals.userInfo?.urlOfInfoSharePlat,
    }),
};
