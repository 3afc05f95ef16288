import { host } from '@app/services/native/host';
import { phoneControls } from '@phone/controls';
import { finger } from '@tests/kit/hand';
import { PhotosDemo, photos } from '@tests/kit/PhotosDemo';
import { show } from '@tests/kit/show';
import { createRef } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { PhotoBrowserPage } from '.';

const press = (text: string) => page.getByText(text, { exact: true }).click();
const said = (text: string) => expect.element(page.getByTestId('said')).toHaveTextContent(text);
const counted = (text: string) => expect.element(page.getByText(text)).toBeInTheDocument();
/** Pictures that have loaded, the neighbours of the one on the screen included. */
const loaded = () =>
  [...document.querySelectorAll<HTMLImageElement>('[data-photo] img')].filter((each) => each.naturalWidth);
const left = () => expect.poll(() => document.querySelector('[data-photo]')).toBeNull();

/** What the fingers touch. */
const glass = () => document.querySelector('[data-photo]')!.parentElement!.parentElement!;

function widthOnScreen() {
  const photo = [...document.querySelectorAll('[data-photo]')].find((each) => {
    const { left, right } = each.getBoundingClientRect();
    return left < 180 && right > 180;
  });
  return photo && Math.round(photo.getBoundingClientRect().width);
}

async function open(text: string) {
  await show(<PhotosDemo />);
  await press(text);
  await expect.poll(() => loaded().length).toBeGreaterThan(0);
}

test('a swipe turns to the next picture, and back; past the first one there is none', async () => {
  await open('看第一张');
  await finger.drag(glass(), { dx: 150 });
  await counted(`1 / ${photos.length}`);
  await finger.drag(glass(), { dx: -150 });
  await counted(`2 / ${photos.length}`);
  await finger.drag(glass(), { dx: -40, rest: 200 });
  await counted(`2 / ${photos.length}`);
  await finger.drag(glass(), { dx: 60, steps: 3 });
  await counted(`1 / ${photos.length}`);
  // A tap right after it counts.
  await finger.drag(glass(), { dx: -150, steps: 4 });
  await finger.tap(page.getByLabelText('返回').element());
  await left();
});

test('two fingers and a double tap zoom; a zoomed picture moves to its edge before the next one comes', async () => {
  await open('看第一张');
  const factor = await finger.pinch(glass(), 2.3);
  await expect.poll(widthOnScreen).toBe(Math.round(360 * factor));
  await finger.drag(glass(), { dy: 300, rest: 200 });
  await finger.drag(glass(), { dx: -200, rest: 200 });
  await counted(`1 / ${photos.length}`);
  await finger.drag(glass(), { dx: -300, rest: 200 });
  await finger.drag(glass(), { dx: -250 });
  await counted(`2 / ${photos.length}`);
  await expect.poll(widthOnScreen).toBe(360);

  for (const width of [360 * 2.96, 360]) {
    await finger.doubleTap(glass());
    await expect.poll(widthOnScreen).toBeCloseTo(width, -1);
  }
  await finger.pinch(glass(), 0.3);
  await expect.poll(widthOnScreen).toBe(360);
});

test('a picture that is drawn down far enough is put away, and its owner told once', async () => {
  await open('看第一张');
  expect(host.StatusBar.state.hidden).toBe(true);
  await finger.drag(glass(), { dy: 70 });
  await expect.poll(widthOnScreen).toBe(360);
  await finger.drag(glass(), { dy: 200 });
  await left();
  await said('7留0删');
  await expect.poll(() => host.StatusBar.state.hidden).toBe(false);
});

test('the back key leaves without a word to the owner', async () => {
  await open('看第一张');
  phoneControls.pressBack();
  await left();
  await expect.poll(() => host.StatusBar.state.hidden).toBe(false);
  await said('');
});

test('on iOS a screen opens its own browser over itself, as often as it likes', async () => {
  phoneControls.changePhone('ios');
  const leavings: number[] = [];
  const browser = createRef<PhotoBrowserPage>();
  await show(
    <PhotoBrowserPage ref={browser} modal editable={false} onBack={(all) => leavings.push(all.length)} />,
  );
  for (const index of [1, 0]) {
    browser.current?.show(index, photos);
    await counted(`${index + 1} / ${photos.length}`);
    await page.getByLabelText('返回').click();
    await left();
  }
  expect(leavings).toEqual([photos.length, photos.length]);
  phoneControls.changePhone('android');
});

test('deleted pictures are handed over, and the last one closes the browser', async () => {
  await open('可删除');
  await page.getByLabelText('删除').click();
  await expect.poll(() => loaded()[0]?.src).toBe(photos[1].photo);
  await page.getByLabelText('删除').click();
  await left();
  await said('0留2删');
});

test('what is no picture says so, and one that did not come can be asked for again', async () => {
  await open('看长图');
  await expect.element(page.getByLabelText('删除')).not.toBeInTheDocument();
  for (let turn = 0; turn < 3; turn += 1) await finger.drag(glass(), { dx: -150 });
  await press('图片加载失败，点击重试');
  await expect.element(page.getByText('图片加载失败，点击重试')).toBeVisible();
  await finger.drag(glass(), { dx: -150 });
  await expect.element(page.getByText('请在PC端查看，该功能暂未上线！')).toBeVisible();
});
