import { apiTableIndex } from '@app/services/api';
import { globals } from '@app/services/globals';
import { ask, Refusal } from '@app/services/request/ask';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { rememberPage } from '@app/services/router/rememberPage';
import { openEmployeeHealth } from '@app/view/covidManagement';
import { type VoteState, voteScene } from '@app/view/questionnaire';
import type { WorkPassNotice } from './noticeRecord';

interface Target {
  key?: string;
  parameters?: Array<{ key?: string }>;
}

const toast = (text: string) => globals.publicToast.showMessage(text);
const notSupported = () => toast('当前版本不支持该功能，请更新后查看');

/** Coming back from the page looks for the next notice. */
const open = (scene: string, params: Record<string, unknown>) =>
  jumpToPage(scene, { ...params, callBack: true });

async function openVote(code: string) {
  const url = `${apiTableIndex.MessageApi.getVoteDetails}?voteCode=${encodeURIComponent(code)}`;
  const isHere = rememberPage();
  try {
    const data = await ask<VoteState>({ url });
    const { scene, ...status } = voteScene(data ?? {});
    if (isHere()) open(scene, { data, messageRefresh: () => {}, ...status });
  } catch (problem) {
    if (problem instanceof Refusal && problem.isTold) toast(problem.message);
  }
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
  if (key === 'Vote' && voteCode) void openVote(voteCode);
  else if (key === 'personalDataCommon1') open(key, { itemData: notice });
  else if (key === 'ConferenceList') open(key, {});
  else if (key === 'employeeHealth') openEmployeeHealth();
  else notSupported();
}
