import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { failNext, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { ruleSections } from './ruleTexts';
import { listsScenes } from './scenes';

test('the rules have their printed numbers', () => {
  expect(ruleSections.map(([, items]) => items.length)).toEqual([
    1, 6, 6, 15, 17, 5, 5, 2, 4, 2, 11, 3, 2, 5, 1, 2, 2,
  ]);
  for (const [at, [, items]] of ruleSections.entries())
    if (items.length > 1) expect(items.every((item) => item.startsWith(`${at + 1}.`))).toBe(true);
});

let form: Record<string, any> = {};

beforeEach(() =>
  showScenes([
    ...listsScenes,
    {
      key: 'applyForVacation',
      component: async () => (props: object) => {
        form = props;
        return <Text>休假表单</Text>;
      },
    },
  ]),
);

test('a draft is offered again, and gone after a look at the changes', async () => {
  await sees('国庆节');
  await sees(`${new Date().getFullYear()}年放假安排`);
  await globals.storageUtil.setPersonalValue('applyForVacationEditData', { remark: '探亲' });
  await page.getByRole('button', { name: '申请休假' }).dblClick();
  await sees('休假表单');
  expect(form.saveData).toEqual({ remark: '探亲' });
  globals.myActions.pop();
  expect(globals.myActions.currentScene).toBe('vacation');
  await page.getByRole('button', { name: '变更休假' }).click();
  await sees('取消休假');
  await expect(globals.storageUtil.getPersonalValue('applyForVacationEditData')).rejects.toBeDefined();
});

test('from far down in the rules a button leads back to their beginning', async () => {
  await press('请休假规范说明');
  await sees('1.适用范围');
  const up = page.getByRole('button', { name: '回到顶部' });
  expect(up.query()).toBeNull();
  page.getByText('17 休假的变更与取消').element().scrollIntoView();
  await up.click();
  await expect.element(page.getByText('1.适用范围')).toBeInViewport();
  await expect.element(up).not.toBeInTheDocument();
});

test('a leave is cancelled at once, or by an application when the server wants one', async () => {
  globals.myActions.jump('changeForVacation');
  await sees('取消休假');
  const cancelFirst = async () => {
    await page.getByRole('button', { name: '取消休假' }).nth(1).click();
    await sees(/^\S+ \d{4}-\d\d-\d\d \S+$/);
    await press('确定');
  };
  await failNext('Attendence/CommonInterface/CancelAttendenceLeaveDetail', {
    body: { state: false, data: [{ title: 'x', message: '考勤已封账' }] },
  });
  await cancelFirst();
  await sees('考勤已封账');
  await failNext('Attendence/CommonInterface/CancelAttendenceLeaveDetail', {
    body: { state: false, data: [{ title: 'x' }, { title: 'cancel_needRedirctCancelUrl' }] },
  });
  await cancelFirst();
  await sees('休假表单');
  const asked = await serverLog('Attendence/CommonInterface/CancelAttendenceLeaveDetail');
  const { leaveCode: vacationCode } = asked.at(-1)!.query;
  expect(form).toMatchObject({ taskType: 'cancel', title: '取消休假', vacationCode });
  globals.myActions.pop();
  await expect.element(page.getByText('休假表单')).not.toBeInTheDocument();

  // The server has done it, though its answer was lost.
  const left = page.getByRole('button', { name: '取消休假' });
  const { length } = left.elements();
  await failNext('Attendence/CommonInterface/CancelAttendenceLeaveDetail', { kind: 'lost' });
  await cancelFirst();
  await sees('取消休假成功');
  await expect.poll(() => left.elements().length).toBe(length - 1);

  const calendar = vi.fn();
  const { remove } = eventBus.addListener('_onFetchMySchedule', calendar);
  await failNext('Attendence/CommonInterface/CancelAttendenceLeaveDetail', { body: { state: true } });
  await cancelFirst();
  await expect.poll(() => calendar).toHaveBeenCalledOnce();
  remove();
});

test('only a refusal blames the user’s data for a list that does not come', async () => {
  const path = 'Attendence/CommonInterface/GetEmployeeChangeableRecords';
  await failNext(path, { status: 500 });
  globals.myActions.jump('changeForVacation');
  await sees('系统错误');
  await failNext(path, { body: { state: false, message: '' } });
  await press('刷新');
  await sees('获取不到当前信息，您的基础信息和在职状态可能有误');
});

test('a next page that did not come is asked for again by the same words', async () => {
  const path = 'Attendence/CommonInterface/GetEmployeeChangeableRecords';
  const leaves = (from: number, count: number) => ({
    state: true,
    data: { count: 12, list: Array.from({ length: count }, (_, at) => ({ code: `L${from + at}` })) },
  });
  await failNext(path, { body: leaves(0, 10) });
  globals.myActions.jump('changeForVacation');
  await sees('点击加载更多');
  await failNext(path, { status: 500 });
  await press('点击加载更多');
  const pages = async () => (await serverLog(path)).map(({ query }) => query.pageIndex);
  await expect.poll(async () => (await pages()).slice(-2)).toEqual(['1', '2']);
  await failNext(path, { body: leaves(10, 2) });
  await press('点击加载更多');
  await expect.element(page.getByText('点击加载更多')).not.toBeInTheDocument();
  expect((await pages()).at(-1)).toBe('2');
});

test('records are this year’s until the filter says otherwise', async () => {
  const path = 'Attendence/CommonInterface/GetEmployeeLeaveRecords';
  const detail = {
    attendenceItemName: '病假',
    daysCount: 1.5,
    startDate: '2024-03-04',
    startTypeName: '下午',
    endDate: '2024-03-05',
    endTypeName: '下午',
    summary: '发烧',
  };
  await failNext(path, {
    body: { state: true, data: { count: 1, list: [{ code: 'L1', details: [detail] }] } },
  });
  globals.vacationTypePickData = [{ label: '病假', value: '病假', code: 'QJ03' }];
  globals.myActions.jump('vacationRecord');
  await sees('发烧');
  expect(document.body.textContent).toContain(
    '1.5天病假开始时间：2024-03-04 下午结束时间：2024-03-05 下午发烧',
  );
  await press('筛选');
  await press('重置');
  await press('确定');
  await sees('请选择休假类型');
  const [{ query }] = await serverLog(path);
  const today = new Date().toLocaleDateString('sv');
  const all = { attendenceItemCode: '0', startDate: `${today.slice(0, 4)}-01-01`, endDate: today };
  expect(query).toMatchObject(all);
  for (const row of ['假期类型', '开始时间', '结束时间']) {
    await press(row);
    if (row === '假期类型') await page.getByRole('radio', { name: '病假' }).click();
    await page.getByRole('button', { name: '确定' }).last().click();
  }
  await press('确定');
  await expect
    .poll(async () => (await serverLog(path)).at(-1)?.query)
    .toMatchObject({ attendenceItemCode: 'QJ03', startDate: today, endDate: today });
});
