import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { PERMISSION_KEY } from '../quickPunch';
import { countWeek } from './reminders';
import { punchScenes } from './scenes';

const workdays = { monday: true, tuesday: true, wednesday: true, thursday: true, friday: true };

test.each([
  [workdays, '工作日'],
  [{ ...workdays, saturday: true, sunday: true }, '每天'],
  [{ sunday: true, monday: true }, '周一、周日'],
  [{}, ''],
])('%o is called %s', (days, name) =>
  expect(countWeek({ remindTime: '08:00', isEnable: true, ...days })).toBe(name),
);

const switchOf = (name: string) => page.getByRole('switch', { name });
const sent = async (path: string) => (await serverLog(path)).map(({ body }) => body);

async function openList() {
  await showScenes(punchScenes.filter(({ key }) => key !== 'signIn'));
  globals.myActions.jump('alertList');
  await sees('18:05');
  await clearServerLog();
}

test('a reminder is saved with its new time and days, and the calendars hear of it', async () => {
  await openList();
  const heard: string[] = [];
  const events = ['_onGetMyScheduleDetails', '_onFetchMySchedule'] as const;
  const ears = events.map((name) => eventBus.addListener(name, () => heard.push(name)));
  await press('08:45');
  await press('周六');
  await failNext('Sign/SaveUserPunchRemindSetting', { body: { state: false, message: '' } });
  await press('保存');
  await sees('请求失败，请重试');
  await page.getByRole('radio', { name: '46分' }).click();
  await press('保存');
  await sees('周一、周二、周三、周四、周五、周六');
  await sees('08:46');
  const saved = await sent('Sign/SaveUserPunchRemindSetting');
  expect(saved.at(-1)).toEqual([
    {
      code: 'R1',
      ...workdays,
      saturday: true,
      sunday: false,
      isEnable: true,
      remindTime: '08:45',
      RemindTime: '08:46',
    },
  ]);
  expect(heard).toEqual(events);
  for (const { remove } of ears) remove();
});

test('a change that was given up is not sent with the next one', async () => {
  await openList();
  await press('18:05');
  await press('周六');
  await failNext('Sign/SaveUserPunchRemindSetting', { status: 500 });
  await press('保存');
  await sees('请求失败，请重试');
  globals.myActions.pop();
  await switchOf('18:05 工作日').click();
  await expect.poll(() => sent('Sign/SaveUserPunchRemindSetting')).toHaveLength(2);
  const [[refused], [saved]] = await sent('Sign/SaveUserPunchRemindSetting');
  expect([refused.saturday, !!saved.saturday]).toEqual([true, false]);
  await switchOf('18:05 工作日').click();
});

test('a switch is explained, and goes back when its save has failed', async () => {
  await openList();
  for (const [name, time] of [
    ['上班极速打卡', /上班前2小时/],
    ['下班极速打卡', /17:30-24:00/],
  ] as const) {
    await press(name);
    await sees(time);
    await press('确定');
    await expect.element(page.getByText('极速打卡说明')).not.toBeInTheDocument();
  }
  await failNext('Sign/SaveUserPunchRemindSetting', { status: 500 });
  await switchOf('18:05 工作日').click();
  await sees('请求失败，请重试');
  await expect.element(switchOf('18:05 工作日')).not.toBeChecked();
  await failNext('Sign/SaveUserPunchQuickSetting', { status: 500 });
  await switchOf('下班极速打卡').click();
  await expect.poll(async () => (await sent('Sign/SaveUserPunchQuickSetting')).length).toBe(1);
  await switchOf('上班极速打卡').click();
  await expect.element(switchOf('上班极速打卡')).not.toBeChecked();
  await expect.element(switchOf('下班极速打卡')).toBeChecked();
});

test('settings that did not come are asked for again, and no press changes what nobody knows', async () => {
  await showScenes(punchScenes.filter(({ key }) => key !== 'signIn'));
  await clearServerLog();
  await failNext('Sign/GetUserPunchQuickSetting', { status: 500, times: 2 });
  await failNext('Sign/GetUserPunchRemindSetting', { kind: 'page' });
  globals.myActions.jump('alertList');
  await sees('获取失败，请重试');
  await switchOf('下班极速打卡').click();
  await expect.poll(async () => (await sent('Sign/GetUserPunchQuickSetting')).length).toBe(2);
  await press('刷新');
  await sees('18:05');
  await expect.element(switchOf('下班极速打卡')).toBeChecked();
  expect(await sent('Sign/SaveUserPunchQuickSetting')).toEqual([]);
});

test('the first saved switch clocks in at once, later ones only when they were turned on', async () => {
  await openList();
  await globals.storageUtil.setKeyValue(PERMISSION_KEY, false);
  const punches = async () => (await sent('Sign/Punch')).length;
  const press = async (isOn: boolean) => {
    await switchOf('下班极速打卡').click();
    await expect.element(switchOf('下班极速打卡')).toHaveAttribute('aria-checked', String(isOn));
  };
  await press(false);
  await expect.poll(punches).toBe(1);
  await press(true);
  await expect.poll(punches).toBe(2);
  await press(false);
  await press(true);
  await expect.poll(punches).toBe(3);
  expect(await sent('Sign/SaveUserPunchQuickSetting')).toEqual(
    [false, true, false, true].map((IsEnable) => ({ IsEnable, Flag: 1 })),
  );
});
