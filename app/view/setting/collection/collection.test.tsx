import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { sees } from '@tests/user';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { collectionScenes } from './scenes';

const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
const boxes = page.getByRole('checkbox');
const scene = () => globals.myActions.currentScene;
const listOf = (pageData: object[], dataCount = pageData.length) => ({
  body: { state: true, data: { pageData, dataCount } },
});

beforeEach(async () => {
  const blank = { component: async () => () => null };
  const others = ['start', 'newsDetail', 'importDispatchDetails', 'flowDetail'];
  await showScenes([...others.map((key) => ({ key, ...blank })), ...collectionScenes]);
  await clearServerLog();
});

test('all but one are taken out: a refusal keeps them, then one row stays to be chosen', async () => {
  globals.myActions.jump('eipCollection');
  await sees('物业服务月启动，二十个小区同步开放');
  await expect.poll(async () => (await serverLog('GetFavListOfInformation')).length).toBe(2);
  await press('编辑');
  await press('删除');
  await sees('请选择您要删除的内容');
  await page.getByRole('checkbox', { name: '全选' }).click();
  await page.getByRole('checkbox', { name: '岚峰物业关于季度设备保养计划的通知' }).click();
  await expect.element(page.getByRole('checkbox', { name: '全选' })).not.toBeChecked();
  await failNext('UserFav/InformationFavCancel', { body: { state: false, message: '' } });
  await press('删除');
  await sees('删除失败，请稍后重试');
  await failNext('UserFav/InformationFavCancel', { isHeld: true });
  await press('删除');
  // The user looks at the other list meanwhile.
  await page.getByRole('tab', { name: '流程' }).click();
  await letGo();
  await sees('删除成功');
  await page.getByRole('tab', { name: '资讯' }).click();
  await press('编辑');
  // The row, and the box that marks all.
  await expect.poll(() => boxes.elements().length).toBe(2);
  await sees('岚峰物业关于季度设备保养计划的通知');
  const { CodeList } = (await serverLog('InformationFavCancel')).at(-1)!.body;
  expect(new Set(CodeList).size).toBe(15);

  await page.getByRole('checkbox', { name: '全选' }).click();
  await press('删除');
  await sees('暂无内容');
  await expect.element(page.getByRole('button', { name: '编辑' })).toBeVisible();
});

test.each([
  ['New', 'newsDetail', { className: 'New', title: '新闻详情', newtitle: '标题', id: '7', listItemId: '7' }],
  ['PartyNew', 'newsDetail', { className: 'PartyNew', title: '党建新闻', data: { id: '7' } }],
  ['Meeting', 'importDispatchDetails', { title: '会议纪要', detailData: { type: 'Meeting', id: '7' } }],
  ['Other', 'eipCollection', {}],
])('a favourite of the kind %s opens %s', async (type, target, params) => {
  const favourite = { code: 'a', webId: 'w', listId: 'l', listItemId: '7', title: '标题', type };
  await failNext('UserFav/GetFavListOfInformation', listOf([favourite]));
  globals.myActions.jump('eipCollection');
  await page.getByText('标题', { exact: true }).click();
  await expect.poll(scene).toBe(target);
  expect(globals.myActions.currentParams).toMatchObject(params);
});

test('flows are opened with their list, and the end of it is told to the page above', async () => {
  const flow = (at: number, more = {}) => ({
    ...{ taskID: `t${at}`, taskTitle: `流程${at}`, collection: 1, type: '1', url: 'about:blank' },
    ...more,
  });
  const flows = [flow(1), flow(2, { IsDeploy: true, DeloyTips: '' }), flow(3, { type: '3' })];
  await failNext('UserTask/GetUserTask', listOf(flows));
  globals.myActions.jump('collection');
  await page.getByText('流程2').click();
  await sees('正在部署...');
  await page.getByText('流程3').click();
  await expect.poll(scene).toBe('flowDetail');
  expect(globals.myActions.currentParams).toMatchObject({ index: 2, flowType: 3, collectData: flows });
  const told = vi.fn();
  const hearing = eventBus.addListener('isFollowLast', told);
  eventBus.emit('getMoreData');
  hearing.remove();
  expect(told).toHaveBeenCalledWith(true);
  globals.myActions.pop();

  await press('编辑');
  await page.getByRole('checkbox', { name: '流程1' }).click();
  await failNext('UserTask/CollectionNew', { body: { state: false, message: '流程已归档' } });
  await press('删除');
  await sees('流程已归档');
  await expect.element(page.getByRole('checkbox', { name: '流程1' })).toBeChecked();
  expect((await serverLog('CollectionNew'))[0].body).toEqual([{ TaskCode: 't1', Status: 1 }]);
});

test('flows that are still in sight on another day have waited longer', async () => {
  const waited = (totalTime: string) =>
    listOf([
      {
        taskID: 't1',
        taskTitle: '流程1',
        type: '1',
        deliverTime: '2024-03-04 09:00',
        totalTime,
        collection: 1,
      },
    ]);
  await failNext('UserTask/GetUserTask', waited('1天'));
  globals.myActions.jump('collection');
  await sees('1天');
  await failNext('UserTask/GetUserTask', waited('2天'));
  vi.useFakeTimers({ now: Date.now() + 86_400_000, toFake: ['Date'] });
  phoneControls.setAppState('background');
  phoneControls.setAppState('active');
  await sees('2天');
  vi.useRealTimers();
});

test('an answer without a list is a failure, and the news page asks for news alone', async () => {
  await failNext('UserTask/GetUserTask', { body: { state: true, data: null } });
  globals.myActions.jump('collection');
  await sees('数据错误，请稍后重试');
  await press('刷新');
  await expect.element(page.getByText('已停留').first()).toBeVisible();
  globals.myActions.jump('myCollection');
  await expect
    .poll(async () => (await serverLog('GetFavListOfInformation'))[0]?.query)
    .toEqual({ pageIndex: '1', pageSize: '10', type: 'New' });
});
