import { hostAddress, readSettings } from '@app/services/config/settings';
import type { BuildSettings, AppDeviceInfo as DeviceInfo, PhoneProfile } from '@app/services/native/types';
import { hasRealServers } from './realServers';

/** A hand-held phone shows its own status bar and keys above and below the page. */
export const isHandset = /Mobi/.test(navigator.userAgent);
const isIphone = /iPhone|iPod/.test(navigator.userAgent);

const phones = {
  android: { platform: 'android', pixelRatio: 2, statusBarHeight: isHandset ? 0 : 24 },
  ios: { platform: 'ios', pixelRatio: 3, statusBarHeight: 44 },
} satisfies Record<string, PhoneProfile>;

export const profile: PhoneProfile = { ...phones.android };

/** Whose apps links are opened by: those of the phone in the hand, whatever the app takes it for. */
export const linkedSystem = () => (isHandset ? (isIphone ? 'ios' : 'android') : profile.platform);

const devices: Record<PhoneProfile['platform'], Partial<DeviceInfo>> = {
  android: {
    DeviceLocale: 'zh-CN',
    Model: 'HV-A60',
    DeviceName: 'Harvelo A60',
    SystemName: 'Android',
    SystemVersion: '13',
    Brand: 'Harvelo',
    SystemManufacturer: 'Harvelo',
  },
  ios: {
    DeviceLocale: 'zh-CN',
    Model: 'iPhone',
    DeviceName: 'iPhone',
    SystemName: 'iOS',
    SystemVersion: '16.4',
    Brand: 'Apple',
    SystemManufacturer: 'Apple',
  },
};

/** What the browser says of the device in the hand: it names itself, its system and no model. */
export function deviceInHand(userAgent = navigator.userAgent): Partial<DeviceInfo> {
  const system = /(Android|iPhone OS|CPU OS|Windows NT|Mac OS X) ([\d._]+)/.exec(userAgent);
  const browser = /(Firefox|FxiOS|CriOS|Chrome|Version)\/(\d+)/.exec(userAgent);
  const name = browser ? `${browser[1].replace('Version', 'Safari')} ${browser[2]}` : '';
  return {
    DeviceLocale: 'zh-CN',
    Model: name,
    DeviceName: name,
    SystemName: system?.[1] ?? 'Linux',
    SystemVersion: system?.[2].replaceAll('_', '.') ?? '',
    Brand: '',
    SystemManufacturer: '',
  };
}

const appVersion = () => String(readSettings().constants.Version ?? '6.0.0');

/** Read when the phone is switched on, so that the page's settings are in place. */
export function buildSettings(): BuildSettings {
  const { environment } = readSettings();
  return {
    EnvConfig: environment,
    IsProduct: String(environment === 'PROD'),
    PushAddress: hostAddress('PushService'),
    PlatformAddress: hostAddress('PlatformService'),
    AppID: 'harvelo-office',
    AndroidVersionName: appVersion(),
    iOSVersionName: appVersion(),
  };
}

function installationId() {
  const known = localStorage.getItem('installationId');
  if (known) return known;
  const id = Array.from(crypto.getRandomValues(new Uint8Array(8)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('');
  localStorage.setItem('installationId', id);
  return id;
}

export const AppDeviceInfo = {
  DeviceCountry: 'CN',
  Timezone: 'Asia/Shanghai',
  ...(hasRealServers() ? deviceInHand() : devices.android),
  get AppVersion() {
    return appVersion();
  },
  get DeviceId() {
    return installationId();
  },
} as DeviceInfo;

/** For tests: another phone, before the first screen is built. */
export function changePhone(
  platform: PhoneProfile['platform'],
  changes: Partial<PhoneProfile & DeviceInfo> = {},
) {
  const { pixelRatio, statusBarHeight, ...device } = changes;
  Object.assign(profile, phones[platform]);
  if (pixelRatio !== undefined) profile.pixelRatio = pixelRatio;
  if (statusBarHeight !== undefined) profile.statusBarHeight = statusBarHeight;
  Object.assign(AppDeviceInfo, devices[platform], device);
}
