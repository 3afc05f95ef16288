import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { failNext, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import dayjs from 'dayjs';
import { Text } from 'react-native';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { monthChoices } from './SignInInformationPage';
import { statsScenes } from './scenes';

let opened: Record<string, any> = {};

beforeEach(() =>
  showScenes([
    ...statsScenes,
    {
      key: 'myAttendance',
      component: async () => (props: object) => {
        opened = props;
        return <Text>日历</Text>;
      },
    },
  ]),
);

test('no short month is left out of the choice', () =>
  expect(monthChoices(dayjs('2024-03-31'))).toEqual([
    '2024-3',
    '2024-2',
    '2024-1',
    '2023-12',
    '2023-11',
    '2023-10',
  ]));

test('a month’s attendance opens by its kinds, and no month to come can be chosen', async () => {
  const year = dayjs().year();
  // Never the one that is shown at first.
  const month = dayjs().month() === 4 ? '06' : '05';
  await press(dayjs().format('YYYY-MM'));
  await page.getByRole('button', { name: '下一年' }).click();
  await sees('您选择的时间超过当前时间');
  await press(dayjs().format('YYYY-MM'));
  await page.getByRole('button', { name: '上一年' }).click();
  await failNext('Sign/GetResultByMonthv1', { status: 500 });
  await press(`${month}月`);
  await sees('刷新');
  const record = { pdate: `${year - 1}-${month}-05`, wd: '周五', ptime: '09:12', desc: '堵车' };
  await failNext('Sign/GetResultByMonthv1', {
    body: { state: true, data: [{ untype: '迟到', data: [record, { ...record, ptime: '09:30' }] }] },
  });
  await press('刷新');
  await sees(`${year - 1}-${month}`);
  expect((await serverLog('Sign/GetResultByMonthv1')).at(-1)?.query).toEqual({
    month: `${year - 1}-${month}-01`,
  });
  await sees('2 次');
  await press('迟到');
  await sees('原因说明：堵车');
  await press('迟到');
  await expect.element(page.getByText('原因说明：堵车')).not.toBeInTheDocument();
  await press('迟到');
  await press(`${record.pdate}  (周五)   09:12`);
  await sees('日历');
  expect(opened).toMatchObject({ pdate: record.pdate });
});

test('a page of punches that did not come is asked for again, and the former ones stay', async () => {
  const rows = (from: number, count: number) =>
    Array.from({ length: count }, (_, at) => ({ creatTime: `第${from + at}天`, amSignTime: '08:50' }));
  const path = 'Sign/QueryComparePurchList';
  const punch = { creatTime: '2024-03-05', signTime: '18:02', signAddress: '望湖街37号' };
  await failNext('Sign/PunchList', { body: [punch] });
  await failNext(path, { body: rows(1, 5) });
  globals.myActions.jump('statistic');
  await sees('第5天');
  await failNext(path, { body: '服务异常' });
  const more = () => page.getByText('点击加载更多').first().click();
  await more();
  await sees('网络开小差，请稍后重试');
  await sees('第5天');
  await failNext(path, { body: rows(6, 4) });
  await more();
  await sees('第9天');
  await sees('没有数据了');
  expect((await serverLog(path)).map(({ query }) => query.page1)).toEqual(['0', '1', '1']);
  for (const text of Object.values(punch)) await sees(text);

  const [month, before] = monthChoices();
  const [[{ query: ofDays }], [{ query: ofPunches }]] = [
    await serverLog(path),
    await serverLog('Sign/PunchList'),
  ];
  expect(ofDays).toEqual({ page1: '0', pagesize: '5', city: '', queryMonth: month });
  expect(ofPunches).toEqual({ page: '0', pagesize: '5', queryMonth: month });
  await page.getByRole('button', { name: '搜索' }).click();
  await press(month);
  await press(before);
  await press('查询');
  const monthOf = async (list: string) => (await serverLog(list)).at(-1)?.query.queryMonth;
  for (const list of [path, 'Sign/PunchList']) await expect.poll(() => monthOf(list)).toBe(before);
});
