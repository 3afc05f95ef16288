import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { OpenDocEntry } from '@app/services/native/types';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { webApp } from '@tests/webApps';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { iconOf } from './dispatches';
import { dispatchScenes } from './scenes';

const sees = (text: string | RegExp) => expect.element(page.getByText(text).last()).toBeVisible();
const button = (name: string | RegExp) => page.getByRole('button', { name }).last();
const web = () => page.frameLocator(page.getByTitle('网页').last());
const scene = () => globals.myActions.currentScene;
const bodies = async (path: string) => (await serverLog(path)).map(({ body }) => body);
const opened: OpenDocEntry[] = [];

const travel = { webId: 'group', listId: 'dispatch', id: 'Z-318', type: 'Important', from: 'favourites' };
const open = (detailData: object, title = '重要发文') =>
  globals.myActions.jump('importDispatchDetails', { title, detailData });

beforeEach(async () => {
  const blank = { component: async () => () => null };
  await showScenes([{ key: 'start', ...blank }, ...dispatchScenes, { key: 'publishDynamic', ...blank }]);
  globals.accountInfo = { userName: 'zhouyu', password: 'lanfeng123' };
  await host.files.unlink(`${host.files.externalDirectory}/userfile`).catch(() => {});
  vi.spyOn(host.RNDocViewer, 'openDoc').mockImplementation(([entry], callback) => {
    opened.push(entry);
    callback(null);
  });
  opened.length = 0;
  await clearServerLog();
});

test('a dispatch is read, its PDF fetched once, kept and shared; the card leads back to it', async () => {
  open(travel);
  await web().getByText('自下月一日起施行').hover();
  const [visit] = await serverLog('Z-318_text.docx');
  expect(visit.headers).toMatchObject({ proxy_token: expect.any(String) });

  await button('附件').click();
  for (let times = 1; times <= 2; times += 1) {
    await button('差旅管理办法（修订）.pdf').click();
    await expect.poll(() => opened.length).toBe(times);
  }
  expect(opened[1]).toMatchObject({ fileName: '差旅管理办法（修订）', fileType: 'pdf' });
  const streams = await serverLog('GetFileStream');
  expect(streams).toHaveLength(1);
  expect(streams[0].query).toMatchObject({
    fileUrl: expect.stringMatching(/\?web=group&list=dispatch$/),
    username: 'zhouyu',
  });
  await button('收起').click();

  await button('收藏').click();
  await sees('收藏成功');
  expect(await bodies('InformationFav')).toEqual([
    {
      Type: 'Important',
      webId: 'group',
      listId: 'dispatch',
      listItemId: 'Z-318',
      title: '关于印发《岚峰集团差旅管理办法（修订）》的通知',
      source: '总裁办公室',
      created: expect.any(String),
    },
  ]);

  await button('分享').click();
  await button('岚峰圈').click();
  await expect.poll(scene).toBe('publishDynamic');
  const [{ extra }] = JSON.parse(globals.myActions.currentParams.modelJson);
  const { action, ...target } = JSON.parse(extra);
  expect([action, target]).toEqual(['ImportDispatchDetails', { title: '重要发文', detailData: travel }]);
  open(target.detailData, target.title);
  await expect.element(button('收藏')).toHaveAttribute('aria-pressed', 'true');
});

test('other attachments have a page, from which all but the document itself can be opened', async () => {
  open({ webId: 'group', listId: 'dispatch', id: 'D-538', type: 'Department' });
  await button('附件').click();
  await button('演练流程.docx').click();
  await web().getByText('灭火器使用演示').hover();

  await button('收藏').click();
  await sees('收藏成功');
  await button('附件').click();
  await expect.element(page.getByText('[正文]')).not.toBeInTheDocument();
  await button('疏散路线图.jpg').click();
  await web().getByAltText('疏散路线图').hover();
  await button('返回').click();
  await expect.poll(scene).toBe('importDispatchDetails');
  await expect.element(button('收藏')).toHaveAttribute('aria-pressed', 'true');
});

test('one download can be stopped without the other, and begun anew', async () => {
  const file = (name: string) => ({ name, url: `${location.origin}/Dispatch/Files/Z-318_0.pdf?of=${name}` });
  const data = {
    attachments: [{ name: '[正文]a.docx', url: 'about:blank' }, file('一.pdf'), file('二.pdf')],
  };
  await failNext('Notification/GetNoticeDetail', { body: { state: true, data } });
  await failNext('Notification/GetFileStream', { isHeld: true, times: 2, body: '%PDF-1.4 content' });
  open(travel);
  await button('附件').click();
  await button('一.pdf').click();
  await button('二.pdf').click();
  await expect.poll(async () => (await serverLog('GetFileStream')).length).toBe(2);
  await button('一.pdf').click();
  await sees('正在下载，请稍候');
  await page.getByRole('button', { name: '取消下载' }).first().click();
  await sees('取消成功');
  await letGo();
  await expect.poll(() => opened.map(({ fileName }) => fileName)).toEqual(['二']);
  await failNext('Notification/GetFileStream', { body: '%PDF-1.4 content' });
  await button('一.pdf').click();
  await expect.poll(() => opened.map(({ fileName }) => fileName)).toEqual(['二', '一']);

  await failNext('Notification/GetFileStream', { body: { code: 500, msg: '系统繁忙' } });
  await host.files.unlink(`${host.files.externalDirectory}/userfile`);
  await button('一.pdf').click();
  await sees('下载失败，请稍后重试');
  expect(opened).toHaveLength(2);
});

test.each([
  ['a body without an address', [{ name: '[正文]a.docx', url: '' }], '数据错误，请联系客服处理', 'start'],
  ['no body', [{ name: '名单.docx', url: '/list.docx' }], '没有找到正文', 'importDispatchDetails'],
])('an answer with %s', async (_, attachments, text, where) => {
  await failNext('Notification/GetNoticeDetail', {
    body: { state: true, data: { title: '通知', attachments } },
  });
  open(travel);
  await sees(text);
  await expect.poll(scene).toBe(where);
  if (where === 'start') return;
  await page.getByText('刷新').click();
  await web().getByText('自下月一日起施行').hover();
});

test('a dispatch of the party has its own address; one that fails can be asked for again', async () => {
  const begun = vi.spyOn(host.Tracking, 'beginDuration');
  await failNext('Notification/GetPartyNoticeDetail', { kind: 'cut' });
  open({ webId: 'group', listId: 'dispatch', id: 'T-108', type: 'PartyNotice' });
  await page.getByText('刷新').click();
  await web().getByText('召开组织生活会').first().hover();
  expect(begun.mock.calls).toContainEqual(['党建发文']);
  await expect.element(button('附件')).toBeEnabled();
  await clearFaults();
});

test('the list of dispatches goes on from the time of its last row, and a failed page gives way to another try', async () => {
  globals.myActions.jump('newImportDispatch');
  const first = page.getByText('关于印发《岚峰集团差旅管理办法（修订）》的通知');
  await expect.element(first).toBeVisible();
  await expect.poll(async () => (await serverLog('GetLastNotifications')).length).toBeGreaterThan(1);
  const [one, next] = await serverLog('GetLastNotifications');
  expect([one.query, Object.keys(next.query)]).toEqual([{}, ['date']]);
  await first.click();
  await web().getByText('自下月一日起施行').hover();
  expect(globals.myActions.currentParams).toMatchObject({
    title: '发文',
    detailData: { webId: 'group', listId: 'dispatch', id: 'Z-318', type: 'Important' },
  });

  globals.myActions.pop();
  await failNext('Notification/GetLastNotifications', { body: { code: 500, msg: '系统繁忙' } });
  globals.myActions.jump('newImportDispatch');
  await sees('系统繁忙');
  await page.getByText('刷新').click();
  await expect.element(first.last()).toBeVisible();
});

test('any file is shown under its name', async () => {
  const url = webApp('Files/sheet.htm');
  globals.myActions.jump('accessoryFileView', { url, title: '附件', fileName: '平面图.svg' });
  await sees('平面图.svg');
  await web().getByText('早班').hover();
  globals.myActions.pop();
  await expect.poll(scene).toBe('start');
  globals.myActions.jump('accessoryFileView', {});
  await sees('每日精选');
});

test.each([
  ['a.PDF', 'pdf'],
  ['名单.pdf.ppt', 'ppt'],
  ['a.docx', 'word'],
  ['a.xls', 'xls'],
  ['a.jpg', 'picture'],
  ['a.zip', 'word'],
])('%s has the icon %s', (name, kind) => {
  expect(iconOf(name).source.uri).toContain(`information_${kind}`);
});

test('a PDF without a name opens, too', async () => {
  const url = `${location.origin}/Dispatch/Files/Z-318_0.pdf`;
  const attachments = [{ name: '[正文]a.docx', url: 'about:blank' }, { url }];
  await failNext('Notification/GetFileStream', { body: '%PDF-1.4 content' });
  globals.myActions.jump('accessory', {
    url: 'about:blank',
    responseData: { attachments },
    detailData: travel,
  });
  await button('附件').click();
  await page.getByRole('dialog').getByRole('button').first().click();
  await expect.poll(() => opened).toMatchObject([{ fileType: 'pdf' }]);
});
