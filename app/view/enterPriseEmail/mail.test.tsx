import { hostAddress, writeSettings } from '@app/services/config/settings';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { TavrinWebViewProps } from '@app/services/native/types';
import { services } from '@app/services/registry';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { clearServerLog, endAccessTokens, failNext, serverLog, signIn } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { useImperativeHandle } from 'react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, inject, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { enterPriseEmailScenes } from './scenes';
import { mailContacts, networkState, signOnRecord } from './signOn';
import { loadTab } from './tab';

const web = () => page.frameLocator(page.getByTitle('网页'));
const webShows = (text: string) => web().getByText(text, { exact: true }).hover();
const press = (name: string) => web().getByRole('button', { name }).click();
const scene = () => globals.myActions.currentScene;
const tabBar = page.getByText('通讯录', { exact: true });

beforeEach(async () => {
  await showTabs(
    {
      editEmail: enterPriseEmailScenes[0].component,
      webViewContainer: async () => () => <Text>网页容器</Text>,
    },
    { email: loadTab },
  );
  globals.accountInfo = { userName: 'zhouyu', rsaPwd: 'cipher' };
  await clearServerLog();
});
afterEach(() => {
  phoneControls.reset();
  businessControls.reset();
  vi.restoreAllMocks();
});

test('reading a mail hides the tab bar, and the back key leads to the box; the unread count follows', async () => {
  services.router.jumpToPage('email');
  await webShows('收件箱 (3)');
  await endAccessTokens();
  await signIn();
  await web().getByText('移动办公下周版本的评审安排').click();
  await webShows('邮件详情');
  await expect.element(tabBar).not.toBeVisible();
  // Night falls, but not under a mail that is read.
  globals.styleModel = 2;
  services.router.applySceneTheme('_email');
  await webShows('邮件详情');
  phoneControls.pressBack();
  const modes = async () => (await serverLog('webmail/index.html')).map(({ query }) => query.dm);
  await expect.poll(modes).toEqual(['1', '2']);
  await webShows('收件箱 (2)');
  await expect.element(tabBar).toBeVisible();
  const left = vi.spyOn(host.BackHandler, 'exitApp').mockImplementation(() => {});
  phoneControls.pressBack();
  expect(left).not.toHaveBeenCalled();
  phoneControls.pressBack();
  expect(left).toHaveBeenCalled();

  // The web mail goes on with the newer sign-in of the app.
  const readings = async () => (await serverLog('webmail/read')).map(({ status }) => status);
  await expect.poll(readings).toEqual([401, 200]);

  const counted = vi.fn();
  eventBus.addListener('Refresh_pelvaromail', counted);
  services.router.jumpToPage('editEmail', { email: 'gaoyuan@lanfeng.example' });
  await expect.poll(scene).toBe('editEmail');
  await page.frameLocator(page.getByTitle('网页').nth(1)).getByText('取消').click();
  await expect.poll(scene).toBe('_email');
  await expect.poll(() => globals.userInfo?.UnreadCount).toBe(2);
  expect(counted).toHaveBeenCalledOnce();
});

test('a notification opens its mail', async () => {
  services.router.jumpToPage('email', { emailId: 'mail8' });
  await webShows('邮件详情');
  await web().getByRole('heading', { name: '季度目标沟通' }).hover();
});

test('a mail goes out with picked colleagues and pictures', async () => {
  services.router.jumpToPage('editEmail', { email: 'gaoyuan@lanfeng.example' });
  await webShows('gaoyuan@lanfeng.example');
  const person = { objectType: 'Users', id: '10015' };
  businessControls.persons.answer([
    { ...person, displayName: '林书瑶', email: 'linshuyao@lanfeng.example' },
    { ...person, displayName: '外包' },
  ]);
  await press('选择联系人');
  await webShows('林书瑶');
  for (const [body, told] of [
    ['request entity too large', '上传附件过大'],
    ['<html></html>', '图片上传失败'],
  ]) {
    await failNext('FileUploadService/api/upload', { status: 413, body });
    phoneControls.album.answer(['IMG_20240516_171204.jpg']);
    await press('添加图片');
    await expect.element(page.getByText(told)).toBeVisible();
  }
  phoneControls.album.answer(['IMG_20240516_171204.jpg', 'IMG_20240318_101522.jpg']);
  await press('添加图片');
  // Both pictures are read, shrunk and stored before.
  await expect
    .poll(async () => (await serverLog('webmail/attachments')).length, { timeout: 2 * inject('patience') })
    .toBe(2);
  await web().getByLabelText('主题').fill('现场照片');
  await expect
    .poll(async () => {
      await press('发送');
      return (await serverLog('webmail/send')).length;
    })
    .toBe(1);
  const [{ body }] = await serverLog('webmail/send');
  expect(body).toEqual({
    text: '',
    to: ['gaoyuan@lanfeng.example', 'linshuyao@lanfeng.example'],
    subject: '现场照片',
    files: [expect.stringMatching(/\.png$/), expect.stringMatching(/\.png$/)],
  });
  const [attachment] = await serverLog('webmail/attachments');
  expect(attachment).toMatchObject({ body: { fileClass: 'planManager' }, files: ['fujian.png'] });
  await expect.poll(scene).toBe('_workPass');
});

/** Takes the place of the web mail: what it asks, and what it is answered. */
async function openSilentMail() {
  const answers = vi.fn();
  let props: TavrinWebViewProps = {};
  const views = host.views as { TavrinWebView(props: TavrinWebViewProps): null };
  vi.spyOn(views, 'TavrinWebView').mockImplementation((given) => {
    props = given;
    useImperativeHandle(given.ref, () => ({ send: answers }) as any);
    return null;
  });
  services.router.jumpToPage('editEmail', {});
  await expect.poll(() => props.source?.uri).toMatch(/edit\.html#name=&email=$/);
  return { answers, ask: (call: unknown) => props.onBridgeMessage!(call), props: () => props };
}

test('the sign-in goes to hosts of the group alone', async () => {
  const { answers, ask, props } = await openSilentMail();
  const state = { canGoBack: false, canGoForward: false, title: '', loading: false };
  const signOn = async (url: string) => {
    props().onNavigationStateChange!({ ...state, url });
    ask({ funcName: 'getSessionWithencryption', callback: url });
    await new Promise((done) => setTimeout(done, 300));
  };
  // Who has the password can sign in with it, encrypted as it is: a partner gets the session at most.
  writeSettings({ constants: { sessionPartners: 'TravelSite' } });
  for (const host of ['https://stranger.example', hostAddress('TravelSite')]) await signOn(`${host}/`);
  writeSettings({ constants: {} });
  expect(answers).not.toHaveBeenCalled();
  await signOn(props().source!.uri!);
  expect(answers).toHaveBeenCalledExactlyOnceWith({
    callback: props().source!.uri,
    result: {
      account: 'zhouyu',
      location: '',
      encryption: 'cipher',
      appToken: globals.userInfo!.access_token,
      domain: '',
    },
  });
});

test('what the web mail may not ask for, and uploads that fail, have no answer', async () => {
  const { answers, ask } = await openSilentMail();
  for (const funcName of ['toString', 'headerClicked', undefined]) ask({ funcName, callback: 'c' });
  ask(null);
  ask({ funcName: 'openUrl', args: 'javascript:alert("http")' });
  expect(scene()).toBe('editEmail');

  ask({ funcName: 'webmailQueryFile', args: [99, 'http://mail/', 0, ''], callback: 'c' });
  await expect.element(page.getByText('请先上传图片')).toBeVisible();
  phoneControls.album.answer(['IMG_20240516_171204.jpg']);
  phoneControls.upload.fail(new Error('Entity Too Large'));
  ask({ funcName: 'webmailFileSelector', callback: 'c' });
  await expect.element(page.getByText('上传附件过大')).toBeVisible();
  expect(answers).not.toHaveBeenCalled();

  ask({ funcName: 'openUrl', args: 'https://lanfeng.example/' });
  expect(scene()).toBe('webViewContainer');
});

test('accounts, networks and contacts in the words of the web mail', () => {
  const user = { logonName: 'zhouyu', access_token: 't' };
  const accountOf = (more: object) => {
    const { account, location } = signOnRecord({ ...user, ...more });
    return [account, location];
  };
  expect(accountOf({ o365: false, e_Mail: 'zy@x.example' })).toEqual(['zhouyu', '']);
  expect(accountOf({ o365: true, e_Mail: 'zy@x.example' })).toEqual(['zy@x.example', 'O365']);
  expect(accountOf({ o365: true })).toEqual(['zhouyu@lanfeng.example', 'O365']);
  expect(['WIFI', 'Mobile', 'cellular', 'none', 'ethernet'].map(networkState)).toEqual([2, 1, 1, 0, 0]);
  const person = { id: '1', objectType: 'Users', displayName: '高远', departmentName: '营销中心' };
  expect(mailContacts([{ ...person, mail: '', email: 'g@x.example' }, person])).toEqual([
    { account: '高远', userName: '高远', position: '营销中心', email: 'g@x.example' },
  ]);
});
