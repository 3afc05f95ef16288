/*
 * Drives the sharing pages in a browser and checks them from two sides: what the user sees, and
 * what the test server has logged or shows to a colleague. Before each test the scenes are shown
 * afresh above an empty 'start' scene and the log is cleared. A return to 'start' therefore means
 * that the page has closed itself. Failures are queued with `failNext` before the step that is to
 * meet them.
 */
import { ScheduleManageApi } from '@app/services/api/ScheduleManageApi';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { ask } from '@app/services/request/ask';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import { press, sees } from '@tests/user';
import dayjs from 'dayjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { mayOpen, type ScheduleDay, shownTitle } from '../../schedules';
import { formsScenes } from '../scenes';

/**
 * Polled, because the scene changes only after the request has been answered.
 */
const scene = () => expect.poll(() => globals.myActions.currentScene);
/**
 * Each body is the complete list that was sent, in the order of the requests.
 */
const sent = async () => (await serverLog('ScheduleSharing/UpdateShare')).map(({ body }) => body);

beforeEach(async () => {
  await showScenes([{ key: 'start', component: async () => () => null }, ...formsScenes]);
  await clearServerLog();
});
// Puts back `selectUsers`, which the first test replaces.
afterEach(() => vi.restoreAllMocks());

/** What 周宇 shows in the user's calendar of the month. */
async function seenOfZhouyu() {
  // The month as in 202503. Days without `data` count as empty.
  const time = dayjs().format('YYYYMM');
  const month = await ask<ScheduleDay[]>({ url: ScheduleManageApi.getScheduleNew, body: { time } });
  return month!.flatMap(({ data = [] }) => data).filter(({ fromContent }) => fromContent?.includes('周宇'));
}

test('a colleague sees that the user is busy, and no more, until the share is given back', async () => {
  vi.spyOn(services.utils, 'selectUsers').mockImplementation((_, callback) =>
    callback([
      { id: '10007', displayName: '白露', objectType: 'Users' },
      { id: '10015', displayName: '林书瑶', objectType: 'Users' },
    ]),
  );
  globals.myActions.jump('shareSchedule');
  await sees('已选共享人：2');
  await press('添加共享人');
  // Two people were picked but the count rises by one, as one of them was already on the list.
  await sees('已选共享人：3');
  await press('白露');
  await press('允许查看忙闲');
  await press('确定');
  await press('提交');
  await scene().toBe('start');

  await signIn('bailu', 'lanfeng000');
  const seen = await seenOfZhouyu();
  expect(seen.length).toBeGreaterThan(3);
  // The set folds equal titles, so one element means that each entry reads as merely busy.
  expect([...new Set(seen.map(shownTitle))]).toEqual(['忙  (来自周宇)']);
  expect(seen.some(mayOpen)).toBe(false);
  // The same entry with right 2 shows its title, and without `fromContent` no source follows it.
  expect(shownTitle({ ...seen[0], title: '培训', powerType: 2, fromContent: null })).toBe('培训  ');

  globals.myActions.jump('scheduleSetting');
  await page.getByRole('button', { name: '退订周宇的日程' }).click();
  await sees('确定退订周宇的日程吗');
  await press('确定');
  await expect.element(page.getByText('周宇', { exact: true })).not.toBeInTheDocument();
  expect(await seenOfZhouyu()).toEqual([]);
});

test('earlier shares are never ended by a list that lacks them, only by taking somebody off it', async () => {
  // Two failures: one for the request on mounting, one for that of the first 提交. Only the second
  // 提交 gets the earlier grants.
  await failNext('ScheduleSharing/GetShareUsers', { status: 500, times: 2 });
  const users = [
    { sharedUserCode: '10017', sharedUserName: '贺兰', isShow: true },
    { sharedUserCode: '10015', sharedUserName: '林书瑶', isShow: true },
  ];
  globals.myActions.jump('shareSchedule', { users });
  await sees('已选共享人：2');
  await page.getByRole('button', { name: '移出林书瑶' }).click();
  await sees('确定将林书瑶移出列表吗');
  await press('确定');
  await sees('已选共享人：1');
  await press('提交');
  await sees('更新分享状态失败');
  expect(await sent()).toEqual([]);
  // This answer has no `state`, so the page must stay open with its list for the third 提交.
  await failNext('ScheduleSharing/UpdateShare', { isHeld: true, body: { code: 500, msg: '系统繁忙' } });
  await press('提交');
  await letGo();
  await press('提交');
  await scene().toBe('start');
  // The person picked without a right gets the default '1', the earlier grant keeps its 2, and
  // whoever was taken off before the grants came stays off.
  const [list] = await sent();
  expect(list.map((entry: any) => [entry.sharedUserName, String(entry.powerType)])).toEqual([
    ['贺兰', '1'],
    ['唐子昂', '2'],
  ]);
});

test('a calendar whose switch was refused keeps its mark', async () => {
  globals.myActions.jump('scheduleSetting');
  const mark = page.getByRole('checkbox', { name: /林书瑶/ });
  await expect.element(mark).toBeChecked();
  // Meets only the first click; the second reaches the server as usual and removes the mark.
  await failNext('ScheduleSharing/UpdateSharedShow', { body: { state: false, message: '对方已取消共享' } });
  await mark.click();
  await sees('对方已取消共享');
  await expect.element(mark).toBeChecked();
  await mark.click();
  await expect.element(mark).not.toBeChecked();
});

test('who has shared with nobody yet begins with the first', async () => {
  // A successful answer without data means no earlier grants, unlike a failed request, so the list
  // may be sent.
  await failNext('ScheduleSharing/GetShareUsers', { body: { state: true, data: null } });
  const users = [{ sharedUserCode: '10017', sharedUserName: '贺兰', isShow: true }];
  globals.myActions.jump('shareSchedule', { users });
  await sees('贺兰');
  await press('提交');
  await scene().toBe('start');
  expect(await sent()).toMatchObject([[{ sharedUserCode: '10017', powerType: '1' }]]);
});
