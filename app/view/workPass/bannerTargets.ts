import { apiTableIndex } from '@app/services/api';
import { config } from '@app/services/config';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { services } from '@app/services/registry';
import { businessReply } from '@app/services/request/businessReply';
import { jumpToPage } from '@app/services/router/jumpToPage';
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

function openVote(code: string | undefined, { loading, messageRefresh }: BannerPage) {
  if (!code) return toast('未能成功获取旧投票问卷');
  loading?.show();
  services.requestUtils.get({
    url: apiTableIndex.MessageApi.getVoteDetails,
    body: { voteCode: code },
    success: businessReply<Record<string, any>>({
      mayLackState: true,
      always: () => loading?.hide(),
      accepted: (data) => {
        const { scene, ...status } = voteScene(data ?? {});
        open(scene, { data, ...status, messageRefresh });
      },
      refused: toast,
    }),
    error: () => loading?.hide(),
  });
}

function openNews(id: string, { loading }: BannerPage) {
  loading?.show();
  services.requestUtils.get({
    url: apiTableIndex.NewsCenterApi.urlNewsCenterDetail,
    body: { id },
    success: businessReply<Record<string, any>>({
      always: () => loading?.hide(),
      accepted: (data) =>
        open('newsDetail', {
          className: 'new',
          title: '新闻详情',
          webId: data?.webId,
          listId: data?.listId,
          listItemId: data?.id,
          newtitle: data?.title,
          newtime: data?.created,
          data,
          source: data?.source,
        }),
      refused: toast,
    }),
    error: () => loading?.hide(),
  });
}

const openQuestionnaire = (code: string, { messageRefresh }: BannerPage) =>
  services.requestUtils.get({
    url: apiTableIndex.MessageApi.getQuestionnaireState,
    body: { publishInstanceCode: code },
    success: ({ message }) => {
      const target = questionnaireTarget(message, code);
      if ('text' in target) toast(target.text);
      else open(target.scene, { ...target.params, messageRefresh });
    },
  });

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
  if (key === 'VoteNew') return openQuestionnaire(target, page);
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
