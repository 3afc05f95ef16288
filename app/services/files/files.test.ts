import { baseUrls, hostAddress } from '@app/services/config';
import { writeSettings } from '@app/services/config/settings';
import { globals, installGlobals } from '@app/services/globals';
import { host, installHost } from '@app/services/native/host';
import type { OpenDocEntry } from '@app/services/native/types';
import { services } from '@app/services/registry';
import { createSceneRouter } from '@app/services/sceneRouter';
import { startUpLoaders } from '@app/services/session';
import { storageUtil } from '@app/services/storage';
import { installToast } from '@app/services/toast';
import type { Utils } from '@app/services/tools/types';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { attachmentOpener, attachmentPlace, base64FileWriter, downloadTools, fileHelper } from '.';

const { files } = host;
const folder = `${files.externalDirectory}/userfile`;
const toasts: string[] = [];
const opened: OpenDocEntry[] = [];

const scene = (key: string) => ({ key, component: async () => () => null });
const { actions: myActions } = createSceneRouter(['news', 'memorandum'].map(scene));
installGlobals({ storageUtil, myActions });
services.utils = { ...startUpLoaders } as Utils;
installToast({ show: (text) => toasts.push(text), showLoading: () => () => {} });

beforeEach(async () => {
  globals.accountInfo = { userName: 'zhouyu', password: 'a&b' };
  installHost({
    RNDocViewer: {
      openDoc([entry], callback) {
        opened.push(entry);
        callback(null);
      },
    },
  });
  toasts.length = 0;
  opened.length = 0;
  await files.unlink(folder).catch(() => {});
  await clearServerLog();
});

/** Address of a document on the server. */
async function stored(content: string) {
  const form = new FormData();
  form.append('file', new File([content], 'document.txt'));
  const reply = await fetch(baseUrls.FileUploadURL, { method: 'POST', body: form });
  const [id] = await reply.json();
  return `${baseUrls.FileDownloadURL}${id}`;
}

const open = (url: string, name: string, encode = false) =>
  new Promise<[boolean, unknown?]>((resolve) => {
    void attachmentOpener.fileOperate(url, name, encode, (...answer) => resolve(answer));
  });
const downloads = async () => (await serverLog('down/file')).length;
const namesIn = async (path: string) => (await files.readDir(path)).map(({ name }) => name);

test('an attachment is downloaded once; another document of the same name is kept beside it', async () => {
  const [first, second] = [await stored('合同一'), await stored('合同二')];
  const copyOf = (url: string) => attachmentPlace(url, 'report.final.docx').path;
  const twice = [open(first, 'report.final.docx'), open(first, 'report.final.docx')];
  expect(await Promise.all(twice)).toEqual([[true], [true]]);
  expect(await downloads()).toBe(1);
  expect(opened[0]).toEqual({
    url: `file://${copyOf(first)}`,
    fileName: 'report.final',
    titleFontSize: '15',
    titleColor: '',
    fileType: 'docx',
    cache: false,
  });

  await open(second, 'report.final.docx');
  // The login in an address is no part of what the document is.
  expect(await open(`${first}&username=li&password=x`, 'report.final.docx')).toEqual([true]);
  expect(await downloads()).toBe(2);
  expect(await files.readFile(copyOf(first))).toBe('合同一');
  expect(await files.readFile(copyOf(second))).toBe('合同二');
  expect(copyOf(first).startsWith(`${folder}/`)).toBe(true);
});

test('a document that a server names by its real address comes by way of our own', async () => {
  const address = (await stored('合同')).replace(hostAddress('TRPlatApi'), 'https://files.example.com');
  writeSettings({ hosts: { TRPlatApi: 'https://files.example.com' } });
  expect(await open(address, 'real.docx')).toEqual([true]);
  writeSettings({ hosts: undefined });
});

test('a name from the server cannot leave the folder', async () => {
  const url = await stored('x');
  await open(url, '../../other/a.txt');
  const [{ path }] = await files.readDir(folder);
  expect(await namesIn(path)).toEqual(['....othera.txt']);
  for (const name of ['..', '.', '/', '']) expect((await open(url, name))[0]).toBe(false);
  expect([await downloads(), toasts]).toEqual([1, Array(4).fill('下载失败')]);
});

test('a document that comes late opens over no other page, and is there the next time', async () => {
  const url = await stored('合同');
  await failNext('FileDownService/down/file', { isHeld: true });
  const late = open(url, 'a.docx');
  await expect.poll(downloads).toBe(1);
  myActions.jump('memorandum');
  await letGo();
  expect([await late, opened]).toEqual([[true], []]);
  expect([await open(url, 'a.docx'), opened.length, await downloads()]).toEqual([[true], 1, 1]);
});

test('what goes wrong is told, and an error page is never kept', async () => {
  const missing = `${baseUrls.FileDownloadURL}none`;
  expect(await open(missing, 'a.pdf')).toEqual([false, 'Download Failed']);
  expect((await open('', 'a.pdf'))[0]).toBe(false);
  for (const { path } of await files.readDir(folder)) expect(await namesIn(path)).toEqual([]);
  expect(await namesIn(`${files.cacheDirectory}/downloads`)).toEqual([]);

  const exposed = 'http://files.example.com/stream?fileUrl=a&username=li&password=secret';
  expect((await open(exposed, 'a.pdf'))[0]).toBe(false);

  globals.accountInfo = null;
  expect((await open(missing, 'a.pdf'))[0]).toBe(false);
  globals.accountInfo = { userName: 'zhouyu' };
  installHost({ RNDocViewer: { openDoc: (_entries, callback) => callback('no app') } });
  expect(await open(await stored('x'), 'a.xyz')).toEqual([false, 'no app']);
  expect(toasts).toEqual([
    '下载失败',
    '下载失败',
    '附件下载需要安全连接，请通过 HTTPS 地址打开本应用',
    '获取用户账户失败，请重新登录',
    '未找到打开该附件的应用',
  ]);
});

test.each([
  ['a.pdf', { kind: 'page' as const }, false],
  ['a.pdf', { body: { Message: 'An error has occurred.' } }, false],
  ['a.jpg', { body: { state: false, message: '文件不存在' } }, false],
  ['a.docx', { kind: 'empty' as const }, false],
  ['page.html', { kind: 'page' as const }, true],
  ['report.xls', { body: '<html><body><table></table></body></html>' }, true],
  ['data.json', { body: { state: false, message: 'x' } }, true],
  ['settings.txt', { body: { state: 'Zhejiang', city: 'Hangzhou' } }, true],
  ['settings.txt', { body: { state: false, message: '文件不存在', data: null } }, false],
])('%s answered with %o and HTTP 200 is opened: %s', async (name, fault, isOpened) => {
  const url = await stored('合同');
  await failNext('FileDownService/down/file', fault);
  expect((await open(url, name))[0]).toBe(isOpened);
  const { path } = attachmentPlace(url, name);
  expect(await host.files.exists(path)).toBe(isOpened);
  // The next try gets the file, also where an earlier version has kept a page in its place.
  if (isOpened) return;
  await files.writeFile(path, '<!doctype html><title>502</title>');
  expect(await open(url, name)).toEqual([true]);
  expect(await files.readFile(path)).toBe('合同');
});

test('the download tool encodes an address as a whole, reports its way and can be stopped', async () => {
  const url = await stored('内容');
  const steps: string[] = [];
  const begin = () => steps.push('begin');
  const path = await downloadTools.downloadFile(`${url}&note=a b`, folder, 'a.txt', {}, begin, (progress) =>
    steps.push(`${progress.bytesWritten}/${progress.contentLength}`),
  );
  expect([path, steps, (await serverLog('down/file'))[0].query.note]).toEqual([
    `${folder}/a.txt`,
    ['begin', '6/6'],
    'a b',
  ]);
  const stopped = downloadTools.downloadFile(url, folder, 'a.txt', {}, undefined, ({ jobId }) =>
    downloadTools.stopDownload(jobId),
  );
  await expect(stopped).rejects.toMatchObject({ name: 'AbortError' });
  expect([await namesIn(folder), await files.readFile(path)]).toEqual([['a.txt'], '内容']);
});

test('file operations answer by callback and by promise', async () => {
  const answers: unknown[] = [];
  const hear = (...answer: unknown[]) => answers.push(answer);
  const path = `${folder}/photo.jpg`;
  const url = (await stored('x')).split('?')[0];
  await files.writeFile(path, 'before');
  const query = { parment: 'none', taskCode: '1&2' };
  const result = await fileHelper.downloadFile(url, path, query, true, null, hear);
  expect([result.statusCode, (await serverLog('down/file'))[0].query]).toEqual([
    404,
    { parment: 'none', taskCode: '1', 2: '' },
  ]);
  expect(await files.readFile(path)).toBe('before');
  expect(await fileHelper.deleteFile(path, hear)).toBe(true);
  expect(await fileHelper.deleteFile(path, hear)).toBe(false);
  await expect(fileHelper.readFile(path, 'base64', hear)).rejects.toEqual({ message: 'file not exist' });
  expect(await fileHelper.isDirectory(path, hear)).toBe(false);
  expect(await fileHelper.createDir(`${folder}/a/b`, {}, hear)).toBe(true);
  expect(await fileHelper.readFile(folder)).toMatchObject([{ name: 'a', isDirectory: true }]);
  const gone = { message: 'file not exist' };
  expect(answers).toEqual([[null, result], [null, true], [gone], [gone], [null, false], [null, true]]);
});

test('a data address becomes a file of exactly its bytes', async () => {
  const write = (address: string) =>
    base64FileWriter.writeBase64ToLocalDir(address, `${folder}/sign`, 's.png');
  expect(await write('data:image/png;base64,AP8=')).toBe(true);
  expect(await files.readFile(`${folder}/sign/s.png`, 'base64')).toBe('AP8=');
  for (const address of ['AP8=', 'data:image/png;base64,%%', 'data:image/png;base64,']) {
    expect(await write(address)).toBe(false);
  }
});
