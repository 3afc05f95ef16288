import { withData } from '@app/components/webPage/addresses';
import { MainApi } from '@app/services/api/MainApi';
import { appConstants, baseUrls, setting } from '@app/services/config';
import { globals } from '@app/services/globals';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { _loginLanfengLearn } from '@app/services/session/learning';
import { trackEventNames as tracks } from '@app/services/strings';
import { workRegionTitles } from '@app/services/strings/workRegionTitles';
import { entryPermissionChecks as checks } from './entryPermissionChecks';
import { entries, tell, tellNoAuthority } from './opening';
import {
  askForNetworkDisk,
  askHealthExamination,
  ecologyHeader,
  openPaymentOrder,
  openPlanManagement,
  registerWelfareVisit,
} from './outsideServices';
import type { Done, EntryGrants, Launch } from './records';
import { videoMonitorBridge } from './videoMonitorBridge';

type Entry = (launch: Launch) => void;
type Params = Record<string, unknown>;
type Check = (done: Done, launch: Launch) => void;

const scene =
  (key: string, params: (launch: Launch) => Params = () => ({})): Entry =>
  (launch) => {
    if (!jumpToPage(key, params(launch))) launch.status('reject');
  };

const page = (params: (launch: Launch) => Params) => scene('webViewContainer', params);

const titledPage = (url: () => string, title: string, trackName?: string) =>
  page(({ name }) => ({ url: url(), title: name || title, ...(trackName && { trackName }) }));
/** Users and the usage tracking know the page by the same name. */
const trackedPage = (url: () => string, title: string) => titledPage(url, title, title);

/** A page of another house that draws its own head. */
const ownPage = ({ item }: Launch, url: string, more: Params = {}) => ({
  url,
  title: item.name,
  trackName: item.name,
  isHideNormalBar: true,
  ...more,
});

const chatAppProgram =
  (trackName: string, id: () => string, path: string): Entry =>
  () => {
    services.utils.sendEventFun(trackName);
    services.router.jumpToMiniprogramm({ userName: id(), miniProgramType: 0, path });
  };

const checked =
  (check: Check): Entry =>
  (launch) => {
    const { status } = launch;
    status('show');
    check((answer) => {
      status('dismiss');
      status(answer ? 'resolve' : 'reject');
    }, launch);
  };

function refuse({ status }: Launch) {
  tellNoAuthority();
  status('reject');
}

/** The answer holds as long as the user's record; `open` is the way in when it is yes. */
const remembered =
  (flag: keyof EntryGrants, check: Check, open: (launch: Launch) => boolean): Entry =>
  (launch) => {
    const grant = globals.userInfo?.[flag];
    if (grant === false) refuse(launch);
    else if (!grant) checked(check)(launch);
    else if (!open(launch)) launch.status('reject');
  };

/** The answer is kept on the phone, under the key of the scene or of the report. */
const stored =
  (key: string, check: Check, sceneKey: string): Entry =>
  (launch) => {
    launch.status('delay');
    globals.storageUtil.getValue(key).then(
      (grant) => {
        if (grant) launch.status(jumpToPage(sceneKey) ? 'resolve' : 'reject');
        else refuse(launch);
      },
      () => checked(check)(launch),
    );
  };

const leaveFlow = (key: string, sceneKey: string, url: string, title: string) => {
  const titleOf = ({ name }: Launch) => name || title;
  return remembered(
    'canVisitHolidayWeb',
    (done, launch) => checks.verifyHolidayWebs(sceneKey, titleOf(launch), url, key, done),
    (launch) => jumpToPage(sceneKey, { title: titleOf(launch), url }),
  );
};

const leaveProgram = remembered(
  'canVisitHolidayWeb',
  (done, { name }) => checks.verifyHolidayWebs('', name || tracks.Track_Vacation, '', 'vacations', done),
  () => {
    const header = services.miniProgramAuth.getMiniprogramHeader();
    launchMini(appConstants.miniProgramID.applyVacation, header, tracks.Track_Vacation);
    return true;
  },
);

const infoSharePlatform: Entry = (launch) => {
  const { canVisitInfoSharePlat, urlOfInfoSharePlat = '' } = globals.userInfo ?? {};
  const knowsWay = canVisitInfoSharePlat === false || urlOfInfoSharePlat.length > 5;
  const entry = knowsWay
    ? remembered('canVisitInfoSharePlat', checks.verifyInfoSharePlat, entries.OBInfoShare)
    : checked(checks.verifyInfoSharePlat);
  entry(launch);
};

const capitalInfoChart: Entry = ({ status }) => {
  status('show');
  checks.verifyCapitalMobile((answer) => {
    status(answer && jumpToPage('capitalInfoChart', { tabIndex: 0 }) ? 'resolve' : 'reject');
    status('dismiss');
  });
};

const logistics = checked(checks.verifyPlatformIndex);

const learn: Entry = (launch) => {
  const { status, isWanted } = launch;
  status('delay');
  _loginLanfengLearn((url) => {
    status('dismiss');
    if (!isWanted()) return status('reject');
    if (!url) return refuse(launch);
    const params = { url, title: tracks.Track_LanfengSchool, fromScence: 'buttonCard' };
    status(jumpToPage('webViewContainer', params) ? 'resolve' : 'reject');
  });
};

/** The inspection works without a network, on tables of its own. */
const checkRoom: Entry = async ({ status, isWanted }) => {
  status('delay');
  const open = () => status(isWanted() && jumpToPage('checkRoomList', {}) ? 'resolve' : 'reject');
  const loadStore = () => import('@app/view/deliveryCheckBuild').then((m) => m.deliveryCheckStore);
  try {
    const store = await (services.loadDeliveryCheckStore ?? loadStore)();
    store.openDatabase((ok) => {
      if (ok) store.createNoAcceptance_table(open);
      else status('reject');
    });
  } catch {
    status('reject');
    tell('页面加载失败，请检查网络后重试');
  }
};

const travelService: Entry = (launch) => {
  const params = {
    title: launch.name || workRegionTitles.ITitle_TravelService,
    url: MainApi.TravelServiceURL,
  };
  launch.status('show');
  scene('travelService', () => params)(launch);
  launch.status('dismiss');
};

function chengjianLink() {
  const { access_token, id, logonName, displayName } = globals.userInfo ?? {};
  return withData(baseUrls.ChengjianWeb, { access_token, id, logonName, displayName });
}

const token = () => encodeURIComponent(globals.userInfo?.access_token ?? '');
const flowCenter = (showItem: string) =>
  scene('flowCenter', ({ name }) => ({ title: name || '流程中心', showItem }));

/** What each launcher key opens. Any other key is the key of a scene. */
export const keyTable: Record<string, Entry> = {
  activityHomeList: scene('homeList', () => ({ title: '活动' })),
  MarketingAlliance: scene('marketingAlliance', ({ name }) => ({ title: name })),
  flowing: flowCenter('flowing'),
  hadFinished: flowCenter('isFinished'),
  applyForPublicOut: scene('staffService', ({ name }) => ({
    title: name || workRegionTitles.ITitle_StaffService,
    url: MainApi.publicOutURL,
  })),
  travelService,
  sealCheckOut: scene('sealCheckOut', () => ({ title: '印章外借' })),
  scheduleViewNew1: scene('scheduleView'),
  enterpriseEmailNew2: scene('email', () => ({ emailType: null })),
  signReport: scene('signReport'),
  newPMIndex: checked(openPlanManagement),
  checkRoomNew1: checkRoom,
  // Menus name the research home by its former key.
  ResearchData: scene('ResearchData1', ({ name }) => ({ title: name })),

  learn,
  Chengjian: page(() => ({
    url: chengjianLink(),
    title: tracks.Track_Chengjian,
    trackName: tracks.Track_Chengjian,
    isHideNormalBar: true,
  })),
  invoice_bw: page(() => ({
    url: baseUrls.invoiceBaiWangWeb + encodeURIComponent(globals.userInfo?.logonName ?? ''),
    title: tracks.Track_Invoice_bw,
    trackName: tracks.Track_Invoice_bw,
  })),
  projectManagement1: page(() => ({
    url: `${baseUrls.projectManagement}?token=${token()}`,
    title: tracks.Track_projectManagement,
    trackName: tracks.Track_projectManagement,
    isHideNormalBar: true,
  })),
  networkdisk: (launch) =>
    askForNetworkDisk(launch, (url) => {
      trackedPage(() => url, tracks.Track_Networkdisk)(launch);
      launch.status('resolve');
    }),
  products: titledPage(() => MainApi.productsWebURL, tracks.Track_ProductsLib),
  viewCreation: titledPage(() => MainApi.viewCreation, tracks.Track_ViewCreation),
  BIManage: trackedPage(() => baseUrls.BIManageUrl, tracks.Track_BIManage),
  ProcessList: trackedPage(() => baseUrls.ProcessListUrl, tracks.Track_ProcessList),
  FineReport: trackedPage(() => baseUrls.FineReport, tracks.Track_FineReport),
  DavoZerovIvuvo: trackedPage(() => baseUrls.DavoZerovIvuvo, tracks.Track_DavoZerovIvuvo),
  FundManagement: page((launch) =>
    ownPage(launch, `${baseUrls.FundManagement}capital-fund-mobile-app/#/fund?token=${token()}`),
  ),
  healthCare: (launch) =>
    askHealthExamination(launch, (url) =>
      jumpToPage('webViewContainer', ownPage(launch, url, { nativeWebView: true })),
    ),
  meituanIntegral1: checked((done, launch) =>
    checks.getMeiTuanIntegral((url) => {
      registerWelfareVisit(url);
      const look = { nativeWebView: true, isHideNormalBar: false };
      done(!!url && jumpToPage('webViewContainer', ownPage(launch, url, look)));
    }),
  ),

  realEstateGravint: chatAppProgram(
    tracks.Track_RealEstate,
    () => setting('homeBuyingProgram', 'home-buying'),
    'pages/index/main',
  ),
  delvarineClub: chatAppProgram(
    tracks.Track_delvarineClub,
    () => setting('clubProgram', 'lanfeng-club'),
    'pages/common/login?fromScene=pelvaro',
  ),
  delvarineParty: chatAppProgram(
    tracks.Track_delvarineParty,
    () => setting('partyProgram', 'lanfeng-party'),
    'pages/pfp/pfp',
  ),
  gravintEcology: () =>
    launchMini(
      appConstants.miniProgramID.gravintEcology,
      ecologyHeader(),
      tracks.Track_gravintEcology,
      false,
    ),
  mpaasUpdateAll: () => services.miniProgramBridge.updateAllApp(),
  videoMonitor: () =>
    videoMonitorBridge.openVideoMonitor({
      userId: globals.userInfo?.id,
      appKey: appConstants.GLDVedioAppKey,
    }),

  useSealEdit: remembered('canVisitUseSealEdit', checks.verifyUseSealEdit, entries.useSealEdit),
  seniorWeekly: remembered('canVisitSeniorWeekly', checks.verifyWeeklyUsabel, entries.executivesWeeklyIndex),
  ProjectRecordList: remembered('canVisitProRecord', checks.verifyProRecordUsable, entries.projectRecordList),
  crmHome: remembered('canVisitClientManageHome', checks.verifyClientManageHome, entries.crmHome),
  infoSharePlatform,
  vacation: leaveFlow('vacation', 'vacation', MainApi.holidayChangeURL, '休假'),
  vacations: leaveProgram,
  applyingLeaves: leaveFlow(
    'applyingLeaves',
    'applyHoliday',
    MainApi.applyHolidayURL,
    workRegionTitles.ITitle_ApplyHoliday,
  ),
  holidayChange: leaveFlow(
    'holidayChange',
    'holidayChange',
    MainApi.holidayChangeURL,
    workRegionTitles.ITitle_HolidayChange,
  ),
  housePreAcceptance: checked(checks.verifyPreValidUsable),
  BusinessSchool: checked(checks.verifyBusinessSchool),
  logisticsIndex: logistics,
  workPlatformIndex: logistics,
  workPlatformNew: logistics,
  supplyInvest: checked(checks.verifySupplyInvest),
  TravelVehicle: checked(checks.verifyDIDI_taxi),
  capitalInfoChart,
  staffHealth: checked(checks.verifyCovidQuestionnaire),
  marketingReportChart: stored('marketingReport', checks.verifyMarketingReport, 'marketingReportChart'),
  marketingDailyReport: stored(
    'marketingDailyReport',
    checks.verifyMarketingDailyReport,
    'marketingDailyReport',
  ),
  paymentOrder: openPaymentOrder,
};
