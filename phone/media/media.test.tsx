import { hostAddress } from '@app/services/config/settings';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { CameraViewHandle } from '@app/services/native/types';
import { uploadLimits } from '@app/services/request/uploadPlaces';
import { sql } from '@app/services/sqlite/sql';
import { storageUtil } from '@app/services/storage';
import { failNext } from '@tests/server';
import { createRef } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { phoneControls } from '../controls';
import { cut } from './CameraView';

const { ImageManager, ReadImageManager, ImageKit, files } = host;
const samples = '/storage/emulated/0/DCIM/Camera';
const card = `${samples}/IMG_20240516_171204.jpg`;

afterEach(() => phoneControls.reset());

test('the album gives as many pictures as there is room for, in the order of the taps', async () => {
  globals.isVirtualBackground = true;
  const picked = ImageManager.launchImageLibrary({ maxCount: 2 });
  for (const name of ['IMG_20240402_143007.jpg', 'IMG_20190711_085201.jpg', 'IMG_20240516_092841.jpg'])
    await page.getByRole('button', { name }).click();
  await expect.element(page.getByText('最多选择2个')).toBeVisible();
  await page.getByRole('button', { name: '知道了' }).click();
  await page.getByRole('button', { name: '完成' }).click();
  expect((await picked).map((item) => item.filePath)).toEqual([
    `${samples}/IMG_20240402_143007.jpg`,
    `${samples}/IMG_20190711_085201.jpg`,
  ]);
  expect(globals.isVirtualBackground).toBe(false);
});

test('a photo taken in the album comes to the pictures chosen before it', async () => {
  const picked = ImageManager.launchImageLibrary({ maxCount: 3, isShowCamera: true });
  await page.getByRole('button', { name: 'IMG_20240402_143007.jpg' }).click();
  await page.getByRole('button', { name: '拍照' }).click();
  await page.getByRole('button', { name: '拍摄' }).click();
  const [first, second, ...others] = (await picked).map((item) => item.filePath);
  expect([first, others]).toEqual([`${samples}/IMG_20240402_143007.jpg`, []]);
  expect(await files.exists(second)).toBe(true);
});

test('a file of the computer comes from a chooser that stands in the page while it is open', async () => {
  const chooser = () => document.querySelector<HTMLInputElement>('body > input[type=file]');
  const keepClosed = (event: Event) => event.target === chooser() && event.preventDefault();
  document.addEventListener('click', keepClosed);
  const picked = ImageManager.launchImageLibrary({ maxCount: 1 });
  await page.getByRole('button', { name: '本机文件' }).click();
  const photo = new File([await files.readBlob(card)], 'card.jpg', { type: 'image/jpeg' });
  await userEvent.upload(chooser()!, photo);
  const [{ filePath }] = await picked;
  expect((await files.stat(filePath)).size).toBe(photo.size);
  expect(chooser()).toBeNull();
  document.removeEventListener('click', keepClosed);
});

test('pictures that cannot be read or kept are told once, and the picker rejects', async () => {
  const unreadable = new Blob(['heic'], { type: 'image/heic' });
  phoneControls.album.answer([unreadable, unreadable]);
  await expect(ImageManager.launchImageLibrary({})).rejects.toThrow('无法读取该图片');
  await page.getByRole('button', { name: '知道了' }).click();
  phoneControls.album.answer([unreadable, card, unreadable]);
  expect(await ImageManager.launchImageLibrary({})).toMatchObject([{ filePath: card }]);
  await page.getByRole('button', { name: '知道了' }).click();
  phoneControls.album.answer([unreadable]);
  phoneControls.storage.full = true;
  await expect(ImageManager.launchImageLibrary({})).rejects.toThrow('存储空间不足');
  await page.getByRole('button', { name: '知道了' }).click();
  expect(document.querySelector('dialog')).toBeNull();
});

test('a photo that no browser reads is told before it is cut', async () => {
  const chooser = () => document.querySelector<HTMLInputElement>('body > input[type=file]');
  const keepClosed = (event: Event) => event.target === chooser() && event.preventDefault();
  document.addEventListener('click', keepClosed);
  const picked = expect(ImageManager.launchImageLibrary({ maxCount: 1, isEdite: true })).rejects.toThrow(
    '无法读取该图片',
  );
  await page.getByRole('button', { name: '本机文件' }).click();
  await userEvent.upload(chooser()!, new File(['heic'], 'IMG_1.heic', { type: 'image/heic' }));
  await picked;
  await page.getByRole('button', { name: '知道了' }).click();
  document.removeEventListener('click', keepClosed);
});

test('copies of photos go when there is no room, but for new ones and those that something names', async () => {
  const DAY = 86_400_000;
  const { now } = Date;
  const copy = async (name: string, age: number) => {
    vi.spyOn(Date, 'now').mockImplementation(() => now() - age);
    await files.writeFile(`${samples}/${name}.jpg`, 'x');
    vi.restoreAllMocks();
  };
  const copies = [
    'IMG_20240101_120000_1',
    'IMG_20240101_120000_12',
    'IMG_20240101_120000_13',
    'VID_20240101_120000_2',
  ];
  for (const name of copies) await copy(name, 2 * DAY);
  await copy('IMG_20240101_120000_3', DAY / 2);
  // The user has saved it himself.
  vi.spyOn(Date, 'now').mockImplementation(() => now() - 2 * DAY);
  const saved = await host.CameraRoll.save(card);
  vi.restoreAllMocks();
  await storageUtil.setKeyIdValue('draft', 'another', {
    photos: [`file://${samples}/${copies[1]}.jpg`],
  });
  await sql.during(async () => {
    await sql.run('CREATE TABLE IF NOT EXISTS photos (list text)');
    await sql.insert('photos', {
      list: encodeURI(JSON.stringify([{ path: `${samples}/${copies[2]}.jpg` }])),
    });
  });
  const left = async () => (await files.readDir(samples)).map(({ name }) => name.replace('.jpg', ''));

  // Another window has the database.
  let letGo = () => {};
  void navigator.locks.request('sqlite/Test.db', () => new Promise<void>((end) => (letGo = end)));
  expect(await host.CameraRoll.dropLeftPhotos()).toBe(0);
  letGo();

  const { put } = IDBObjectStore.prototype;
  const full = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (
    this: IDBObjectStore,
    ...args
  ) {
    if (!args[0].content) return put.apply(this, args);
    full.mockRestore();
    throw new DOMException('', 'QuotaExceededError');
  });
  await files.writeFile(`${files.documentDirectory}/new.txt`, 'x');
  expect(await left()).toEqual(
    expect.arrayContaining([copies[1], copies[2], 'IMG_20240101_120000_3', 'IMG_20240516_171204']),
  );
  expect(await left()).not.toEqual(expect.arrayContaining([copies[0]]));
  expect(await left()).not.toEqual(expect.arrayContaining([copies[3]]));
  expect(await files.exists(saved)).toBe(true);
  await sql.during(() => sql.run('DROP TABLE photos'));
});

test('a video that no browser reads is told', async () => {
  phoneControls.album.answer([new Blob(['x'], { type: 'video/mp4' })]);
  await expect(ImageManager.launchImageLibrary({ IsChoose: 1, maxSecond: 30 })).rejects.toThrow(
    '无法读取该视频',
  );
  await expect.element(page.getByText('无法读取该视频')).toBeVisible();
  await page.getByRole('button', { name: '知道了' }).click();
});

test('the app takes no press before it has the picture', async () => {
  const pressed = () => document.elementFromPoint(180, 400);
  phoneControls.album.answer([await files.readBlob(card)]);
  await ImageManager.launchImageLibrary({});
  expect(pressed()).toHaveClass('picking');
  await expect.poll(pressed).not.toHaveClass('picking');
});

test('a cancelled picker rejects and leaves no mark that the app was covered', async () => {
  globals.isVirtualBackground = true;
  phoneControls.camera.cancel();
  await expect(ImageManager.launchCamera({})).rejects.toMatchObject({ code: 'cancelled' });
  expect(globals.isVirtualBackground).toBe(false);
});

test('the mark stays while the app is still behind the picker', async () => {
  globals.isVirtualBackground = true;
  phoneControls.setAppState('background');
  phoneControls.camera.answer([new Blob([await files.readBlob(card)], { type: 'image/jpeg' })]);
  const { filePath } = await ImageManager.launchCamera({});
  expect(await files.exists(filePath)).toBe(true);
  const seen = vi.fn(() => globals.isVirtualBackground);
  const watch = host.AppState.addEventListener('change', seen);
  expect(globals.isVirtualBackground).toBe(true);
  phoneControls.setAppState('active');
  expect(globals.isVirtualBackground).toBe(false);
  watch.remove();
});

test('pictures are read smaller, in order, and compressed under the threshold', async () => {
  const paths = [card, `${samples}/IMG_20240318_101522.jpg`];
  const read = await ReadImageManager.readImages(
    paths.map((filePath) => ({ filePath, scale: 0.9, width: 300, height: 300 })),
  );
  expect(read.map((picture) => picture.filePath)).toEqual(paths);
  const size = await createImageBitmap(
    await (await fetch(`data:image/jpeg;base64,${read[0].imageData}`)).blob(),
  );
  expect([size.width, size.height]).toEqual([225, 300]);

  const { filePath } = await ReadImageManager.compression({ filePath: card, threshold: 20 });
  expect((await files.stat(filePath)).size).toBeLessThanOrEqual(20 * 1024);
});

test("an upload answers one reference for each file; a refusal carries the server's words", async () => {
  const path = 'FileUploadService/api/upload';
  const upload = () =>
    host.NetworkingManager.uploadFiles({
      bucket: 'Office',
      urlString: `${hostAddress('TRPlatApi')}/MobileBusiness/${path}`,
      files: [
        { filePath: card, scale: 0.3, quality: 0.3, objectKey: 'first' },
        { filePath: `file://${card}`, objectKey: 'second' },
      ],
    });
  const [first, second] = await upload();
  expect([first, second]).toEqual([expect.stringContaining('first'), expect.stringContaining('second')]);
  const store = `${hostAddress('TRPlatApi')}/MobileBusiness/FileDownService/down/file?parment=`;
  const small = await createImageBitmap(await files.readBlob(store + first));
  expect([small.width, small.height]).toEqual([270, 360]);
  expect((await files.readBlob(store + second)).size).toBe((await files.readBlob(card)).size);

  await failNext(path, { status: 413, body: { message: '文件过大' } });
  await expect(upload()).rejects.toThrow('文件过大');
  for (const fault of [
    { status: 413, body: 'too large' },
    { body: { code: 7 } },
    { kind: 'page' },
  ] as const) {
    await failNext(path, fault);
    await expect(upload()).rejects.toThrow(/^$/);
  }
  await failNext(path, { kind: 'silent' });
  uploadLimits.silence = 300;
  await expect(upload()).rejects.toThrow('网络连接失败');
  uploadLimits.silence = 180_000;
});

test('a code is found in a picture, and its absence is a failure', async () => {
  expect((await ImageKit.detectorQrCode({ filePath: card })).data).toContain('N:陈思远');
  await expect(ImageKit.detectorQrCode({ filePath: `${samples}/IMG_20240318_101522.jpg` })).rejects.toThrow();
});

test('the scanner reports one code and rests until it is restarted', async () => {
  const { ScanCodeView } = host.views;
  const codes: string[] = [];
  let scanner: { restart(): void } | null = null;
  const holder = document.body.appendChild(document.createElement('div'));
  const root = createRoot(holder);
  root.render(
    <ScanCodeView
      ref={(handle) => {
        scanner = handle;
      }}
      onCodeRead={({ nativeEvent }) => codes.push(nativeEvent.data)}
      style={{ height: 600 }}
    />,
  );
  phoneControls.showCode('first');
  await expect.poll(() => codes).toEqual(['first']);
  phoneControls.showCode('second');
  scanner!.restart();
  phoneControls.showCode('third');
  expect(codes).toEqual(['first', 'third']);
  root.unmount();
});

test('the camera view tells of each code before it; without a camera it photographs the whole sample', async () => {
  const { CameraView } = host.views;
  const codes: string[] = [];
  const camera = createRef<CameraViewHandle>();
  const holder = document.body.appendChild(document.createElement('div'));
  const root = createRoot(holder);
  root.render(<CameraView ref={camera} onBarCodeRead={({ data }) => codes.push(data)} />);
  await expect.poll(() => holder.querySelector('form')).not.toBeNull();
  for (const text of ['code', 'code']) phoneControls.showCode(text);
  expect(codes).toEqual(['code', 'code']);
  root.render(<CameraView ref={camera} />);
  await expect.poll(() => holder.querySelector('img')?.complete).toBe(true);
  const { path } = await camera.current!.takePicture({
    cropRect: { x: 100, y: 100, width: 104, height: 64 },
  });
  expect((await files.readBlob(path)).size).toBe((await files.readBlob(card)).size);
  root.unmount();
});

test.each([
  // With 48 points around it, as far as the picture reaches.
  [{ x: 100, y: 100, width: 104, height: 64 }, [500, 400]],
  [{ x: 0, y: -100, width: 300, height: 152 }, [900, 250]],
])('a photo holds what lies under %o', async (area, size) => {
  // A picture of 900 x 1200 is shown at 0.4 of its size, its sides cut off.
  const picture = await createImageBitmap(await files.readBlob(card));
  const { width, height } = await createImageBitmap(
    await cut(picture, { clientWidth: 300, clientHeight: 480 }, area),
  );
  expect([width, height]).toEqual(size);
});

test('a picture of the phone is shown from its path, a missing one as the default picture', async () => {
  const { AutoRotateImageView } = host.views;
  const holder = document.body.appendChild(document.createElement('div'));
  const root = createRoot(holder);
  const fallback = { uri: 'data:image/gif;base64,R0lGODlhAQABAAAAACwAAAAAAQABAAA=' };
  const show = (uri: string) =>
    root.render(<AutoRotateImageView source={{ uri }} defaultSource={fallback} style={{ height: 40 }} />);
  const shown = () => holder.querySelector('img')?.src;
  show(`file://${card}`);
  await expect.poll(shown).toMatch(/^blob:/);
  show(`file://${samples}/gone.jpg`);
  await expect.poll(shown).toBe(fallback.uri);
  root.unmount();
});
