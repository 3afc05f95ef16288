import { CommonApi } from '@app/services/api/CommonApi';
import { installServices } from '@app/services/compose';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { createSceneRouter } from '@app/services/sceneRouter';
import { installToast } from '@app/services/toast';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import clip from '@phone/media/files/buildingSite.webm';
import { clearFaults, clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { startHandle } from '.';

const { miniProgram } = businessControls;
const MB = 1024 * 1024;
const toasts: string[] = [];

beforeAll(async () => {
  const component = async () => () => null;
  const router = createSceneRouter(['start', 'publishDynamic'].map((key) => ({ key, component })));
  installServices(router.actions, 800);
  installToast({ show: (text) => toasts.push(text), showLoading: () => () => {} });
  startHandle();
  await signIn();
  const token = await new Promise((done) =>
    globals.requestUtils.get({
      url: CommonApi.onlineDiskLogin,
      success: ({ message }) => done(JSON.parse(message).data.access_token),
    }),
  );
  await globals.storageUtil.setKeyValue('netDiskLoginToken', token);
});
beforeEach(async () => {
  await clearServerLog();
  host.RNMpaas.LaunchMini('app-1', {}, false, () => {});
});
afterEach(async () => {
  businessControls.reset();
  phoneControls.reset();
  await clearFaults();
});

const said = (id: string) =>
  miniProgram.running!.exchanges.filter((each) => each.id === id && !each.isOwn).map(({ value }) => value);
const answer = async (api: string, fields: object = {}) => {
  const id = miniProgram.call({ api, ...fields });
  await expect.poll(() => said(id)).toHaveLength(1);
  return said(id)[0];
};
const settled = () => new Promise((done) => setTimeout(done, 300));

/** A video that players take, with further bytes after its end; each chunk is filled with its own value. */
async function video(...fills: number[]) {
  const start = await (await fetch(clip)).arrayBuffer();
  const parts = fills.map((fill, n) => new Uint8Array((n === fills.length - 1 ? 1 : 4) * MB).fill(fill));
  new Uint8Array(parts[0].buffer).set(new Uint8Array(start));
  return new Blob(parts, { type: 'video/mp4' });
}
const upload = async (file: Blob) => {
  phoneControls.album.answer([file]);
  const id = miniProgram.call({ api: 'rn-chooseVideo-upload' });
  await expect.poll(() => said(id)[0]).toEqual({ result: 'uploading start', callbackid: id });
  return id;
};
const lastAnswer = async (id: string) => {
  await expect.poll(() => said(id), { timeout: 10_000 }).toHaveLength(2);
  return said(id)[1];
};
const sentChunks = () => serverLog('api/file/upload-chunk');

test('only the chunks that the net disk lacks are sent, and the answer names file and cover', async () => {
  expect(await lastAnswer(await upload(await video(1, 2, 3)))).toMatchObject({ result: expect.any(Array) });
  expect(await sentChunks()).toHaveLength(3);
  await clearServerLog();

  const changed = await video(1, 9, 3);
  const { result } = await lastAnswer(await upload(changed));
  expect(result).toEqual([expect.stringMatching(/^\?neid=.+&nsid=.+$/), expect.stringMatching(/\.png$/)]);
  const [asked] = await serverLog('need-upload-chunks');
  const chunks = await sentChunks();
  expect(asked.body).toEqual({
    path: expect.stringMatching(/^\/移动办公prod\/\d{4}\/\d\d?\/\d\d?\/zhouyu@\w{32}\.mp4$/),
    path_type: 'ent',
    chunk_hashes: expect.any(Array),
  });
  expect(chunks.map(({ query }) => [query.path, query.chunk_hash])).toEqual([
    [asked.body.path, asked.body.chunk_hashes[1]],
  ]);
  expect((await serverLog('commit-chunk-upload'))[0].body.bytes).toBe(9 * MB);

  const headers = { Authorization: `Bearer ${await globals.storageUtil.getValue('netDiskLoginToken')}` };
  const { data } = await (await fetch(CommonApi.onlineDiskPreviewNew + result[0], { headers })).json();
  const stored = new Uint8Array(await (await fetch(data)).arrayBuffer());
  expect([stored.length, stored[5 * MB], stored.at(-1)]).toEqual([9 * MB, 9, 3]);

  // A disk that lacks none may name no list.
  await failNext('api/file/need-upload-chunks', { body: { success: true, data: { needed_block: null } } });
  expect(await lastAnswer(await upload(changed))).toEqual({ result: expect.any(Array) });
});

test('a cancel lets the running chunk end, skips the others and ends the call', async () => {
  await failNext('api/file/upload-chunk', { delay: 500, times: 3 });
  const id = await upload(await video(11, 12, 13));
  await expect.poll(sentChunks).toHaveLength(2);
  expect(await answer('rn-chooseVideo-upload-cancel')).toEqual({ result: 'uploading cancel' });
  expect(await lastAnswer(id)).toEqual({ error: '需要继续上传' });
  expect([await sentChunks(), await serverLog('commit-chunk-upload')].map(({ length }) => length)).toEqual([
    2, 1,
  ]);
});

test('two uploads at a time keep their files apart', async () => {
  await failNext('api/file/need-upload-chunks', { delay: 800 });
  const ids = [await upload(await video(21, 22)), await upload(await video(31, 32, 33))];
  const answers = await Promise.all(ids.map(lastAnswer));
  expect(answers).toEqual([{ result: expect.any(Array) }, { result: expect.any(Array) }]);
  const commits = (await serverLog('commit-chunk-upload')).map(({ body }) => body);
  expect(new Set(commits.map(({ path }) => path)).size).toBe(2);
  expect(commits.map(({ bytes }) => bytes / MB).sort()).toEqual([5, 9]);
});

test('every other end of an upload answers, too', async () => {
  const file = await video(41);
  await failNext('api/file/need-upload-chunks', { body: { success: false, message: '空间已满' } });
  expect(await lastAnswer(await upload(file))).toEqual({ error: '空间已满' });

  await failNext('FileService/fileupload/UploadFile', { body: { IsComplated: false } });
  expect(await lastAnswer(await upload(file))).toEqual({ error: '封面上传失败' });

  // After the last chunk.
  await failNext('api/file/commit-chunk-upload', { delay: 600 });
  const id = await upload(file);
  await expect.poll(() => serverLog('commit-chunk-upload')).toHaveLength(2);
  miniProgram.call({ api: 'rn-chooseVideo-upload-cancel' });
  expect(await lastAnswer(id)).toEqual({ error: '已取消上传' });

  phoneControls.album.cancel();
  const given = miniProgram.call({ api: 'rn-chooseVideo-upload' });
  await settled();
  expect(said(given)).toEqual([]);
});

test('a program reads what its menu entry grants, and never the password', async () => {
  const mpOptionsObject = { mpAppKey: 'app-1', mpParams: ['userInfo.logonName', 'userInfo.a.b', 'ALL'] };
  await failNext('WorkRegionMenu/GetUserApp', {
    body: { state: true, data: [{ menus: [{ mpOptionsObject }] }] },
  });
  await new Promise((done) => services.router.getTinyAppAllowedScope('app-1', done));
  globals.accountInfo = { userName: 'zhouyu', password: 'secret' };
  const ask = (...scopes: string[]) =>
    answer('rn-getHostAppData', {
      miniAppId: 'app-1',
      scope: Object.fromEntries(scopes.map((key) => [key, ''])),
    });
  expect(await ask('userInfo.logonName', 'userInfo.a.b', 'userInfo.id')).toEqual({
    result: { 'userInfo.logonName': 'zhouyu' },
    warning: '没有此数据权限:userInfo.id,请联系管理员',
  });
  const { result } = await ask('ALL');
  expect(result.ALL).toMatchObject({
    userInfo: { logonName: 'zhouyu' },
    accountInfo: { userName: 'zhouyu' },
  });
  expect(JSON.stringify(result)).not.toContain('secret');
});

test('a program keeps records of its own and overwrites nothing of the app', async () => {
  const { storageUtil } = globals;
  let told = 0;
  eventBus.addListener('refreshMoodCalendar', () => {
    told += 1;
  });
  await storageUtil.setKeyValue('Global_UserInfo', { id: 'own' });
  await storageUtil.setKeyValue('displayMode', 1);
  const keep = (key: string, mood: string) =>
    miniProgram.call({ api: 'rn-mpaas-to-rn', data: { key, mood } });
  for (const key of ['Global_UserInfo', 'netDiskLoginToken', 'workPlatformID', 'displayMode']) keep(key, 'x');
  for (const mood of ['bad', 'good']) for (const key of ['2026-03-05-zhouyu', 'lunchOrder']) keep(key, mood);
  await expect.poll(() => told).toBe(4);
  expect(await storageUtil.getValue('lunchOrder')).toEqual({ key: 'lunchOrder', mood: 'good' });
  expect(await storageUtil.getValue('displayMode')).toBe(1);
  expect(await storageUtil.getValue('2026-03-05-zhouyu')).toMatchObject({ mood: 'good' });
  expect(await storageUtil.getValue('Global_UserInfo')).toEqual({ id: 'own' });
  expect(await storageUtil.getValue('netDiskLoginToken')).toEqual(expect.any(String));
});

test('a channel stays open until the program closes it', async () => {
  const id = miniProgram.call({ api: 'rn-test-channel' });
  await settled();
  for (const payload of ['channel init', { testCount: 3 }, { testCount: -1 }, { testCount: 4 }])
    miniProgram.tell(id, payload);
  await settled();
  expect(said(id)).toEqual([
    { payload: { eventName: 'echo', eventData: 'I am rn 收到3' } },
    { result: 'I am rn callback' },
  ]);
});

test('persons, the place and a published post are answered', async () => {
  businessControls.persons.answer([{ id: '', code: 'c1', displayName: '', name: '李雪', objectType: '1' }]);
  expect(await answer('rn-open-contacts')).toEqual({ result: [{ id: 'c1', name: '李雪', objectType: '1' }] });
  phoneControls.position.answer({ latitude: 30.2, longitude: 120.1 });
  expect(await answer('rn-get-currentLocation')).toMatchObject({ result: { coords: { latitude: 30.2 } } });

  const leave = vi.spyOn(services.miniProgramBridge, 'bringRnToBack');
  const id = miniProgram.call({ api: 'rn-enterpriseCircle-addDynamic' });
  await expect.poll(() => globals.myActions.currentScene).toBe('publishDynamic');
  globals.myActions.currentParams.refreshCallback({ code: 200 });
  expect(said(id)).toEqual([{ result: { code: 200 } }]);
  expect(leave).toHaveBeenCalledOnce();
});
