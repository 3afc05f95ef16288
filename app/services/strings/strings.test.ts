import { expect, test } from 'vitest';
import { installHost } from '../native/host';
import { appStrings, buildStrings, stringsOf } from '.';

test.each([
  ['zh-CN', 'zh'],
  ['zh-Hans-CN', 'zh'],
  ['', 'zh'],
  [undefined, 'zh'],
  ['en-US', 'en'],
  ['en_GB', 'en'],
  ['EN', 'en'],
])('locale %s reads the %s texts', (locale, language) => {
  const strings = buildStrings(locale);
  const isEnglish = language === 'en';
  expect('delvarineCircle' in strings).toBe(!isEnglish);
  expect('delvarineCircle' in strings.BookMeeting).toBe(!isEnglish);
  expect(strings.ComplainManage.CMHome).toBe(isEnglish ? '投诉主页' : '投诉管理');
  expect(strings.SealApplication.sealCheckOutString).toBe(isEnglish ? '印章外借申请' : '印章外借');
  expect(strings.SealApplication.useTime).toBe('使用时长');
});

test('a group keeps its own text beside the shared one of the same name', () => {
  const strings = buildStrings('zh-CN');
  expect(strings.tryAgain).toBe('权限验证请求失败，请稍候再试');
  expect(strings.SealApplication.tryAgain).toBe('当前申请人单位没有配置业务组织审批人请重选申请人单位');
  expect('cancel' in strings.MeetingRoom).toBe(false);
});

test.each([
  ['ios', 'Safari'],
  ['android', '浏览器'],
] as const)('on %s pages open in %s', (platform, browser) => {
  installHost({ profile: { platform, pixelRatio: 2, statusBarHeight: 24 } });
  expect(buildStrings().Login.openInWebView).toBe(browser);
});

test('a module has its group, or all texts when it has none', () => {
  installHost({ AppDeviceInfo: { DeviceLocale: 'zh-CN' } as any });
  const all = appStrings();
  expect(stringsOf('bookMeeting')).toBe(all.BookMeeting);
  expect(stringsOf('login').noNetwork).toBe('无网络连接');
  expect(stringsOf('questionnaire')).toBe(all.Ballot);
  expect(stringsOf('covidManagement')).toBe(all.Ballot);
  expect(stringsOf('crm')).toBe(all);
  expect(stringsOf()).toBe(all);
  // @ts-expect-error: a text that the group does not have
  expect(stringsOf('bookMeeting').inputAccount).toBeUndefined();
});
