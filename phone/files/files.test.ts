import { hostAddress } from '@app/services/config/settings';
import { host } from '@app/services/native/host';
import { serverLog } from '@tests/server';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { phoneControls } from '../controls';

const { files } = host;
const folder = `${files.documentDirectory}/userfile`;

test('a file comes back as it was written, under its path and its "file://" address', async () => {
  await files.writeFile(`${folder}/印章.png`, 'AP8=', 'base64');
  expect(new Uint8Array(await (await files.readBlob(`file://${folder}/印章.png`)).arrayBuffer())).toEqual(
    new Uint8Array([0x00, 0xff]),
  );
  expect(await files.readFile(`${folder}/印章.png`, 'base64')).toBe('AP8=');
  expect(await files.isDirectory(folder)).toBe(true);

  await files.moveFile(`${folder}/印章.png`, `${folder}/旧/印章.png`);
  expect(await files.readDir(folder)).toEqual([
    { name: '旧', path: `${folder}/旧`, size: 0, isDirectory: true },
  ]);
  await files.unlink(folder);
  expect(await files.exists(`${folder}/旧/印章.png`)).toBe(false);
  await expect(files.readFile(`${folder}/旧/印章.png`)).rejects.toMatchObject({ code: 'ENOENT' });
});

test('a shown file shows its new content after it was written again', async () => {
  const read = async () => (await fetch(await files.toDisplayAddress(`file://${folder}/note.txt`))).text();
  await files.writeFile(`${folder}/note.txt`, '初稿');
  expect(await read()).toBe('初稿');
  const whileItIsWritten = read();
  await files.writeFile(`${folder}/note.txt`, '定稿');
  expect(await whileItIsWritten).toBe('初稿');
  expect(await read()).toBe('定稿');
});

test.each(['plan.svg', 'page.html', 'page.xhtml'])(
  '%s shows and can be saved, but runs nowhere',
  async (name) => {
    const path = `${folder}/${name}`;
    await files.writeFile(
      path,
      new Blob(['<svg xmlns="http://www.w3.org/2000/svg"/>'], { type: 'text/xml' }),
    );
    const [fileName, fileType] = name.split('.');
    await new Promise((done) =>
      host.RNDocViewer.openDoc([{ url: `file://${path}`, fileName, fileType }], done),
    );
    const link = page.getByRole('link', { name: '保存' });
    await expect.element(link).toBeVisible();
    for (const address of [link.element().getAttribute('href')!, await files.toDisplayAddress(path)]) {
      // Data has no part in the app's origin; a blob has.
      const isData = address.startsWith('data:image/svg+xml');
      const { type } = await (await fetch(address)).blob();
      expect([isData, type]).toEqual(
        name === 'plan.svg' ? [true, 'image/svg+xml'] : [false, 'application/octet-stream'],
      );
    }
    phoneControls.pressBack();
    await expect.element(link).not.toBeInTheDocument();
  },
);

test('a private window that keeps no blobs keeps files all the same', async () => {
  const { put } = IDBObjectStore.prototype;
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore, value, key) {
    if (value.content instanceof Blob) throw new DOMException('', 'UnknownError');
    return put.call(this, value, key);
  });
  await files.writeFile(`${folder}/合同.pdf`, '%PDF');
  vi.restoreAllMocks();
  await files.moveFile(`${folder}/合同.pdf`, `${folder}/合同 1.pdf`);
  const content = await files.readBlob(`${folder}/合同 1.pdf`);
  expect([content.type, await content.text()]).toEqual(['application/pdf', '%PDF']);
});

test('the password for a file stands in the address of the host, and in none that the browser could keep', async () => {
  const asked = vi.spyOn(window, 'fetch');
  const url = `${hostAddress('TROfficeApi')}/any-file`;
  await files.download({ url: `${url}?fileUrl=a%20b&password=open-sesame`, path: `${folder}/a.pdf` });
  expect(asked).toHaveBeenCalledWith(new URL(url, location.href).pathname, expect.anything());
  vi.restoreAllMocks();
  expect((await serverLog('any-file'))[0].query).toEqual({ fileUrl: 'a b', password: '***' });
});

test('a download reports its way and its status; a full phone refuses it', async () => {
  const progress: number[] = [];
  const request = {
    url: `${hostAddress('TROfficeApi')}/nothing-here`,
    path: `${folder}/answer.json`,
    onProgress: ({ bytesWritten }: { bytesWritten: number }) => progress.push(bytesWritten),
  };
  const { statusCode, bytesWritten } = await files.download(request);
  expect(statusCode).toBeGreaterThanOrEqual(400);
  expect(progress.at(-1)).toBe(bytesWritten);
  expect((await files.stat(request.path)).size).toBe(bytesWritten);

  phoneControls.storage.full = true;
  await expect(files.download(request)).rejects.toMatchObject({ code: 'ENOSPC' });
  phoneControls.reset();
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError');
  });
  await expect(files.writeFile(request.path, 'x')).rejects.toThrow('手机存储空间不足');
  put.mockRestore();
});
