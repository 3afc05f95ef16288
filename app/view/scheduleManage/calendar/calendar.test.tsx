import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { scheduleManageScenes } from '../scenes';

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const text = (words: string) => page.getByText(words, { exact: true }).last();
const sees = (words: string) => expect.element(text(words)).toBeVisible();
const scene = () => expect.poll(() => globals.myActions.currentScene);
/** Months that were asked for since the last look. */
async function asked(path = 'ScheduleManage/GetScheduleNew') {
  const log = await serverLog(path);
  await clearServerLog();
  return log.map(({ query }) => query.time);
}

/** Pages of others, which the calendar opens. */
const others = ['start', 'signIn', 'tMDetailPage', 'vacationRecord', 'tMEditPage'];

beforeEach(async () => {
  const empty = others.map((key) => ({ key, component: async () => () => null }));
  await showScenes([...empty, ...scheduleManageScenes]);
  await clearServerLog();
});

/** A month far from the sample schedules. */
const february = { propsCalendar: true, year: '2031', month: '2', today: '2031-02-13' };

test('a schedule made in a free hour stands there and in the month list; changed and cancelled there, it is gone', async () => {
  globals.myActions.jump('scheduleView', february);
  await button('14:00 新建日程').click();
  await button('14:00 新建日程').click();
  await page.getByPlaceholder('请输入日程主题').fill('接口评审');
  await text('完成').click();
  await scene().toBe('scheduleView');
  await expect.element(button('接口评审')).toBeVisible();
  const topOf = (name: string) => button(name).element().getBoundingClientRect().top;
  expect(topOf('接口评审')).toBeCloseTo(topOf('14:00 新建日程'), 0);
  await expect.element(button(/^2月13日 .* 有日程$/)).toBeVisible();

  await text('日程视图').click();
  const swipeRow = async (title: string) => {
    const row = button(new RegExp(`^14:00 ?${title}`));
    await expect.element(row).toBeVisible();
    await finger.drag(row.element(), { dx: -150 });
  };
  await swipeRow('接口评审');
  await text('修改').click();
  await page.getByPlaceholder('请输入日程主题').fill('接口复审');
  await text('完成').click();
  await swipeRow('接口复审');
  await text('取消日程').click();
  await text('确定').click();
  await sees('2月暂无日程');
  await text('日历视图').click();
  await scene().toBe('scheduleView');
  await sees('2031 年 2 月');
  await expect.element(page.getByText('接口复审')).not.toBeInTheDocument();
});

test('a finger turns months and weeks; each month is asked for when it comes', async () => {
  globals.myActions.jump('scheduleView', february);
  await expect.element(button(/^2月13日 廿二/)).toHaveAttribute('aria-pressed', 'true');
  expect(await asked()).toEqual(['203102']);
  await button(/^2月28日/).click();
  await finger.drag(button(/^2月12日/).element(), { dx: -200 });
  await sees('2031 年 3 月');
  await expect.element(button(/^3月28日/)).toHaveAttribute('aria-pressed', 'true');
  await finger.drag(button(/^3月12日/).element(), { dx: 200 });
  await sees('2031 年 2 月');
  await expect.poll(() => asked()).toEqual(['203102', '203103', '203102']);

  // The week of Friday, 28 February has one day of March.
  await finger.drag(button(/^2月12日/).element(), { dy: -80 });
  await expect.element(button(/^3月1日/)).toBeInViewport();
  await expect.element(button(/^2月22日/)).not.toBeInViewport();
  await finger.drag(button(/^2月26日/).element(), { dx: -200 });
  await sees('2031 年 3 月');
  await expect.element(button(/^3月7日/)).toHaveAttribute('aria-pressed', 'true');
  await expect.poll(() => asked()).toEqual([]);

  button(/^3月7日/)
    .element()
    .focus();
  await userEvent.keyboard('{PageDown}');
  await expect.element(button(/^3月14日/)).toHaveFocus();

  await button('回到今天').click();
  await sees('今天');
  await expect.element(button('收起')).toBeVisible();
  await expect.element(button('回到今天')).not.toBeInTheDocument();
  await button('收起').click();
  await expect.element(button('展开')).toBeVisible();
});

test('the days are there at once; a month that could not be loaded can be loaded again, and then stays', async () => {
  await failNext('ScheduleManage/GetScheduleNew', { status: 500, isHeld: true });
  globals.myActions.jump('scheduleView', february);
  await expect.element(button(/^2月13日/)).toBeVisible();
  await letGo();
  await sees('数据请求失败');
  await sees('网络错误');
  await button('刷新').click();
  await expect.element(button(/^2月13日/)).toBeVisible();
  await expect.element(page.getByText('数据请求失败')).not.toBeInTheDocument();
  await failNext('ScheduleManage/GetScheduleNew', { status: 500 });
  await button(/^2月14日/).click();
  await sees('数据请求失败');
  await expect.element(button(/^2月14日/)).toHaveAttribute('aria-pressed', 'true');
});

test('each kind of entry opens the page that it belongs to', async () => {
  const kinds = {
    sign: 'signIn',
    task: 'tMDetailPage',
    leave: 'vacationRecord',
    bookMeeting: 'scheduleDetail',
  };
  const data = [...Object.keys(kinds), 'conference'].map((type, at) => ({
    key: `${type}-1`,
    type,
    title: type,
    startTime: `2031-02-13 ${9 + at}:00`,
    endTime: `2031-02-13 ${9 + at}:45`,
  }));
  await failNext('ScheduleManage/GetScheduleNew', {
    body: { state: true, data: [{ date: '2031-02-13', data }] },
  });
  globals.myActions.jump('scheduleView', february);
  for (const [type, opened] of Object.entries(kinds)) {
    await text(type).click();
    await scene().toBe(opened);
    globals.myActions.pop();
    await scene().toBe('scheduleView');
  }
  const launch = vi.spyOn(host.RNMpaas, 'LaunchMini').mockImplementation(() => {});
  await text('conference').click();
  expect(launch.mock.lastCall?.[1].page).toContain('"code":"conference-1"');
});

test('the menu makes a schedule for the chosen day, a task, and shares the calendar', async () => {
  vi.spyOn(services.utils, 'selectUsers').mockImplementation((_, callback) =>
    callback([{ id: '10007', displayName: '白露', objectType: 'Users' }]),
  );
  globals.myActions.jump('scheduleView', february);
  const choose = async (entry: string) => {
    await scene().toBe('scheduleView');
    await button('新建').click();
    await button(entry).click();
  };
  await choose('新建日程');
  await sees('2031年02月13日');
  globals.myActions.pop();
  await choose('新建任务');
  await scene().toBe('tMEditPage');
  globals.myActions.pop();
  await choose('分享日程');
  await sees('共享我的日程');
  await sees('白露');
});

test("a colleague's calendar opens what the colleague allows, and closes when it is no longer shared", async () => {
  const item = { startTime: '2031-02-13 09:00', endTime: '2031-02-13 10:00', isOther: true };
  const data = [
    { ...item, key: 'a', title: '预算', powerType: 0, fromContent: '(来自韩东升)' },
    { ...item, key: 'b', title: '巡检', powerType: '2' },
    { ...item, key: 'c', title: '培训', powerType: '1' },
  ];
  const path = 'ScheduleManage/GetScheduleOfSharer';
  await failNext(path, { body: { state: true, data: [{ date: '2031-02-13', data }] } });
  const user = { shareUserCode: '10012', shareUserName: '韩东升' };
  globals.myActions.jump('otherSchedule', { ...february, otherSchedule: true, user });
  await sees('韩东升的日程');
  await sees('(来自韩东升)');
  await text('忙').click();
  await text('巡检').click();
  expect(globals.myActions.currentScene).toBe('otherSchedule');
  await text('培训').click();
  await scene().toBe('scheduleDetail');
  globals.myActions.pop();
  await scene().toBe('otherSchedule');

  await failNext(path, { isHeld: true, body: { code: 500, msg: '系统繁忙' } });
  await button(/^2月12日/).click();
  await letGo();
  await failNext(path, { body: { state: false } });
  await button(/^2月14日/).click();
  await sees('已取消对您的共享，无法查看');
  await scene().toBe('start');
});
