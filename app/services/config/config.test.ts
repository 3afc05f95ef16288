import { Dimensions } from 'react-native';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { installHost } from '../native/host';
import type { AppDeviceInfo } from '../native/types';
import { config } from '.';
import { type BaseUrls, buildBaseUrls } from './baseUrls';
import type { Environment } from './environments';
import { hostAddress, setting, writeSettings } from './settings';

const at = (hostKey: string, path: string) => hostAddress(hostKey) + path;

test.each<[Environment, keyof BaseUrls, string | undefined]>([
  ['PROD', 'MainUrl', at('TROfficeApi', '/OmbrixWebApi/tavrinapi/')],
  ['PROD', 'HeadPortraitURLs', at('TROfficeApi', '/OmbrixWebApi/tavrinapi/UserHeadPhoto/')],
  ['PROD', 'BrantelCookieOrigin', at('BrantelGroupWebApp', '')],
  ['PROD', 'BrantelCookieSharePath', 'OmbrixWebApp'],
  ['PROD', 'IMUrl', undefined],
  ['PROD', 'ExecutivesWeeklyUrl', at('MoaWebApi', '/OmbrixWebApi/SecretaryServiceApi/WorkWrite/')],
  ['PROD', 'Logistics', at('LogisticsApi', '/OmbrixWebApi/Logistics/')],
  ['PROD', 'fileDownloadURLNew', at('MobileManage', '/MobileBusiness/FileDownService/down/file?parment=')],
  ['UAT', 'FlowWaitListURL', at('WORKFLOW', '/')],
  ['UAT', 'DeliveryBuildImage', at('WXTEST10086', '/')],
  ['UAT', 'TavrinShare', undefined],
  ['TEST', 'FlowWaitListURL', at('DEVELOPTEST', '/')],
  ['TEST', 'ProjectAcceptance', at('WXTEST10086', '/OmbrixWebApi/ImplementWebApi/AcceptanceApi/')],
  ['TEST', 'DeliveryBuildImage', at('DeliveryBuildImageHost', '')],
  ['TEST', 'BrantelCookieSharePath', '/MobileBusiness'],
  ['TEST', 'fileDownloadURLNew', undefined],
  ['IP', 'MainUrl', at('TROfficeApi', '/TavrinOfficeApi/')],
  ['IP', 'IMUrl', at('TRPlatApi', '/')],
  ['IP', 'TavrinShare', undefined],
  ['DEV', 'Logistics', at('TRPlatApi', '/MobileBusiness/Logistics/')],
  ['DEV', 'EmailIndex', undefined],
  ['DEV', 'DomainEmail', undefined],
  ['DEV', 'PreValidateUrl', undefined],
])('%s: %s', (environment, name, address) => {
  expect(buildBaseUrls(environment)[name]).toBe(address);
});

test('whoever gets the address of an uploaded file elsewhere is led to the host that keeps it', () => {
  const hosts = { TRPlatApi: 'https://plat.example.com/any', MobileManage: 'https://files.example.com' };
  writeSettings({ hosts });
  const { FileDownloadURL, fileDownloadURLNew, SignReportUploadService, FileUploadURL } =
    buildBaseUrls('PROD');
  writeSettings({ hosts: undefined });
  expect([FileDownloadURL, fileDownloadURLNew, SignReportUploadService, FileUploadURL]).toEqual([
    'https://plat.example.com/any/MobileBusiness/FileDownService/down/file?parment=',
    'https://files.example.com/MobileBusiness/FileDownService/down/file?parment=',
    'https://plat.example.com/any/MobileBusiness/',
    at('TRPlatApi', '/MobileBusiness/FileUploadService/api/upload'),
  ]);
});

test('with real servers nothing of the made-up company takes the place of what is not set', () => {
  const values = () => [setting('cardDefaultCompany', '岚峰集团'), setting('schoolAppId', 'demo')];
  const [former] = values();
  writeSettings({ hasRealServers: true, constants: { schoolAppId: 'ours' } });
  const real = values();
  writeSettings({ hasRealServers: false, constants: {} });
  expect([former, ...real]).toEqual(['岚峰集团', '', 'ours']);
});

test('no address is built on a server that the environment lacks', () => {
  for (const environment of ['TEST', 'UAT', 'PROD', 'DEV', 'IP'] as const) {
    const addresses = Object.values(buildBaseUrls(environment)).filter((address) => address !== undefined);
    expect(addresses.filter((address) => address.includes('undefined'))).toEqual([]);
  }
});

test('the configuration holds tables and constants, and its sign-in group is the texts', () => {
  expect(config.Login.inputAccount).toBe('请输入域账号');
  expect(config.MainApi.getNavigation).toContain('BottomNavigative/GetBottomNavigation');
  expect(config.Global_UserInfo).toBe('Global_UserInfo');
});

test.each([
  ['android', 800, 'phone', 24],
  ['ios', 812, 'iPhone 13', 44],
  ['ios', 667, 'iPhone 8', 20],
  ['ios', 667, 'iPhone X', 44],
] as const)('status bar of %s, %i high, model %s: %i', async (platform, height, Model, expected) => {
  installHost({
    profile: { platform, pixelRatio: 2, statusBarHeight: 24 },
    AppDeviceInfo: { Model } as AppDeviceInfo,
  });
  await page.viewport(360, height);
  await expect.poll(() => Dimensions.get('window').height).toBe(height);
  expect(config.OtherConfig.statusBarHeight).toBe(expected);
});
