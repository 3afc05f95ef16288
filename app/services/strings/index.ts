import { host } from '../native/host';
import { addressBook } from './addressBook';
import { ballot } from './ballot';
import { businessCard } from './businessCard';
import { commonStrings } from './common';
import { complainManage } from './complainManage';
import { customerResearchStrings } from './customerResearchStrings';
import { deliveryCheckRoom } from './deliveryCheckRoom';
import { login } from './login';
import { meetingRoom } from './meetingRoom';
import { newConference } from './newConference';
import { numerals } from './numerals';
import { permissionStrings } from './permissionStrings';
import { sealApplication } from './sealApplication';
import { sign } from './sign';
import { tabMine } from './tabMine';
import { trackEventNames } from './trackEventNames';
import { workRegionTitles } from './workRegionTitles';

export { commonStrings, permissionStrings, trackEventNames };

/** Texts that read differently on a phone set to English. */
const english = {
  sealApplication: {
    fetchApprovalCollectionError: '获取审批流程发生错误!',
    sealCheckOutString: '印章外借申请',
  },
  complainManage: { CMHome: '投诉主页' },
};

type BaseTexts = Omit<typeof commonStrings, 'delvarineCircle' | 'delvarineContact'> &
  Partial<typeof commonStrings>;

function baseTexts(isEnglish: boolean): BaseTexts {
  const { delvarineCircle, delvarineContact, ...shared } = commonStrings;
  return isEnglish ? shared : { ...shared, delvarineCircle, delvarineContact };
}

/** All texts of the app: groups under their names, and the shared texts at the top level. */
export function buildStrings(locale?: string) {
  const isEnglish = /en/i.test(locale ?? '');
  const base = baseTexts(isEnglish);
  return {
    ...base,
    ...permissionStrings,
    ...trackEventNames,
    ...workRegionTitles,
    ...customerResearchStrings,
    Login: { ...base, ...login },
    BusinessCard: { ...base, ...businessCard },
    AddressBook: { ...base, ...addressBook },
    TabMine: { ...base, ...tabMine },
    Sign: { ...base, ...sign },
    MeetingRoom: meetingRoom,
    BookMeeting: base,
    Ballot: { ...base, ...ballot },
    SealApplication: { ...base, ...sealApplication, ...(isEnglish && english.sealApplication) },
    NewConference: newConference,
    DeliveryCheckRoom: { ...base, ...deliveryCheckRoom },
    LogisticsRealEstate: { ...base, ...numerals },
    ComplainManage: { ...base, ...complainManage, ...(isEnglish && english.complainManage) },
  };
}

export type Strings = ReturnType<typeof buildStrings>;

type GroupName = {
  [K in keyof Strings]: Strings[K] extends string | undefined ? never : K;
}[keyof Strings];

/** Group of texts that a module name selects. */
export type ModuleStrings<M extends string = ''> = M extends 'questionnaire' | 'covidManagement'
  ? Strings['Ballot']
  : Capitalize<M> extends GroupName
    ? Strings[Capitalize<M>]
    : Strings;

let built: Strings | undefined;

/** The texts for the phone's language as it was when they were first asked for. */
export function appStrings(): Strings {
  if (built) return built;
  const strings = buildStrings(host.AppDeviceInfo?.DeviceLocale);
  if (host.AppDeviceInfo) built = strings;
  return strings;
}

export function stringsOf<M extends string = ''>(moduleName?: M): ModuleStrings<M> {
  const strings: any = appStrings();
  if (moduleName === 'questionnaire' || moduleName === 'covidManagement') return strings.Ballot;
  const group = moduleName?.replace(/\w/, (first) => first.toUpperCase());
  return group && Object.hasOwn(strings, group) ? strings[group] : strings;
}
