import { installServices } from '@app/services/compose';
import { baseUrls } from '@app/services/config';
import { globals } from '@app/services/globals';
import { installHost } from '@app/services/native/host';
import { createSceneRouter } from '@app/services/sceneRouter';
import { installToast } from '@app/services/toast';
import { clearServerLog, serverLog } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { type AttachmentOpenRequest, openAccessoryFile } from '.';

const page = async () => () => null;
const toasts: string[] = [];
const opened: string[] = [];
const service = `${baseUrls.FileDownloadURL}&kind=attachment`;

installToast({ show: (text) => toasts.push(text), showLoading: () => () => {} });
installHost({
  RNDocViewer: {
    openDoc([{ fileName = '' }], callback) {
      opened.push(fileName);
      callback(null);
    },
  },
});

beforeEach(async () => {
  installServices(
    createSceneRouter(['home', 'accessoryFileView'].map((key) => ({ key, component: page }))).actions,
    800,
  );
  globals.accountInfo = { userName: 'zhou yu', password: 'a&b' };
  toasts.length = 0;
  opened.length = 0;
  await clearServerLog();
});

async function stored() {
  const form = new FormData();
  form.append('file', new File(['%PDF'], 'plan.pdf'));
  const [id] = await (await fetch(baseUrls.FileUploadURL, { method: 'POST', body: form })).json();
  return `${baseUrls.FileDownloadURL}${id}`;
}

/** What the loading view of a screen is told until the opener is done. */
const open = (request: AttachmentOpenRequest) =>
  new Promise<unknown[]>((resolve) => {
    const told: unknown[] = [];
    openAccessoryFile({ ...request, start: (...args) => told.push(...args), end: () => resolve(told) });
  });

test('a PDF is fetched once and opened as a document', async () => {
  const url = await stored();
  for (let time = 0; time < 2; time += 1)
    expect(await open({ url, name: 'Plan.PDF' })).toEqual([false, '正在下载附件查看']);
  expect([opened, globals.myActions.currentScene]).toEqual([['Plan', 'Plan'], 'home']);
  expect(await serverLog('down/file')).toHaveLength(1);
});

test('any other file is shown by its own scene', () => {
  openAccessoryFile({ url: '/a.docx', name: 'plan.docx' });
  expect(globals.myActions.currentScene).toBe('accessoryFileView');
  expect(globals.myActions.currentParams).toMatchObject({
    url: '/a.docx',
    title: '附件',
    fileName: 'plan.docx',
  });
});

test('the download service gets the account and the address, encoded once; a failure frees the screen', async () => {
  const url = 'https://files.example/合同 1.pdf?a=1&b=2';
  await open({ url, name: 'service.pdf', downloadServerUrl: service, encode: true });
  const [{ query }] = await serverLog('down/file');
  expect(query).toMatchObject({ fileUrl: url, username: 'zhou yu', password: '***' });
  expect(toasts.at(-1)).toBe('查看文件出现问题');
});
