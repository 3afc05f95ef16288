import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { photoBrowserScenes } from '@app/view/photoBrowser/scenes';
import { phoneControls } from '@phone/controls';
import { PickPhotosDemo, PictureField } from '@tests/kit/PickPhotosDemo';
import { Scenes } from '@tests/kit/Scenes';
import { show } from '@tests/kit/show';
import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { pictureAddress } from './PhotoItemControl';

afterEach(() => {
  phoneControls.reset();
  vi.restoreAllMocks();
});

const colors = ['#ff0000', '#00ff00', '#0000ff', '#ffff00', '#00ffff', '#ff00ff'];
function picture(color: string) {
  const canvas = new OffscreenCanvas(40, 40);
  const context = canvas.getContext('2d')!;
  context.fillStyle = color;
  context.fillRect(0, 0, 40, 40);
  return canvas.convertToBlob({ type: 'image/png' });
}

/** Colours of the pictures that the browser of photos holds, in their order. */
async function colorsShown() {
  const shown: string[] = [];
  for (const { photo } of globals.myActions.currentParams.allData) {
    const bitmap = await createImageBitmap(await (await fetch(photo)).blob());
    const context = new OffscreenCanvas(1, 1).getContext('2d')!;
    context.drawImage(bitmap, 0, 0);
    // The phone packs pictures anew, which changes their colours a little.
    const parts = [...context.getImageData(0, 0, 1, 1).data.slice(0, 3)];
    shown.push(`#${parts.map((part) => (part > 127 ? 'ff' : '00')).join('')}`);
  }
  return shown;
}

const add = page.getByLabelText('添加图片');
const deletes = page.getByLabelText('删除图片');
const field = () => <PictureField />;

test('a field of six takes five pictures, then one more, and keeps their order when one is deleted', async () => {
  const album = vi.spyOn(host.ImageManager, 'launchImageLibrary');
  await show(<Scenes first={field} scenes={photoBrowserScenes} />);
  phoneControls.album.answer(await Promise.all(colors.slice(0, 5).map(picture)));
  await add.click();
  await expect.poll(() => deletes.elements().length).toBe(5);
  await deletes.nth(1).click();
  await expect.poll(() => deletes.elements().length).toBe(4);
  phoneControls.album.answer([await picture(colors[5])]);
  await add.click();
  await expect.poll(() => deletes.elements().length).toBe(5);
  await add.click();
  await expect.element(add).not.toBeInTheDocument();
  expect(album.mock.calls.map(([{ maxCount }]) => maxCount)).toEqual([6, 2, 1]);
  expect(album.mock.lastCall?.[0]).toMatchObject({ tagString: 'activity_detailed_picture', isEdite: false });

  // Beside each mark lies the picture itself.
  await page.getByRole('button').nth(4).click();
  await expect.element(page.getByText('3 / 6')).toBeInTheDocument();
  expect(await colorsShown()).toEqual([0, 2, 3, 4, 5, 5].map((at) => colors[at]));
});

test('a picker that was closed leaves the field as it was', async () => {
  await show(<Scenes first={field} />);
  phoneControls.album.cancel();
  await add.click();
  await expect.poll(() => globals.isVirtualBackground).toBe(false);
  expect(deletes.elements()).toHaveLength(0);
  await expect.element(add).toBeVisible();
});

test('the mark of a small picture deletes it from beyond its corner, and its middle opens it', async () => {
  await show(<Scenes first={() => <PictureField selectBoxStyle={{ width: 48, height: 48, margin: 8 }} />} />);
  phoneControls.album.answer([await picture(colors[0])]);
  await add.click();
  await expect.element(deletes).toBeVisible();
  const { right, top } = page.getByLabelText('图片1').element().getBoundingClientRect();
  const at = (x: number, y: number) =>
    document
      .elementFromPoint(right + x, top + y)
      ?.closest('[role=button]')
      ?.getAttribute('aria-label');
  expect([at(-24, 24), at(4, -4)]).toEqual(['图片1', '删除图片']);
});

test('pictures of a field that is only read can be opened, not changed', async () => {
  await show(
    <Scenes
      first={() => (
        <PictureField isReader selectPhoto={[{ url: `${location.origin}/images/default/empty.png` }]} />
      )}
      scenes={photoBrowserScenes}
    />,
  );
  await page.getByRole('button').click();
  await expect.element(page.getByLabelText('返回')).toBeVisible();
  expect(add.elements().length + deletes.elements().length).toBe(0);
});

test.each([
  ['android', { url: 'https://host/a.png', picCode: 'AA' }, undefined, 'https://host/a.png'],
  ['android', { url: '/storage/a.png', picCode: 'AA' }, undefined, 'file:///storage/a.png'],
  ['android', { url: '/storage/a.png', picCode: 'AA' }, 'projectRecord', 'data:image/png;base64,AA'],
  ['ios', { url: '/var/mobile/a.png' }, undefined, '/var/mobile/a.png'],
  ['ios', { picCode: 'AA' }, undefined, 'data:image/png;base64,AA'],
] as const)('on %s the picture %j of %s is shown from %s', (platform, chosen, fromPage, address) => {
  phoneControls.changePhone(platform);
  expect(pictureAddress(chosen, fromPage)).toBe(address);
});

test('a file of the phone is shown by any picture view; a missing one leaves its place to the default', async () => {
  const file = `${host.files.cacheDirectory}/card.png`;
  await host.files.writeFile(file, await picture(colors[0]));
  const defaultSource = { uri: '/images/default/empty.png' };
  await show(
    <>
      <Image source={{ uri: `file://${file}` }} accessibilityLabel="名片" />
      <Image
        source={{ uri: `file://${file}.old` }}
        defaultSource={defaultSource}
        accessibilityLabel="旧名片"
      />
    </>,
  );
  const width = (name: string) =>
    (page.getByAltText(name, { exact: true }).element() as HTMLImageElement).naturalWidth;
  await expect.poll(() => width('名片')).toBe(40);
  expect(page.getByAltText('旧名片').element().getAttribute('src')).toBe(defaultSource.uri);

  phoneControls.changePhone('ios');
  const path = `${host.files.cacheDirectory}/card.png`;
  await host.files.writeFile(path, await picture(colors[0]));
  await show(<Image source={{ uri: path }} accessibilityLabel="新名片" />);
  await expect.poll(() => width('新名片')).toBe(40);
});

test('the preview closes by its bar alone, and can be shown again', async () => {
  await show(<PickPhotosDemo />);
  for (let time = 0; time < 2; time += 1) {
    await page.getByText('预览', { exact: true }).click();
    const close = page.getByLabelText('关闭');
    await expect.element(close).toBeVisible();
    phoneControls.pressBack();
    await expect.element(close).toBeVisible();
    await close.click();
    await expect.element(close).not.toBeInTheDocument();
  }
});
