import { services } from '@app/services/registry';
import { showScenes } from '@tests/scenes';
import { failNext, serverLog } from '@tests/server';
import dayjs from 'dayjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { taskManageScenes } from './scenes';

const text = (words: string) => page.getByText(words, { exact: true }).last();
const sees = (words: string) => expect.element(text(words)).toBeVisible();
const write = (words: string) => page.getByPlaceholder('标题/内容').last().fill(words);

/** The picker offers the next half hour, which late in the evening is tomorrow's. */
const thisYear = dayjs().add(30, 'minute');
const nextYear = thisYear.add(1, 'year');

async function chooseYear(field: string, year: dayjs.Dayjs) {
  await text(field).click();
  // The former one may still be on its way out.
  const picker = page.getByRole('dialog', { name: field });
  await picker.getByRole('radio', { name: year.format('YYYY年') }).click();
  await picker.getByRole('button', { name: '确定' }).click();
  await sees(year.format('YYYY年MM月DD日'));
}

const first = taskManageScenes.find(({ key }) => key === 'taskManage')!;
beforeEach(() => showScenes([first, ...taskManageScenes.filter((scene) => scene !== first)]));

test('a task is made for a colleague; what the server refuses stays in the form', async () => {
  await text('新建').click();
  await write('准备开放日');
  vi.spyOn(services.utils, 'selectUsers').mockImplementation((_, callback) =>
    callback([{ id: '10017', displayName: '林书瑶', objectType: 'Convert' }]),
  );
  await text('选择执行人员').click();
  await text('选择抄送人员').click();
  await chooseYear('截止', nextYear);
  await text('完成').click();
  await sees('请选择起始时间');
  await chooseYear('起始', thisYear);
  await page.getByRole('radio', { name: '中' }).click();
  // What was chosen is where the picker opens again.
  await text('截止').click();
  const picker = page.getByRole('dialog', { name: '截止' });
  await expect.element(picker.getByRole('radio', { name: nextYear.format('YYYY年') })).toBeChecked();
  await picker.getByRole('button', { name: '取消' }).click();
  await failNext('TaskManage/Save', { body: { state: false, message: '任务服务维护中' } });
  await text('完成').click();
  await sees('任务服务维护中');
  await text('完成').click();
  await sees('准备开放日');
  expect((await serverLog('TaskManage/Save')).at(-1)?.body).toEqual({
    code: '',
    TitleContent: '准备开放日',
    startTime: expect.stringContaining(thisYear.format('YYYY-MM-DD')),
    Deadline: expect.stringContaining(nextYear.format('YYYY-MM-DD')),
    Priority: 2,
    Executor: '10017',
    ExecutorName: '林书瑶',
    copyPersons: [],
  });
});

test('a task is split, discussed, changed and closed, and the lists follow', async () => {
  await text('提供商场活动页的素材').click();
  await text('添加子任务').click();
  await write('联系摄影师');
  await text('完成').click();
  await sees('1个子任务');
  expect((await serverLog('TaskManage/Save')).at(-1)?.body).toMatchObject({
    parentcode: 'T-1007',
    copyPersons: [{ name: '林书瑶' }, { name: '艾米娜·阿布都热合曼' }],
    Deadline: '0001/1/1 0:00:00',
  });
  await page.getByPlaceholder('你准备说点什么......').fill(' 场地已经订好 ');
  await text('发表').click();
  await sees('场地已经订好');
  await page.getByRole('button', { name: '更多' }).last().click();
  await text('修改任务').click();
  await write('提供活动页的图片');
  await page.getByRole('radio', { name: '高' }).click();
  await text('完成').click();
  await sees('提供活动页的图片（0/1）');
  expect((await serverLog('TaskManage/Save')).at(-1)?.body).toEqual({
    code: 'T-1007',
    TitleContent: '提供活动页的图片',
    startTime: '0001/1/1 0:00:00',
    Deadline: '0001/1/1 0:00:00',
    Priority: 3,
    Executor: '10062',
    ExecutorName: '艾米娜·阿布都热合曼',
    copyPersons: [expect.objectContaining({ userCode: '10015', name: '林书瑶' })],
  });
  await page.getByRole('button', { name: '返回' }).last().click();

  await sees('0/1');
  const mark = (checked: boolean) =>
    page.getByRole('checkbox', { name: '提供活动页的图片', checked }).first();
  await mark(false).click();
  await text('完成并关闭').click();
  await expect.element(mark(false)).not.toBeInTheDocument();
  await text('已完成的').click();
  await expect.element(mark(true)).toBeVisible();
});
