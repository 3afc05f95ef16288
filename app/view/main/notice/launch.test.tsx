import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { launchGreetingCheck } from '@app/view/birthdayRemind/greetings';
import { phoneControls } from '@phone/controls';
import { clearServerLog, failNext, serverLog, setServer, signIn } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { Text } from 'react-native';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { appVersionCheck } from '.';

const button = (name: string) => page.getByRole('button', { name });
const dialog = page.getByRole('dialog');
const requests = () => serverLog('Version/GetNewVersionForAppMore');

const guide = button('新版使用指南');
const conference = button('年度经营大会');

const ConferenceList = () => <Text>会议列表</Text>;

beforeEach(async () => {
  await showTabs({ ConferenceList: async () => ConferenceList });
  // This user's birthday and work anniversary are always today, and a newer app is offered.
  await signIn('linshuyao', 'lanfeng456');
  eventBus.removeAllListeners('appVersionCheck');
  eventBus.addListener('appVersionCheck', () => void appVersionCheck());
  await setServer({ version: {} });
  await clearServerLog();
});

test('greetings, one version request, upgrade dialog and notices come one after the other', async () => {
  await launchGreetingCheck();
  await expect.element(page.getByText('周年')).toBeVisible();
  // Back in front the app asks again; over a greeting that must not use up the one check.
  eventBus.emit('appVersionCheck');
  await button('关闭').click();
  await expect.element(page.getByText('生日快乐')).toBeVisible();
  expect(await requests()).toEqual([]);
  await button('关闭').click();
  await expect.element(dialog).toHaveTextContent('会议预订更快');
  await button('暂不升级').click();
  await expect.element(guide).toBeVisible();
  phoneControls.pressBack();
  await expect.element(conference).toBeVisible();
  await conference.click();
  await expect.element(page.getByText('会议列表')).toBeVisible();
  expect((await requests()).map(({ query }) => query)).toEqual([
    { system: 'android', version: '6.0.0', deviceNotifiEnable: '1' },
  ]);

  // The next start: what was seen stays away, but for the notice that comes back each time.
  globals.myActions.pop();
  await launchGreetingCheck();
  expect(await requests()).toHaveLength(1);
  await appVersionCheck(true);
  await button('暂不升级').click();
  await expect.element(conference).toBeVisible();
  expect((await requests())[1].query.deviceNotifiEnable).toBe('2');
});

test('a second offer shows its own text, and a forced one cannot be put off', async () => {
  const offer = (description: string, isForceUpgrad: boolean) =>
    setServer({
      version: {
        isNew: false,
        isForceUpgrad,
        workPass: [],
        newVersionInfo: { description, downLoadUrl: 'https://app.example/a.apk' },
      },
    });
  await offer('<p>第一版</p>', false);
  await appVersionCheck(true);
  await expect.element(dialog).toHaveTextContent('第一版');
  phoneControls.pressBack();
  await expect.element(dialog).not.toBeInTheDocument();

  await offer('<p>第二版</p>', true);
  await appVersionCheck(true);
  await expect.element(dialog).toHaveTextContent('第二版');
  phoneControls.pressBack();
  await button('暂不升级').click();
  await expect.element(dialog).toBeVisible();
  await button('立即升级').click();
  await expect
    .poll(() => phoneControls.systemCalls.at(-1))
    .toEqual({ operation: 'installPackage', value: 'https://app.example/a.apk' });
  await button('以后再说').click();
});

test('nothing is shown while a greeting is shared, and a failed request says nothing', async () => {
  globals.isModalGoingShare = true;
  await appVersionCheck(true);
  globals.isModalGoingShare = false;
  await failNext('Version/GetNewVersionForAppMore', { status: 500 });
  await appVersionCheck(true);
  expect(globals.showingModalPriority).toBe(0);
  expect(await requests()).toHaveLength(2);
});
