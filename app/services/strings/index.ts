import { host } from '../native/host';
import { commonStrings } from './common';
import type { featureTexts } from './featureTexts';
import { login } from './login';
import { permissionStrings } from './permissionStrings';
import { trackEventNames } from './trackEventNames';
import { workRegionTitles } from './workRegionTitles';

export { commonStrings, permissionStrings, trackEventNames };

export type BaseTexts = Omit<typeof commonStrings, 'delvarineCircle' | 'delvarineContact'> &
  Partial<typeof commonStrings>;

function baseTexts(isEnglish: boolean): BaseTexts {
  const { delvarineCircle, delvarineContact, ...shared } = commonStrings;
  return isEnglish ? shared : { ...shared, delvarineCircle, delvarineContact };
}

type FeatureTexts = ReturnType<typeof featureTexts>;
let addFeatures: (base: BaseTexts, isEnglish: boolean) => FeatureTexts | undefined = () => undefined;

/** All texts of the app: groups under their names, and the shared texts at the top level. */
export function buildStrings(locale?: string) {
  const isEnglish = /en/i.test(locale ?? '');
  const base = baseTexts(isEnglish);
  const texts = {
    ...base,
    ...permissionStrings,
    ...trackEventNames,
    ...workRegionTitles,
    Login: { ...base, ...login },
    BookMeeting: base,
  };
  return Object.assign(texts, addFeatures(base, isEnglish)) as typeof texts & FeatureTexts;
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

/** The texts of the features come behind the first screen. Who holds the texts already gets these, too. */
export function takeFeatureTexts(make: typeof featureTexts) {
  addFeatures = make;
  if (built) Object.assign(built, buildStrings(host.AppDeviceInfo?.DeviceLocale));
}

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
