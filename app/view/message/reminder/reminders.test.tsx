/*
 * Runs the reminder pages in a browser and checks what the user sees together with the requests
 * the test server logged. Each test starts with fresh scenes and an empty log, so requests can be
 * counted exactly. failNext decides how the next call of a path ends, and a held call waits for
 * letGo. The tests of participantPages, shortName, isOpenInvitation and newestFirst call these
 * directly, without a page.
 */
import { MessageApi } from '@app/services/api/MessageApi';
import { globals } from '@app/services/globals';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import dayjs from 'dayjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { newestFirst } from '../records';
import { isOpenInvitation } from './invitations';
import { participantPages, shortName } from './participants';
import { reminderScenes } from './scenes';

/**
 * Shows a fixed text to wait for, where only the arrival at a scene matters and not its content.
 */
const target = async () => () => <p>目标页面</p>;

beforeEach(async () => {
  await showScenes([
    { key: 'start', component: async () => () => null },
    { key: 'newMeetingDetail', component: target },
    { key: 'flowDetail', component: target },
    ...reminderScenes,
  ]);
  // Comes after the scenes are shown, so that requests made on the way there are not counted.
  await clearServerLog();
});

const open = (key: string, params?: object) => globals.myActions.jump(key, params);
const queries = async (path: string) => (await serverLog(path)).map(({ query }) => query);
const count = (text: string | RegExp) => page.getByText(text).elements().length;
/**
 * The text of badge and title is joined without a space: three unread meetings read 3会议提醒, and
 * without a badge the title stands alone.
 */
const badge = (title: string) => page.getByRole('button', { name: title }).element().textContent;
/**
 * Moves whatever overflows by more than 50 pixels to its end, so the tests need not know which
 * element scrolls the list.
 */
const scrollToEnd = () => {
  for (const each of document.querySelectorAll('*'))
    if (each.scrollHeight > each.clientHeight + 50) each.scrollTop = each.scrollHeight;
};

test('a failed later page keeps the rows and is asked for again', async () => {
  // This body has no messageColl, so the first page does not count as loaded and 刷新 is offered.
  await failNext('Message/GetMyMessage', { body: { state: true, data: null } });
  open('messagePage');
  await page.getByText('刷新').click();
  await expect.element(page.getByText(/差旅费用 2,680/)).toBeVisible();
  // Set up only now, so that it hits the second page and not the first.
  await failNext('Message/GetMyMessage', { status: 500 });
  scrollToEnd();
  await expect.element(page.getByText('点击重新加载')).toBeInTheDocument();
  // The rows of the first page must survive the failure of the second.
  expect(count('系统消息')).toBeGreaterThan(0);
  await page.getByText('点击重新加载').click();
  await expect
    .poll(async () => (await queries('GetMyMessage')).map((each) => each.pageIndex))
    .toEqual(expect.arrayContaining(['1', '2', '2']));
  await expect.poll(() => count('点击重新加载')).toBe(0);
});

test('a refused answer to an invitation puts the buttons back', async () => {
  await signIn('bailu', 'lanfeng000');
  // Fails only the first answer; the second click below goes through.
  await failNext('Message/AcceptOrRefuseMeetingMessage', { status: 500 });
  open('meetingReminder');
  await page.getByRole('button', { name: '残忍拒绝' }).click();
  await expect.element(page.getByText('操作失败，请重试')).toBeVisible();
  await page.getByRole('button', { name: '残忍拒绝' }).click();
  await expect.element(page.getByText('拒绝成功了')).toBeVisible();
  await expect.element(page.getByRole('button', { name: '残忍拒绝' })).not.toBeInTheDocument();
  const [first, second] = await queries('AcceptOrRefuseMeetingMessage');
  // Refusing is 3, which arrives as text in the query.
  expect(first).toEqual({ messageCode: expect.stringMatching(/./), meetingTypeCode: '3' });
  // Equal requests show that the restored row still carries the same code and sends the same
  // answer.
  expect(second).toEqual(first);
});

test('while one invitation is answered, another can be neither answered nor opened by its buttons', async () => {
  // An open invitation: the title code is 1 and the answer ''. The missing status becomes NaN,
  // which is not 2.
  const invitation = { messageTitleCode: 1, receivePersonMeetingTypeCode: '', messageTitleName: '会议邀请' };
  const messageColl = ['a', 'b'].map((code) => ({ ...invitation, code, createTime: '2026-12-01T08:00:00' }));
  await failNext('Message/GetMyMessage', { body: { messageColl, isLastPage: true } });
  // Holding the first answer keeps the page disabled while the second button is clicked.
  await failNext('Message/AcceptOrRefuseMeetingMessage', { isHeld: true });
  open('meetingReminder');
  await page.getByRole('button', { name: '接受' }).first().click();
  // The first row has already lost its buttons, so a single 接受 is left. It is disabled, and force
  // clicks it without waiting for that to change.
  await page.getByRole('button', { name: '接受' }).click({ force: true });
  // The click must not reach the row behind the button either, which would mark the reminder as
  // read and leave the page.
  expect([globals.myActions.currentScene, await queries('UpdateReadTime')]).toEqual(['meetingReminder', []]);
  await letGo();
  // Checked after the held call is released, so that a second answer would have shown up.
  expect(await queries('AcceptOrRefuseMeetingMessage')).toHaveLength(1);
});

test('badges of the hub follow reading, answering, deleting and clearing', async () => {
  open('messagePage');
  // Three are unread at first; one reading and one answer bring this to 1 further down.
  await expect.poll(() => badge('会议提醒')).toBe('3会议提醒');
  await page.getByRole('button', { name: '会议提醒' }).click();
  await page.getByText(/部门周例会将于/).click();
  await expect.element(page.getByText('目标页面')).toBeVisible();
  phoneControls.pressBack();
  await page.getByRole('button', { name: '接受' }).click();
  await expect.element(page.getByText('接受成功了')).toBeVisible();
  // The one call comes from opening the reminder; answering sends none of its own.
  expect(await queries('UpdateReadTime')).toHaveLength(1);
  expect(await queries('AcceptOrRefuseMeetingMessage')).toMatchObject([{ meetingTypeCode: '2' }]);
  await expect.poll(() => count('接受')).toBe(0);
  phoneControls.pressBack();
  // The hub was not opened anew: its count changed through the callback it gave to the list.
  await expect.poll(() => badge('会议提醒')).toBe('1会议提醒');

  await page.getByRole('button', { name: '计划提醒' }).click();
  await expect.element(page.getByText(/白景山明天生日/)).toBeVisible();
  // Even when the call ends as lost, the page has to report 删除成功, drop this row and keep the
  // other.
  await failNext('Message/DeleteMessageByCode', { kind: 'lost' });
  await page.getByRole('button', { name: '删除' }).last().click();
  await expect.element(page.getByText('删除成功')).toBeVisible();
  expect([count(/白景山明天生日/), count(/滨江中心竣工备案/)]).toEqual([0, 1]);
  phoneControls.pressBack();
  await expect.poll(() => badge('计划提醒')).toBe('1计划提醒');

  await page.getByRole('button', { name: '打卡提醒' }).click();
  await expect.element(page.getByText(/提交补写申请/)).toBeVisible();
  const clear = async () => {
    // The system list of the hub has a 全部清空 too, so the last one is taken.
    await page.getByText('全部清空').last().click();
    // Without exact, 确定 would also match the question 确定要清空历史记录吗?.
    await page.getByText('确定', { exact: true }).click();
  };
  await failNext('Message/DeleteMessageType', { status: 500 });
  await clear();
  await expect.element(page.getByText('清除失败，请重试')).toBeVisible();
  await expect.element(page.getByText(/提交补写申请/)).toBeVisible();
  await clear();
  await expect.element(page.getByText('暂无内容')).toBeVisible();
  // The failed attempt and the repeated one both name the class of the sign-in reminders, 0.
  expect(await queries('DeleteMessageType')).toEqual([{ type: '0' }, { type: '0' }]);
  phoneControls.pressBack();
  // With nothing unread the badge is gone and only the title remains.
  await expect.poll(() => badge('打卡提醒')).toBe('打卡提醒');
});

test('a system reminder is read and opens its screen', async () => {
  open('messagePage');
  await page.getByText(/差旅费用 2,680/).click();
  await expect.element(page.getByText('目标页面')).toBeVisible();
  // Opening this reminder asks for the details of its task before the target appears.
  expect(await queries('UserTask/GetDetail')).toEqual([{ taskId: expect.stringMatching(/-task-1$/) }]);
  expect(await queries('UpdateReadTime')).toHaveLength(1);
});

/**
 * Starts in an hour and belongs to the current user, so that it can be cancelled; fields overrides
 * either. User and clock are read at the call, when the test is running.
 */
const meeting = (fields: object = {}) => ({
  date: {
    meetingCode: 'review',
    subject: '评审会',
    creatorCode: globals.userInfo?.id,
    startTime: dayjs().add(1, 'hour').format('YYYY-MM-DDTHH:mm:ss+08:00'),
    ...fields,
  },
});

test('a meeting is cancelled by its creator, and only once', async () => {
  const refreshReminder = vi.fn();
  // Cancelling this code fails, so the button has to stay and the opener must not be told.
  open('conferenceDetail', { ...meeting({ meetingCode: 'gone' }), refreshReminder });
  const cancel = page.getByRole('button', { name: '取消会议' });
  await cancel.click();
  await expect.element(page.getByText('取消失败,请重试')).toBeVisible();
  await expect.element(cancel).toBeVisible();
  expect(refreshReminder).not.toHaveBeenCalled();
  phoneControls.pressBack();
  // Kept, because its start is looked for on the page: slice(0, 19) cuts off the zone and T
  // becomes a space, so 2026-12-01T08:00:00+08:00 is expected as 2026-12-01 08:00:00.
  const details = meeting();
  open('conferenceDetail', details);
  // As the clocks of the place show it.
  await expect.element(page.getByText(details.date.startTime.slice(0, 19).replace('T', ' '))).toBeVisible();
  await cancel.click();
  await expect.element(page.getByText('取消成功')).toBeVisible();
  await expect.poll(() => cancel.elements().length).toBe(0);
  const { access_token } = globals.userInfo!;
  const headers = { Authorization: `Bearer ${access_token}` };
  const reply = await fetch(`${MessageApi.getMeetingDetail}?code=review`, { headers });
  // Asks the server itself, since a vanished button alone would not prove that the meeting was
  // cancelled.
  expect((await reply.json()).state).toBe(false);

  // From a list it leads back there, which hears of it.
  open('meetingReminder');
  open('conferenceDetail', { ...meeting({ meetingCode: 'weekly' }), refreshReminder });
  await cancel.click();
  await expect.poll(() => globals.myActions.currentScene).toBe('meetingReminder');
  // Once in all: the failed attempt above used the same function and must not have called it.
  expect(refreshReminder).toHaveBeenCalledOnce();
});

test.each([
  ['another creator', { creatorCode: 'somebody' }],
  ['a meeting that has begun', { startTime: '2020-05-06T10:00:00+08:00' }],
])('no way to cancel: %s', async (_, fields) => {
  // The participant's name is something to wait for, so the missing button is checked on a page
  // that has been drawn.
  open('conferenceDetail', meeting({ ...fields, meetingMan: [{ name: '参会人' }] }));
  await expect.element(page.getByText('参会人')).toBeVisible();
  expect(count('取消会议')).toBe(0);
});

test('participants by tens, with a page for the rest', () => {
  // Empty objects will do, as only the lengths of the pages are compared.
  const sizes = (people: number) =>
    participantPages(Array.from({ length: people }, () => ({}))).map(({ length }) => length);
  // Ten people give floor(10 / 10) + 1 = 2 pages, the second one empty; twelve give 10 and 2, and
  // nobody still gives one page.
  expect([0, 10, 12].map(sizes)).toEqual([[0], [10, 0], [10, 2]]);
  // Both full-width and ASCII brackets end the name, and a missing name becomes ''.
  expect(['林书瑶（外协）', '高远(IT)', undefined].map(shortName)).toEqual(['林书瑶', '高远', '']);
});

test.each([
  [{}, true],
  [{ receivePersonMeetingTypeCode: 0 }, true],
  [{ receivePersonMeetingTypeCode: null }, false],
  [{ receivePersonMeetingTypeCode: '3' }, false],
  [{ messageStatusCode: 2 }, false],
  [{ messageTitleCode: 0 }, false],
])('open invitation %o: %s', (fields, isOpen) => {
  // Open as it stands; each case changes at most one field. An answer of null is not open, because
  // only '' and the number 0 are accepted.
  const invitation = { messageTitleCode: 1, messageStatusCode: 0, receivePersonMeetingTypeCode: '' };
  expect(isOpenInvitation({ ...invitation, ...fields })).toBe(isOpen);
});

test('a page begins with the newest reminder', () => {
  const at = (createTimeStr: string) => ({ createTimeStr });
  const page = ['2020-05-06 09:00:00', '2020-05-06 10:00:00', '2020-05-05 23:00:00'].map(at);
  // 10:00 comes before 09:00 of the same day, and 23:00 of the day before comes last, so the date
  // outweighs the hour.
  expect(newestFirst(page)).toEqual([page[1], page[0], page[2]]);
});
