import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import type { ChatAppCard } from '@app/services/native/types';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { clearServerLog, serverLog } from '@tests/server';
import { open, startWebApps } from '@tests/webApps';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { personalDataScenes } from './scenes';

const web = () => page.frameLocator(page.getByTitle('网页'));
const dataOf = (address: string) => JSON.parse(new URL(address).searchParams.get('data')!);
const shared = (operation: string) =>
  phoneControls.systemCalls.findLast((call) => call.operation === operation)?.value as
    | ChatAppCard
    | undefined;

beforeEach(async () => {
  phoneControls.reset();
  businessControls.reset();
  businessControls.share.answer({});
  await startWebApps(personalDataScenes);
  await clearServerLog();
});

const pressBar = () => page.elementLocator(document.elementFromPoint(334, 46)!).click();
const pressInReport = () => web().getByText('分享我的报告').click();
/** The spinner takes every press. */
const drawn = () => expect.element(page.getByText('加载中...')).not.toBeInTheDocument();
const reportsLoaded = async () => (await serverLog()).filter(({ hostKey }) => hostKey === 'TavrinShare');
const lastYear = String(new Date().getFullYear() - 1);
const review = '与我一起回顾这一年的奋斗史';
const shine = '看看过去一年你在工作中如何绽放出光芒，温暖而闪亮';

/** What each report page reads from its address, in this order. */
const told: Record<string, string[]> = {
  personalData: ['userId', 'url', 'userName', 'isProduct', 'pageType'],
  personalData2019: ['userId', 'url', 'isProduct', 'pageType', 'isLoading', 'isShare'],
  personalDataCommon1: ['userId', 'url', 'userName', 'isProduct', 'pageType', 'isLoading', 'isShare'],
};

test.each([
  ['personalData', '2018', {}, pressBar, '我的2018移动办公报告', review, '我的2018移动办公报告'],
  ['personalData2019', '2019', {}, pressBar, '超燃回首，我的2019', review, '超燃回首，我的2019'],
  ['personalDataCommon1', lastYear, {}, pressInReport, '冬天里的一把火!', shine, shine],
  [
    'personalDataCommon1',
    lastYear,
    { itemData: { title: '我的一年' } },
    pressInReport,
    '我的一年',
    shine,
    shine,
  ],
])(
  '%s %s is passed on as a page for others',
  async (key, year, params, press, title, description, onTimeline) => {
    open(key, params);
    await web().getByRole('heading', { name: year }).hover();
    const [{ query, headers }] = await reportsLoaded();
    const own = JSON.parse(query.data);
    const { id } = globals.userInfo!;
    expect(Object.keys(own)).toEqual(told[key]);
    expect(own).toMatchObject({ userId: id, pageType: 'personalData' });
    expect(own.isShare).toBeFalsy();
    expect(headers['user-agent']).toMatch(/\|secret:/);

    await drawn();
    await press();
    await page.getByText('微信好友').click();
    await expect.poll(() => shared('chatApp.shareToSession')).toMatchObject({ title, description });
    await page.getByText('朋友圈').click();
    await expect.poll(() => shared('chatApp.shareToTimeline')).toMatchObject({ title: onTimeline });
    const { webpageUrl, thumbImage } = shared('chatApp.shareToTimeline')!;
    expect(thumbImage).toMatch(/^data:image\/(png|jpeg);base64,/);
    expect(Object.entries(dataOf(webpageUrl!))).toEqual(Object.entries({ ...own, isShare: true }));
    // The report itself was not loaded again.
    expect(await reportsLoaded()).toHaveLength(1);
  },
);

test('the music stops when the app goes to the background', async () => {
  open('personalData2019');
  await web().getByTitle('播放音乐').hover();
  await drawn();
  await web().getByTitle('播放音乐').click();
  await web().getByTitle('关闭音乐').hover();
  eventBus.emit('hidePersonalDataMusic');
  await web().getByTitle('播放音乐').hover();
});
