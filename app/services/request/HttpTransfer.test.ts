import { startSignedIn } from '@tests/scenes';
import { clearFaults, clearServerLog, endAccessTokens, failNext, serverLog, signIn } from '@tests/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { baseUrls } from '../config';
import { globals } from '../globals';
import { host, installHost } from '../native/host';
import type { TokenRecord } from '../session/types';
import { HttpTransfer } from '.';
import { uploadLimits } from './uploadPlaces';

const path = 'FileUploadService/api/upload';
const url = baseUrls.FileUploadURL;
const picture = 'file:///data/user/0/com.harvelo.office/cache/合同 1.jpg';

beforeEach(async () => {
  globals.userInfo = null;
  await clearFaults();
  await clearServerLog();
  await host.files.writeFile(picture, new Uint8Array([1, 2, 3]));
});

const transfer = () => {
  const object = new HttpTransfer();
  object.setRequestHeader({ 'Content-Type': 'multipart/form-data' });
  return object;
};
const upload = (object = transfer(), fields = {}): Promise<any[]> =>
  new Promise((resolve) => void object.upload(url, fields, (...answer) => resolve(answer)));

test('a form with a file arrives whole, and the file can be fetched again', async () => {
  const { access_token } = await signIn();
  const progress = vi.fn();
  const object = transfer();
  object.updateProgress = progress;
  const sourceFile = { uri: picture, type: 'image/jpeg', name: 'fujian.jpg' };
  const [error, [id]] = await upload(object, { taskCode: 7, gone: undefined, sourceFile });
  expect(error).toBeNull();
  expect(progress).toHaveBeenCalledWith(1, object.xhr);
  const [entry] = await serverLog(path);
  expect([entry.body, entry.files]).toEqual([{ taskCode: '7' }, ['fujian.jpg']]);
  expect(entry.headers.authorization).toMatch(/secret/);

  const download = (fileId: string): Promise<any[]> =>
    new Promise((resolve) =>
      object.download(baseUrls.FileDownloadURL + fileId, null, (...answer) => resolve(answer)),
    );
  expect((await download(id)).slice(0, 2)).toEqual([null, new Uint8Array([1, 2, 3])]);
  const [missing] = await download('none');
  expect(missing.message).toMatch(/^Error: Server returned HTTP status of 404 .*文件不存在/);

  // The object is kept for the whole run; a renewed or ended sign-in must show in the next upload.
  await signIn();
  await upload(object);
  globals.userInfo = null;
  await upload(object);
  const [first, second, third] = (await serverLog(path)).map(({ headers }) => headers.authorization);
  expect([access_token !== undefined, second !== first, third]).toEqual([true, true, undefined]);
});

test.each([
  [{ status: 500, body: 'x' }, { message: 'Upload failed: Expected HTTP 200 OK response, got 500' }, 'x'],
  [{ kind: 'empty' as const }, { message: 'Upload failed: No response payload.' }, ''],
  [{ kind: 'page' as const }, expect.any(SyntaxError), expect.stringContaining('502')],
  [{ kind: 'cut' as const }, { message: expect.any(String) }, null],
])('upload answered with %o calls back once with an error', async (fault, error, data) => {
  await failNext(path, fault);
  const object = transfer();
  const [complete, failed, callback] = [vi.fn(), vi.fn(), vi.fn()];
  Object.assign(object, { transferComplete: complete, transferFailed: failed });
  await object.upload(url, {}, callback);
  await vi.waitFor(() => expect(complete.mock.calls.length + failed.mock.calls.length).toBe(1));
  await vi.waitFor(() => expect(callback).toHaveBeenCalledOnce());
  expect(callback.mock.calls[0].slice(0, 2)).toEqual([error, data]);
  expect(failed.mock.calls.length).toBe(data === null ? 1 : 0);
});

test('a file that is gone and an upload that is aborted call back, too', async () => {
  const [error] = await upload(transfer(), {
    file: { uri: `${picture}.gone`, type: 'image/jpeg', name: 'a' },
  });
  expect(error.message).toContain('文件不存在');
  await failNext(path, { delay: 400 });
  const object = transfer();
  const answer = upload(object);
  await vi.waitFor(async () => expect(await serverLog(path)).toHaveLength(1));
  object.xhr.abort();
  expect((await answer)[0].message).toBe('Upload failed: No reply.');
});

test('an expired sign-in is renewed once for all uploads, also for one that waited in the queue meanwhile', async () => {
  await startSignedIn([{ key: 'start', component: async () => () => null }]);
  const { userInfo } = globals;
  const renewed = vi.fn(async () => {
    const token = { ...(await signIn()) };
    globals.userInfo = userInfo;
    return token as TokenRecord;
  });
  installHost({ UserLogin: { ...host.UserLogin, refreshToken: renewed } });
  await endAccessTokens();
  const answers = await Promise.all(Array.from({ length: 6 }, () => upload()));
  expect([answers.map(([error]) => error), renewed.mock.calls.length]).toEqual([Array(6).fill(null), 1]);
  expect((await serverLog(path)).filter(({ status }) => status === 401)).toHaveLength(4);

  // The connection breaks while the sign-in is renewed: the upload has failed, and the user stays signed in.
  renewed.mockRejectedValue({ code: 408 });
  await endAccessTokens();
  const [error] = await upload();
  expect(error.message).toBe('Upload failed: Expected HTTP 200 OK response, got 401');
  expect(globals.userInfo).toBe(userInfo);
});

test('of many uploads a few run at a time, and each that ends lets the next begin, however it ends', async () => {
  let [open, most] = [0, 0];
  const send = XMLHttpRequest.prototype.send;
  vi.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(function (this: XMLHttpRequest, body) {
    most = Math.max(most, (open += 1));
    this.addEventListener('readystatechange', () => {
      if (this.readyState === XMLHttpRequest.DONE) open -= 1;
    });
    send.call(this, body);
  });
  await failNext(path, { kind: 'cut', times: 5 });
  const gone = { file: { uri: `${picture}.gone` } };
  const objects = Array.from({ length: 20 }, transfer);
  const answers = objects.map((object, at) => upload(object, at < 5 ? gone : {}));
  // An upload that still waits for its turn can be aborted, too.
  objects.at(-1)!.xhr.abort();
  const errors = (await Promise.all(answers)).map(([error]) => error);
  expect([errors.filter(Boolean).length, open, most]).toEqual([11, 0, 4]);
  expect(await serverLog(path)).toHaveLength(14);
  vi.restoreAllMocks();
});

test('uploads that get no answer end some time, and do not keep the later ones waiting until then', async () => {
  const limits = { ...uploadLimits };
  Object.assign(uploadLimits, { silence: 2000, slow: 100 });
  await failNext(path, { delay: 5000, times: 4 });
  const ends: unknown[] = [];
  const uploads = Array.from({ length: 7 }, () => upload().then(([error]) => ends.push(error?.message)));
  await Promise.all(uploads);
  expect(ends).toEqual([...Array(3).fill(undefined), ...Array(4).fill('Upload failed: No reply.')]);
  Object.assign(uploadLimits, limits);
});

test('a download that was marked as cancelled says so and takes the mark off', async () => {
  const object = new HttpTransfer(true);
  await failNext('FileDownService/down/file', { delay: 200, body: 'late' });
  const answer = new Promise<any>((resolve) => object.download(baseUrls.FileDownloadURL, null, resolve));
  object.cancelled = true;
  expect([await answer, object.cancelled]).toEqual([{ message: 'cancelled: late' }, false]);
});

test('plain requests: a form, a time-out and a body that is no JSON', async () => {
  const object = new HttpTransfer();
  object.contentType = 'form';
  const post = () =>
    new Promise<any[]>((resolve) => object.requestPostWithUrl(url, { b: 2, a: '一' }, (...a) => resolve(a)));
  await failNext(path, { body: { done: 1 } });
  expect((await post()).slice(0, 2)).toEqual([null, { done: 1 }]);
  const [entry] = await serverLog(path);
  expect([entry.body, entry.headers['content-type']]).toEqual([
    { a: '一', b: '2' },
    'application/x-www-form-urlencoded',
  ]);
  await failNext(path, { kind: 'page' });
  expect((await post())[0]).toBeInstanceOf(SyntaxError);
  await failNext(path, { delay: 400 });
  object.setTimeout(50);
  expect((await post())[0]).toMatchObject({ code: 408, message: 'time out' });
});
