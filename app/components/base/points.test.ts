import { installServices } from '@app/services/compose';
import { eventBus } from '@app/services/events';
import { createSceneRouter } from '@app/services/sceneRouter';
import { clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import { beforeAll, expect, test, vi } from 'vitest';
import { getIntegralData, manageIntegralData, type PointsInfo } from './points';

const load = () => new Promise<PointsInfo>((resolve) => void getIntegralData(true, resolve));
const reported = vi.fn();
const reports = async () => (await serverLog('PickIntegral')).map(({ query }) => query);
const taskOf = (points: PointsInfo, module: string) =>
  points.currentDayList!.find((each) => each.module === module)!;

beforeAll(() => {
  installServices(createSceneRouter([{ key: 'start', component: async () => () => null }]).actions, 800);
  eventBus.addListener('integralInfo', reported);
});

test('a used module becomes claimable, a claim raises the total, a refused one shows what the server has', async () => {
  await signIn();
  // Nothing is loaded yet: the report waits for the tasks.
  manageIntegralData('meeting');
  await vi.waitFor(() => expect(reported).toHaveBeenCalledTimes(1));
  const points = getIntegralData()!;
  const { total } = points;
  expect(taskOf(points, 'meeting').status).toBe(1);
  expect(await reports()).toEqual([{ type: '0', module: 'meeting', useTime: '0' }]);

  await clearServerLog();
  manageIntegralData('meeting', 1, { useTime: 600, integral: 5 });
  await vi.waitFor(() => expect(reported).toHaveBeenCalledTimes(2));
  manageIntegralData(0, 1);
  manageIntegralData(0, 1);
  await vi.waitFor(() => expect(reported).toHaveBeenCalledTimes(3));
  expect([points.total, taskOf(points, 'meeting').status]).toEqual([total + 8, 2]);

  manageIntegralData('meeting', 1);
  expect(reported).toHaveBeenCalledTimes(4);
  expect(await reports()).toHaveLength(2);

  // The server has it claimed already, the phone does not know.
  taskOf(points, 'meeting').status = 1;
  manageIntegralData('meeting', 1);
  await vi.waitFor(() => expect(reported).toHaveBeenCalledTimes(5));
  const newest = getIntegralData()!;
  expect([newest.total, Number(taskOf(newest, 'meeting').status)]).toEqual([total + 5, 2]);
});

test('points that were asked for before a report do not take it back', async () => {
  await signIn();
  reported.mockClear();
  const data = structuredClone(await load());
  await failNext('Integral/GetMyIntegralInfo', { isHeld: true, body: { state: true, data } });
  const late = load();
  manageIntegralData('memorandum');
  await vi.waitFor(() => expect(reported).toHaveBeenCalled());
  await letGo();
  expect(Number(taskOf(await late, 'memorandum').status)).toBe(1);
});

test('the next user does not get the points of the one before', async () => {
  await signIn();
  const first = await load();
  await signIn('linshuyao', 'lanfeng456');
  expect(getIntegralData()).toBeUndefined();
  expect((await load()).total).not.toBe(first.total);
  await failNext('Integral/GetMyIntegralInfo', { body: { state: true, data: { total: null } } });
  expect((await load()).total).toBe(0);
});
