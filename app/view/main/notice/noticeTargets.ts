import { apiTableIndex } from '@app/services/api';
import { config } from '@app/services/config';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { businessReply } from '@app/services/request/businessReply';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { permissionStrings, trackEventNames } from '@app/services/strings';
import type { WorkPassNotice } from './noticeRecord';

declare module '@app/services/globals' {
  interface Globals {
    /** What the user may do in the employee-health pages. */
    covidAuthorizationData?: any;
  }
}

interface VoteState {
  isCreator?: boolean;
  isCast?: boolean;
  /** 0 a vote, else a questionnaire. */
  voteType?: number;
}

interface Target {
  key?: string;
  parameters?: Array<{ key?: string }>;
}

const toast = (text: string) => globals.publicToast.showMessage(text);
const notSupported = () => toast('当前版本不支持该功能，请更新后查看');

/** Coming back from the page looks for the next notice. */
const open = (scene: string, params: Record<string, unknown>) =>
  jumpToPage(scene, { ...params, callBack: true });

export function voteScene({ isCreator, isCast, voteType }: VoteState): { scene: string; status?: number } {
  const isVote = voteType === 0;
  if (!isCast) return { scene: isVote ? 'ballotProgress' : 'questionnaireProgress' };
  const scene = isVote ? 'checkVote' : 'checkQuestionnaire';
  return isCreator ? { scene, status: 0 } : { scene: `${scene}Success`, status: 1 };
}

function openVote(code: string) {
  services.requestUtils.get({
    url: `${apiTableIndex.MessageApi.getVoteDetails}?voteCode=${encodeURIComponent(code)}`,
    success: businessReply<VoteState>({
      accepted: (data) => {
        const { scene, ...status } = voteScene(data ?? {});
        open(scene, { data, messageRefresh: () => {}, ...status });
      },
      refused: (text) => text && toast(text),
    }),
  });
}

/** Opens the employee-health pages for those who may use them; `page` names one in the mini program. */
export function openEmployeeHealth(page?: string) {
  const launch = (data: any) => {
    if (data?.isOpen) return toast(permissionStrings.noAuthority);
    globals.covidAuthorizationData = data;
    const stay = host.Tracking.beginDuration(trackEventNames.Track_CovidQuestionnaire);
    services.miniProgramBridge.LaunchMini(
      config.miniProgramID.employeeHealth,
      { ...services.miniProgramAuth.getMiniprogramHeader(), ...(page && { notQuery: { page } }) },
      true,
      () => host.Tracking.endDuration(stay),
    );
  };
  services.requestUtils.get({
    url: apiTableIndex.CovidManagementApi.getPerson,
    success: businessReply({
      accepted: launch,
      refused: (text) => toast(text ?? permissionStrings.permissionFail),
    }),
    error: () => toast(permissionStrings.permissionFail),
  });
}

function readTarget(link: string): Target {
  try {
    return JSON.parse(link) ?? {};
  } catch {
    return {};
  }
}

/** Opens what the picture of a notice stands for. */
export function openNotice(notice: WorkPassNotice) {
  const { link, title } = notice;
  if (!link) return;
  if (link.includes('http')) return void open('appWebBanner', { title, url: link });
  const { key, parameters } = readTarget(link);
  const voteCode = parameters?.[0]?.key;
  if (key === 'Vote' && voteCode) openVote(voteCode);
  else if (key === 'personalDataCommon1') open(key, { itemData: notice });
  else if (key === 'ConferenceList') open(key, {});
  else if (key === 'employeeHealth') openEmployeeHealth();
  else notSupported();
}
