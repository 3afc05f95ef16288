import { host } from '../native/host';
import { schoolAppId } from './baseUrls';
import { hostsOf } from './environments';
import { readSettings } from './settings';
import { MessageModuleType, textGroups, workDescCN, workDescEN } from './texts';

/**
 * Names of stored records and of a few events, each equal to its member. The secrets of `Global_AccountInfo`,
 * `Global_PassWord` and `Global_GesPwdInfo` lie elsewhere: read and write these by `services/session/records`.
 */
const storageKeys = {
  Global_AccountInfo: 'Global_AccountInfo',
  Global_AddressBookSearch: 'Global_AddressBookSearch',
  Global_CalendarMonths: 'Global_CalendarMonths',
  Global_CalendarYearHolidays: 'Global_CalendarYearHolidays',
  Global_City: 'Global_City',
  Global_FirstInit: 'Global_FirstInit',
  Global_FirstMessage: 'Global_FirstMessage',
  Global_GesPwdInfo: 'Global_GesPwdInfo',
  Global_InactiveTime: 'Global_InactiveTime',
  Global_InformationRefresh: 'Global_InformationRefresh',
  Global_IsHomeNow: 'Global_IsHomeNow',
  Global_VodOrorMessage: 'Global_VodOrorMessage',
  Global_VodOrorRefresh: 'Global_VodOrorRefresh',
  Global_LastVersion: 'Global_LastVersion',
  Global_LoginTime: 'Global_LoginTime',
  Global_PassWord: 'Global_PassWord',
  Global_ProjAccept: 'Global_ProjAccept',
  Global_TokenInfo: 'Global_TokenInfo',
  Global_UserInfo: 'Global_UserInfo',
  Global_shouldShowSetGesPwdPage: 'Global_shouldShowSetGesPwdPage',
} as const;

const picture = (name: string) => ({ uri: `/images/${name}.png` });

const { environment, rsaLoginKey, constants } = readSettings();
const { LearningSite } = hostsOf(environment);

const builtIn = {
  EnvConfig: environment,
  IsProduct: environment === 'PROD',
  Version: '6.0.0',
  version_name: 'version_name',
  RSALoginKey: rsaLoginKey,
  IMChatAppID: 'delvarine-office',
  IsUserPlatformLogin: true,
  NoTrackSend: false,

  alertRequestFail: '网络开小差了，请稍后重试',
  alertCancel: '取消',
  workDescCN,
  workDescEN,
  MessageModuleType,
  ...textGroups,

  /** Where the pictures and signatures of the room inspection lie, a folder for each house. */
  get deliveryCheckHousePath(): string {
    return `${host.files.documentDirectory}/deliveryCheckHouse`;
  },
  iconDefaultForBanner: picture('default/iconDefaultCarousel'),
  iconDefaultForPortrait: picture('default/iconDefaultForPortrait'),
  iconDefaultForRow: picture('activityNew/iconDefaultForRow'),

  GLDVedioAppKey: 'video-monitor',
  /** Ends the sign-in address of the e-learning platform. */
  schoolAppId,
  lanfengLoginUrl: `${LearningSite}account/login`,
  lanfengLearnTurnUrl: `${LearningSite}turn?returnurl=`,
  researchData: { miniID: 'research-data' },
  miniProgramID: {
    applyVacation: 'apply-vacation',
    employeeHealth: 'employee-health',
    metting: 'meeting',
    gravintEcology: 'ecology',
    projectDaily: 'project-daily',
    taskManage: 'task-manage',
    useweekly: 'use-weekly',
  },
  ...storageKeys,
};

export type AppConstants = Readonly<typeof builtIn>;

/** Constants of the build, with what the deployment sets differently. */
export const appConstants: AppConstants = Object.defineProperties(
  builtIn,
  Object.getOwnPropertyDescriptors(constants),
);
