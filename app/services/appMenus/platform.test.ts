import { installServices } from '@app/services/compose';
import { globals } from '@app/services/globals';
import { withoutNulls } from '@app/services/request/values';
import { createSceneRouter } from '@app/services/sceneRouter';
import { clearFaults, failNext, signIn } from '@tests/server';
import { expect, test } from 'vitest';
import { cardChoice, commonApps, currentPlatform, withMenus } from '.';

const forget = () => globals.storageUtil.removeKey('workPlatformID');

test('a phone that is new to the user learns the platform, which keeps what was chosen before it was known', async () => {
  installServices(createSceneRouter([{ key: 'start', component: async () => () => null }]).actions, 800);
  await signIn();
  await forget();
  await failNext('Workbench/GetWorkbenchOfUser', { status: 500 });
  expect(await currentPlatform()).toBe('');
  await cardChoice.write('', 'user', { chosenData: [{ appKey: 'mine' }], excludedData: [] });
  await commonApps.write('office', 'user', [{ code: 'own' }]);
  await commonApps.write('', 'user', [{ code: 'former' }]);

  expect(await currentPlatform()).toBe('office');
  expect(globals.userInfo!.workPlatformID).toBe('office');
  // Whoever clears the cache finds by these what lies there for each of them.
  const known = JSON.parse(await globals.storageUtil.getValue('CurrentWorkPlatforms'));
  expect(known.map(({ code }: { code: string }) => code)).toContain('office');
  expect((await cardChoice.read('office', 'user'))?.chosenData).toEqual([{ appKey: 'mine' }]);
  expect(await commonApps.read('office', 'user')).toEqual([{ code: 'own' }]);

  // Once: another platform begins with its own.
  await globals.storageUtil.setKeyValue('workPlatformID', 'sales');
  expect(await currentPlatform()).toBe('sales');
  expect(await cardChoice.read('sales', 'user')).toBeUndefined();

  // Some sign-ins name no user.
  await forget();
  globals.userInfo!.open_id = undefined;
  expect(await currentPlatform()).toBe('office');
  await Promise.all([forget(), clearFaults()]);
});

test('an app is closed by any false value that the server sends, and stays so when it is stored', () => {
  const menus = withoutNulls([{ isOpen: false }, { isOpen: null }, { isOpen: true }, {}]);
  const [{ menus: read }] = withMenus([{ categoryName: '', menus }]);
  expect(JSON.parse(JSON.stringify(read))).toEqual([
    { isOpen: false },
    { isOpen: false },
    { isOpen: true },
    {},
  ]);
});
