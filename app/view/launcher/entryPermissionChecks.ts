import { isWebAddress } from '@app/components/webPage/addresses';
import { CapitalMobileChart } from '@app/services/api/CapitalMobileChart';
import { CovidManagementApi } from '@app/services/api/CovidManagementApi';
import { LogisticsRealEstateApi } from '@app/services/api/LogisticsRealEstateApi';
import { MainApi } from '@app/services/api/MainApi';
import { MarketingReportApi } from '@app/services/api/MarketingReportApi';
import { TravelApplicationApi } from '@app/services/api/TravelApplicationApi';
import { appConstants } from '@app/services/config';
import { globals } from '@app/services/globals';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { signOnAddress } from '@app/services/native/mayReceiveSession';
import { services } from '@app/services/registry';
import { ask, type Question, Refusal } from '@app/services/request/ask';
import { toQueryString } from '@app/services/request/HTTPRequest';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { rememberPage } from '@app/services/router/rememberPage';
import { updateUserInfo } from '@app/services/session/userInfo';
import { permissionStrings, trackEventNames } from '@app/services/strings';
import { workRegionTitles } from '@app/services/strings/workRegionTitles';
import { entries, tell, tellNoAuthority } from './opening';
import type { Done, EntryGrants } from './records';

interface Check extends Pick<Question, 'url' | 'by' | 'body' | 'givesStatus'> {
  /** What the user reads when there is no usable reply. */
  failure?: string;
  /** `decide` tells the words of a refusal. */
  tellsWhy?: boolean;
}

/**
 * Asks a feature's server and calls `done` once with what `decide` makes of the reply. A `decide` that throws has got
 * a reply that it cannot read.
 */
async function check(
  { failure = permissionStrings.permissionFail, tellsWhy, ...question }: Check,
  done: Done,
  decide: (body: any) => unknown,
) {
  const isWanted = rememberPage();
  let answer: unknown = false;
  let text = failure;
  try {
    const body = await ask({ ...question, changes: false, isBare: true }).catch((problem) => {
      const said = problem instanceof Refusal && problem.failure === undefined && problem.body;
      if (said && (said.state === 0 || (problem.isTold ? tellsWhy : 'state' in said))) return said;
      // A service out of order says nothing about the user: it lets nobody in, and sends nobody away for good.
      if (said && !tellsWhy) text = permissionStrings.tryAgain;
      throw problem;
    });
    // An answer about somebody who has signed out or gone on meanwhile opens nothing.
    answer = isWanted() && decide(body);
  } catch {
    if (isWanted()) tell(text);
  }
  done(answer);
}

function refuse(answer: unknown) {
  tellNoAuthority();
  return answer;
}

/** Keeps the answer for this sign-in. One that is neither yes nor no is passed on, and asked for again. */
function decideGrant(
  flag: keyof EntryGrants,
  answer: unknown,
  open: () => boolean,
  otherwise: string = permissionStrings.tryAgain,
) {
  const isYes = answer === 1 || answer === true;
  if (!isYes && answer !== 0) {
    if (otherwise) tell(otherwise);
    return answer;
  }
  updateUserInfo({ [flag]: isYes });
  if (!isYes) return refuse(answer);
  return open() && answer;
}

/** Keeps a plain yes or no over restarts; anything else, such as an empty reply, is asked for again. */
function store(key: string, answer: unknown) {
  if ([true, false, 1, 0].includes(answer as any))
    globals.storageUtil.setKeyValue(key, answer).catch(() => {});
}

function keepBusinessGroup({ busiGroupCode, busiGroupName }: Record<string, any>) {
  Object.assign(globals, { busiGroupCode, busiGroupName });
}

/** Where the reply itself is the answer, or a word in it, a record that refuses is a no; an empty reply is none. */
function plainAnswer(body: any) {
  if (body === undefined || body.state === false) throw new Error('Neither yes nor no');
  return body.state === 0 ? 0 : body;
}

/** What the mini programs behind a check are told about the user. */
function checkHeader() {
  const { open_id, ...header } = services.miniProgramAuth.getMiniprogramHeader();
  return { ...header, displayName: '' };
}

/** The reply is a JSON record with an HTML page behind it. */
function readInfoShare(reply: unknown) {
  return typeof reply === 'string' ? JSON.parse(reply.split('<!DOCTYPE')[0]) : reply;
}

const welfareFailed = '请求接口异常';
const ofWelfare = { failure: welfareFailed, tellsWhy: true };

function refuseWelfare(body: any) {
  const text = body?.message ?? body;
  tell(typeof text === 'string' && text ? text : welfareFailed);
}

const userId = () => globals.userInfo?.id ?? '';
const logonName = () => globals.userInfo?.logonName ?? '';

/**
 * Each check asks whether the user may enter, says so when not, and opens the feature when it may. It calls `done`
 * exactly once.
 */
export const entryPermissionChecks = {
  verifyUseSealEdit(done: Done) {
    if (!userId()) {
      tell('获取用户信息失败，请重新登录');
      return done(false);
    }
    void check({ url: MainApi.urlForCheckPermission, body: { userCode: userId() } }, done, ({ state }) =>
      decideGrant('canVisitUseSealEdit', state, entries.useSealEdit),
    );
  },

  verifyClientManageHome(done: Done) {
    void check(
      { url: MainApi.urlForCRMCheckPermission, body: { logOnName: logonName() } },
      done,
      ({ state }) => decideGrant('canVisitClientManageHome', state, entries.crmHome),
    );
  },

  verifyProRecordUsable(done: Done) {
    void check({ url: MainApi.projectReportUrl, body: { logOnName: logonName() } }, done, (body) => {
      keepBusinessGroup(body);
      return decideGrant('canVisitProRecord', body.havePermission, entries.projectRecordList);
    });
  },

  verifyInfoSharePlat(done: Done) {
    const body = { fr_username: logonName(), from: 'quellin' };
    void check({ url: MainApi.verifyXZLInfoShare, body }, done, (reply) => {
      const { state, data } = readInfoShare(reply);
      if (state) updateUserInfo({ urlOfInfoSharePlat: data });
      return decideGrant('canVisitInfoSharePlat', state, entries.OBInfoShare);
    });
  },

  verifyWeeklyUsabel(done: Done) {
    const url = `${MainApi.weeklyURL}?${toQueryString({ GUID: logonName() })}`;
    // This service takes no sign-in.
    void check({ url, body: { noHead: true } }, done, (body) => {
      const isGranted = decideGrant(
        'canVisitSeniorWeekly',
        plainAnswer(body) ? 1 : 0,
        entries.executivesWeeklyIndex,
      );
      return isGranted && body;
    });
  },

  verifyHolidayWebs(scene: string, title: string, url: string, launcherKey: string, done: Done) {
    const open = () => {
      if (launcherKey !== 'vacations') return jumpToPage(scene, { title, url });
      launchMini(appConstants.miniProgramID.applyVacation, checkHeader(), title);
      return true;
    };
    void check({ url: MainApi.ApplyHolidayPermissionURL }, done, (body) => {
      keepBusinessGroup(body);
      return decideGrant('canVisitHolidayWeb', body.result, open, '');
    });
  },

  verifyPlatformIndex(done: Done) {
    void check({ url: LogisticsRealEstateApi.getIsPermission }, done, ({ data }) => {
      if (!data.isPermission) return refuse(data.isPermission);
      globals.logisticsPermissionInfo = data.permissionScope;
      return jumpToPage('workPlatformIndex', { title: '物流地产' }) && data.isPermission;
    });
  },

  verifyMarketingReport(done: Done) {
    void check(
      { url: MarketingReportApi.enterPermissionReport, body: { userId: userId() } },
      done,
      ({ state }) => {
        store('marketingReport', state);
        return state ? jumpToPage('marketingReportChart') && state : refuse(state);
      },
    );
  },

  verifyMarketingDailyReport(done: Done) {
    const question = { url: MainApi.verifyMarketingDailyReport, body: { username: logonName() } };
    void check({ ...question, by: 'post' }, done, (body) => {
      const answer = plainAnswer(body);
      store('marketingDailyReport', answer);
      return answer ? jumpToPage('marketingDailyReport') && answer : refuse(answer);
    });
  },

  verifySupplyInvest(done: Done) {
    void check({ url: MainApi.verifySupplyInvest, body: { userId: userId() } }, done, (body) => {
      const answer = plainAnswer(body) && body.message;
      return answer ? jumpToPage('supplyInvestList') && answer : refuse(answer);
    });
  },

  verifyDIDI_taxi(done: Done) {
    const question = { url: TravelApplicationApi.SingleSignByDIDI, body: { logName: logonName() } };
    void check({ ...question, tellsWhy: true }, done, ({ state, data, message }) => {
      const title = trackEventNames.Track_EnterpriseDIDI;
      if (state) {
        return jumpToPage('webViewContainer', { title, url: data, trackName: title, webView: true }) && state;
      }
      tell(message || permissionStrings.noAuthority);
      return state;
    });
  },

  /** Its caller opens the screen. */
  verifyCapitalMobile(done: Done) {
    void check({ url: CapitalMobileChart.userScope }, done, ({ data }) => Boolean(data) || refuse(false));
  },

  verifyCovidQuestionnaire(done: Done) {
    void check({ url: CovidManagementApi.getPerson }, done, ({ data }) => {
      // The flag says that the entry is closed to the user.
      if (data.isOpen) return refuse(false);
      globals.covidAuthorizationData = data;
      const { employeeHealth } = appConstants.miniProgramID;
      launchMini(employeeHealth, checkHeader(), trackEventNames.Track_CovidQuestionnaire);
      return true;
    });
  },

  async verifyPreValidUsable(done: Done) {
    const account = globals.accountInfo?.userName
      ? globals.accountInfo
      : await services.utils.getGlobalAccountInfo();
    if (account) {
      return entryPermissionChecks.verifyPreValideRight(account.userName, account.password ?? '', done);
    }
    tell('用户信息请求失败，请稍后再试');
    done(false);
  },

  verifyPreValideRight(userName: string, password: string, done: Done) {
    const query = toQueryString({ username: userName, userpwd: password });
    void check({ url: `${MainApi.verifyPreValideURL}GetAuthentication?${query}` }, done, (body) => {
      if (body?.IsSuccess === 1) return jumpToPage('housePreAcceptance', { title: '房屋预验收', userName });
      tell(body ? permissionStrings.noAuthority : permissionStrings.tryAgain);
      return false;
    });
  },

  async verifyBusinessSchool(done: Done) {
    const isWanted = rememberPage();
    let isOpen = false;
    try {
      const url = await ask<string>({ url: signOnAddress('businessSchool'), by: 'post' });
      const title = workRegionTitles.ITitle_BusinessSchool;
      isOpen = isWanted() && jumpToPage('businessSchool', { title, url });
    } catch (problem) {
      const { permissionFail } = permissionStrings;
      if (isWanted()) tell(problem instanceof Refusal ? problem.textOr(permissionFail) : permissionFail);
    }
    done(isOpen);
  },

  /** Gives the sign-on link of the welfare site, or nothing. */
  getMeiTuanIntegral(done: (link?: string) => void) {
    if (!userId()) {
      tell('认证过期,请退出账号重新登录');
      return done();
    }
    const question = { url: MainApi.fescoLogin, body: { usercode: userId() }, ...ofWelfare };
    void check(
      question,
      (link) => done(typeof link === 'string' ? link : undefined),
      // The body is the link itself, or says why there is none.
      (body) => (isWebAddress(body) ? body : refuseWelfare(body)),
    );
  },

  /** The same after the question whether the site is shown to the user. */
  getWelfarePlatformData(done: (link?: string) => void) {
    const question = { url: MainApi.welfarePlatform, body: { Usercode: userId() }, ...ofWelfare };
    void check(
      { ...question, givesStatus: true },
      (isShown) => (isShown ? entryPermissionChecks.getMeiTuanIntegral(done) : done()),
      (status) => status === 200 || refuseWelfare(undefined),
    );
  },
};
