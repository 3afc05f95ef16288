import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { failNext, letGo, serverLog } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { openGreeting } from './greetings';

const Composer = () => null;
const card = page.getByText('生日快乐');
const button = (name: string) => page.getByRole('button', { name });
const calls = (operation: string) => phoneControls.systemCalls.filter((call) => call.operation === operation);

async function sizeOf(address: string) {
  const picture = await host.files.readBlob(address);
  const { width, height } = await createImageBitmap(picture);
  return [picture.type, width, height > 900];
}

beforeEach(async () => {
  phoneControls.reset();
  phoneControls.systemCalls.length = 0;
  await showTabs({ publishDynamic: async () => Composer });
  globals.isModalGoingShare = false;
  await openGreeting('BirthdayModal');
  await expect.element(card).toBeVisible();
  await button('分享').click();
});

test('the card goes to the timeline as a picture, and the greeting closes with its music', async () => {
  businessControls.share.answer({});
  await button('朋友圈').click();
  await expect.element(card).not.toBeInTheDocument();
  const [{ value }] = calls('chatApp.shareToTimeline') as any[];
  expect(await sizeOf(value.imageUrl)).toEqual(['image/jpeg', 680, true]);
  expect(globals.isModalGoingShare).toBe(true);
  expect(calls('playSound').length).toBeGreaterThan(0);
});

test('a failed upload says so and leaves the greeting open', async () => {
  phoneControls.upload.fail();
  await button('微信好友').click();
  await expect.element(page.getByText('图片上传失败,请重试')).toBeVisible();
  await expect.element(card).toBeVisible();
  expect(calls('chatApp.shareToSession')).toEqual([]);
});

test('several taps upload one picture, and a share that was called off sends none', async () => {
  await failNext('FileUploadService/api/upload', { isHeld: true });
  for (let taps = 0; taps < 2; taps += 1) await button('微信好友').click();
  await button('取消').click();
  await letGo();
  expect([await serverLog('FileUploadService/api/upload'), calls('chatApp.shareToSession')]).toEqual([
    [expect.anything()],
    [],
  ]);
});

test('for the circle the greeting closes at once, and the composer opens with the finished picture', async () => {
  await button('岚峰圈').click();
  await expect.element(card).not.toBeInTheDocument();
  await expect.poll(() => globals.myActions.currentScene).toBe('publishDynamic');
  const { isImage, dataImg } = globals.myActions.currentParams;
  expect([isImage, await sizeOf(dataImg[0].filePath)]).toEqual([true, ['image/jpeg', 680, true]]);
});
