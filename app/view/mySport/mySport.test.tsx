import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { dateText, today } from '@app/services/tools/days';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import { press, sees } from '@tests/user';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { noteOwnLikes, ownLikes } from './ranking/likes';
import { shortName } from './ranking/RankRow';
import { mySportScenes } from './scenes';
import { achievementRows, barHeight, weekColumns } from './statistics/series';

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const asked = async (path: string) => (await serverLog(path)).map(({ query }) => query);
const jump = (key: string, params = {}) => globals.myActions.jump(key, params);

const composer = vi.fn((_: any) => null);
const start = async (key: string, params = {}) => {
  const other = { key: 'publishDynamic', component: async () => composer };
  await showScenes([{ key: 'start', component: async () => () => null }, other, ...mySportScenes]);
  jump(key, params);
};

beforeEach(clearServerLog);

test('names, bars, weeks and the record of days', () => {
  expect([shortName('艾米娜·阿布都热'), shortName('艾米娜·阿布都热合')]).toEqual([
    '艾米娜·阿布都热',
    '艾米娜·阿...',
  ]);
  expect([0, 1, 5000, 10000].map((count) => barHeight(count, 10000))).toEqual([0, 10, 140, 280]);
  const week = { weekStart: '2024-04-29T00:00:00', weekEnd: '2024-05-05T00:00:00', steps: 7 };
  expect(weekColumns([{ ...week, weekStart: 'x' }, week])[0]).toMatchObject({
    label: '4/29-5/5',
    title: '4月29日至5月5日',
    query: { weekStart: week.weekStart, weekEnd: week.weekEnd },
  });
  const nothing = '0001-01-01T00:00:00';
  expect(achievementRows({ startDate: nothing, topStepDate: nothing }).map(({ note }) => note)).toEqual([
    '暂无',
    '累计行走0公里',
    '暂无',
  ]);
});

test('own likes are those of the day and the user', async () => {
  await signIn();
  const entry = { id: '1', name: '周宇', steps: 1, thumbs: 9, isThumbed: true };
  noteOwnLikes({ ...entry, name: '林书瑶' });
  expect(ownLikes({ thumbs: 2 } as any)).toBe(2);
  noteOwnLikes(entry);
  expect(ownLikes({ thumbs: 2 } as any)).toBe(9);
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 86_400_000 });
  expect(ownLikes({ thumbs: 2 } as any)).toBe(2);
  vi.useRealTimers();
  await signIn('linshuyao', 'lanfeng456');
  expect(ownLikes(undefined)).toBe(0);
});

test('new badges are told one after the other; likes are given in every ranking, and told on the way back', async () => {
  await start('mainSportPage');
  await sees('百里之行');
  await button('关闭').click();
  await sees('人气之星');
  await button('关闭').click();
  await sees('已获得6枚\u00A0');
  const like = page.getByRole('button', { name: /^赞/ });
  const before = Number(like.first().element().textContent);
  await failNext('Sport/thumb', { body: { state: false, message: '' } });
  await like.first().click();
  await sees('点赞失败');
  expect(like.first().element().textContent).toBe(`${before}`);
  await like.first().click();
  await expect.element(like.first()).toHaveTextContent(`${before + 1}`);

  await press('本部门步数排行');
  await sees('移动应用组');
  await press('移动应用组');
  await failNext('Sport/rankList', { body: { state: false, message: '排名统计中' } });
  await press('信息技术中心');
  await sees('排名统计中');
  await press('刷新');
  await sees('韩东升');
  await page.getByText(/^部门排名/).click();
  await sees('部门步数排行');
  await sees(`夺得${dateText(new Date(), 'MM月DD日')}信息技术中心排行冠军`);
  await clearServerLog();
  const champion = page.getByRole('button', { name: /^赞/ }).first();
  await champion.click();
  await expect.element(champion).toHaveAttribute('aria-pressed', 'true');
  await button('返回').click();
  await expect.poll(() => asked('rankList')).toHaveLength(1);
  const [{ id, date, pageIndex }] = await asked('rankList');
  expect([id, date, pageIndex]).toEqual(['104', today(), '1']);
  const [{ body }] = await serverLog('thumb');
  expect(body).toEqual({ thumberId: expect.any(String), sportDate: today(), mark: 1 });
});

test('the bar in the middle tells of its day; taps in a row ask once', async () => {
  await failNext('Sport/GetUserNDayBeforeSportSteps', { body: { state: false, message: '步数整理中' } });
  await failNext('Sport/GetUserNWeekBeforeSportSteps', { isHeld: true });
  await start('sportPage');
  await sees('步数整理中');
  await letGo();
  await expect.poll(() => asked('GetCurUserWeekSportInfo')).toHaveLength(1);
  await press('刷新');
  const newest = button(/^今天 /);
  await expect.element(newest).toHaveAttribute('aria-pressed', 'true');
  await sees(today());
  await finger.drag(newest.element(), { dx: 110, rest: 200 });
  await expect.element(newest).toHaveAttribute('aria-pressed', 'false');
  await expect.poll(async () => (await asked('GetCurUserDaySportInfo')).length).toBe(2);
  const bars = page.getByRole('button', { name: /步$/ }).elements();
  for (const bar of bars.slice(-4, -1)) (bar as HTMLElement).click();
  await expect.poll(async () => (await asked('GetCurUserDaySportInfo')).length).toBe(3);
  const { sportDate } = (await asked('GetCurUserDaySportInfo'))[2];
  await sees(sportDate);
  expect(bars.at(-2)).toHaveAttribute('aria-pressed', 'true');

  await press('周');
  await expect.element(button(/^本周 /)).toHaveAttribute('aria-pressed', 'true');
});

test('badges that did not come are not counted as none', async () => {
  await failNext('Sport/MyBadges', { status: 500 });
  await start('mainSportPage');
  await expect.poll(() => asked('MyBadges')).toHaveLength(1);
  expect(page.getByText(/^已获得/).query()).toBeNull();
});

test('today and the badges are posted as pictures; the wall is kept in the album', async () => {
  await start('sharePage', { fromPageScene: 'rankListCompany', data: { today: '05月01日' } });
  await expect.element(page.getByText(/^全集团排名\u00A0第\d+名$/)).toBeVisible();
  await press('分享至岚峰圈');
  const post = {
    fromPage: 'sport',
    fromPageScene: 'rankListCompany',
    isImage: true,
    dataImg: [{ filePath: expect.stringMatching(/jpg$/), url: expect.stringMatching(/jpg$/) }],
  };
  await expect.poll(() => composer.mock.lastCall?.[0]).toMatchObject(post);
  globals.myActions.pop();

  jump('myBadage');
  await press('日行万步');
  await expect.element(page.getByText(/获得此徽章$/)).toBeVisible();
  await button('关闭').click();
  await press('晒晒我的徽章墙');
  vi.spyOn(host.CameraRoll, 'save').mockRejectedValueOnce(new Error('The phone is full'));
  await press('保存图片');
  await press('允许');
  await sees('保存到相册失败');
  await press('保存图片');
  await sees('保存到相册成功');
  await press('分享至岚峰圈');
  await expect
    .poll(() => composer.mock.lastCall?.[0])
    .toMatchObject({ ...post, fromPageScene: 'myBadage', placeholderText: '此刻,分享你的荣耀...' });
});

test('without a badge there is no wall', async () => {
  await failNext('Sport/MyBadges', { body: { state: true, data: null } });
  await start('myBadage');
  await sees('未获得徽章');
  await press('晒晒我的徽章墙');
  await sees('暂未获得徽章');
  expect(page.getByText('已获得徽章', { exact: true }).query()).toBeNull();
});
