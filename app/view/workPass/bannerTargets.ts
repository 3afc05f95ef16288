import { apiTableIndex } from '@app/services/api';
import { config } from '@app/services/config';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { services } from '@app/services/registry';
import { ask, type Question, Refusal } from '@app/services/request/ask';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { rememberPage } from '@app/services/router/rememberPage';
import { trackEventNames } from '@app/services/strings';
import { openEmployeeHealth } from '@app/view/covidManagement';
import { questionnaireTarget, voteScene } from '@app/view/questionnaire';
import type { BannerRecord } from './workData';

interface LinkDescription {
  key: string;
  parameters?: Array<{ key: string }>;
}

interface BannerPage {
  loading?: { show(): void; hide(): void };
  /** Counts the labels again after the target has changed them. */
  messageRefresh?: () => void;
}

const toast = (text?: string) => text && services.utils.showMessage(text);
const NOT_HERE = '当前版本不支持该功能，请更新后查看';

const open = (scene: string, params?: Record<string, unknown>) => jumpToPage(scene, params, NOT_HERE);

/** The server says itself why there is nothing to open. */
async function asked<T>(question: Question, { loading }: BannerPage, found: (data?: T) => void) {
  const isHere = rememberPage();
  loading?.show();
  try {
    const data = await ask<T>(question).finally(() => loading?.hide());
    if (isHere()) found(data);
  } catch (problem) {
    if (problem instanceof Refusal && problem.isTold) toast(problem.message);
  }
}

function openVote(voteCode: string | undefined, page: BannerPage) {
  if (!voteCode) return toast('未能成功获取旧投票问卷');
  const question = { url: apiTableIndex.MessageApi.getVoteDetails, body: { voteCode } };
  void asked<Record<string, any>>(question, page, (data = {}) => {
    const { scene, ...status } = voteScene(data);
    open(scene, { data, ...status, messageRefresh: page.messageRefresh });
  });
}

function openNews(id: string, page: BannerPage) {
  const question = { url: apiTableIndex.NewsCenterApi.urlNewsCenterDetail, body: { id } };
  void asked<Record<string, any>>(question, page, (data = {}) =>
    open('newsDetail', {
      className: 'new',
      title: '新闻详情',
      webId: data.webId,
      listId: data.listId,
      listItemId: data.id,
      newtitle: data.title,
      newtime: data.created,
      data,
      source: data.source,
    }),
  );
}

async function openQuestionnaire(code: string, { messageRefresh }: BannerPage) {
  const question = {
    url: apiTableIndex.MessageApi.getQuestionnaireState,
    body: { publishInstanceCode: code },
  };
  const isHere = rememberPage();
  // A refusal says as well how it stands with the questionnaire.
  const reply = await ask({ ...question, isBare: true }).catch(({ body }: Refusal) => body);
  if (!reply || !isHere()) return;
  const target = questionnaireTarget(reply, code);
  if ('text' in target) toast(target.text);
  else open(target.scene, { ...target.params, messageRefresh });
}

function openMiniProgram(text: string) {
  const { miniApp, appID, page, appName } = JSON.parse(text);
  if (!miniApp) return;
  const header = services.miniProgramAuth.getMiniprogramHeader();
  launchMini(appID, page ? { ...header, notQuery: { page } } : header, appName);
}

function follow({ key, parameters }: LinkDescription, record: BannerRecord, page: BannerPage) {
  if (key === 'Vote') return openVote(parameters?.[0]?.key, page);
  if (key === 'personalDataCommon1') return open(key, { itemData: record });
  if (key === 'ConferenceList') return open(key);
  if (key === 'employeeHealth')
    return openEmployeeHealth('/apps/empleyeHealth/pages/questionaireList?fromMessage=true');
  if (!parameters) return open(key);
  const target = parameters[0].key;
  if (key === 'EipNews') return openNews(target, page);
  if (key === 'VoteNew') return void openQuestionnaire(target, page);
  if (key !== 'learn') return openMiniProgram(target);
  const url = `${config.lanfengLearnTurnUrl}${encodeURIComponent(target)}`;
  open('webViewContainer', { title: trackEventNames.Track_LanfengSchool, url, fromScence: 'buttonCard' });
}

/** Opens what a banner's picture stands for. */
export function _onJumpAd(record: BannerRecord, page: BannerPage) {
  if (record.link?.includes('http')) return open('appWebBanner', { title: record.title, url: record.link });
  try {
    follow(JSON.parse(record.newLink ?? ''), record, page);
  } catch {
    toast(NOT_HERE);
  }
}
