import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { ask } from '@app/services/request/ask';
import { messageScenes } from '@app/view/message/scenes';
import { colleague } from '@tests/colleague';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import type { CircleInfo } from '../records';
import { enterpriseCircleScenes } from '../scenes';

const text = (words: string | RegExp) => page.getByText(words, { exact: true });
const sees = (words: string | RegExp) => expect.element(text(words).last()).toBeVisible();
const press = (words: string) => text(words).last().click();
const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
const scene = () => globals.myActions.currentScene;

beforeEach(async () => {
  await showScenes([
    { key: 'start', component: async () => () => null },
    ...enterpriseCircleScenes,
    ...messageScenes,
  ]);
  await clearServerLog();
});

test('a circle is created, a colleague applies, its creator agrees, and the member leaves', async () => {
  vi.spyOn(services.utils, 'selectUsers').mockImplementation((_, callback) =>
    callback([{ id: '10017', displayName: '贺兰', objectType: 'Person' } as any]),
  );
  globals.myActions.jump('mineCircle');
  await button('创建圈子').click();
  await press('立即创建');
  await sees('请输入圈子名称');
  await page.getByPlaceholder('请输入圈子名称').fill('午休观影');
  await page.getByPlaceholder('请输入圈子描述').fill('每周一部');
  await press('立即创建');
  await expect.element(text('请选择圈子成员').last()).toBeVisible();
  await press('圈子成员');
  await press('贺兰');
  await expect.element(text('贺兰')).not.toBeInTheDocument();
  await press('圈子成员');
  await page.getByRole('switch', { name: '是否允许被发现' }).click();
  await page.getByRole('switch', { name: '同事申请加入时是否需要您的同意' }).click();
  await press('立即创建');
  await expect.poll(scene).toBe('mineCircle');
  await press('午休观影');
  await sees('周宇, 贺兰');
  const [{ body }] = await serverLog('Circle/SaveCircle');
  expect(body).toEqual({
    ID: '',
    Title: '午休观影',
    Describe: '每周一部',
    Img: '',
    Find: true,
    AgreeJoin: true,
    Members: [{ ID: '10017', DisplayName: '贺兰', ObjectType: 'Person' }],
  });

  const lin = await colleague('linshuyao', 'lanfeng456');
  const [{ id }] = await lin(`Circle/FindCircles?index=0&size=10&key=${encodeURIComponent('观影')}`);
  expect(await lin(`Circle/JoinCircle?CircleID=${id}`)).not.toBe(0);
  globals.myActions.jump('classificationMessage', { mt: 'DelvarineCircle', title: '岚峰圈' });
  await sees('林书瑶申请加入您的圈子“午休观影”。');
  await page.getByRole('button', { name: '同意' }).first().click();
  await expect
    .poll(async () => (await serverLog('MsgJoinCircle'))[0]?.body)
    .toMatchObject({ ID: id, Agree: true });

  await signIn('linshuyao', 'lanfeng456');
  globals.myActions.pop({ popNum: 3 });
  globals.myActions.jump('mineCircle');
  await press('午休观影');
  await sees('周宇, 贺兰, 林书瑶');
  await button('更多').click();
  await failNext('Circle/WithdrawCircle', { body: { state: false, message: '系统繁忙' } });
  await press('退出圈子');
  await sees('系统繁忙');
  await button('更多').click();
  await press('退出圈子');
  await expect.poll(scene).toBe('mineCircle');
  await expect.element(text('午休观影')).not.toBeInTheDocument();
});

test('circles are found while one types, and joined at once or after a while', async () => {
  globals.myActions.jump('findCircle');
  await sees('下班回家做什么菜');
  await page.getByPlaceholder('搜索圈子名称').fill('A&B');
  await sees('暂无圈子');
  await page.getByPlaceholder('搜索圈子名称').fill('围棋');
  await expect.element(text('下班回家做什么菜')).not.toBeInTheDocument();
  const keys = (await serverLog('Circle/FindCircles')).map(({ query }) => query.key);
  expect(keys).toEqual([undefined, 'A&B', '围棋']);
  await failNext('Circle/JoinCircle', { status: 500 });
  await press('加入');
  await sees('请求失败，请重试');
  await press('加入');
  await sees('已加入');
  await page.getByPlaceholder('搜索圈子名称').fill('宝爸');
  await press('岚峰宝爸宝妈互助交流小组');
  await expect.poll(scene).toBe('circleDetails');
  await press('加入');
  await sees('已提交申请');
  await expect.element(button('更多')).not.toBeInTheDocument();
});

test('a circle that is saved untouched stays as it was', async () => {
  const stored = async () => {
    const body = { id: 'badminton', index: 0, size: 10 };
    return (await ask<{ viewmode: CircleInfo }>({ url: EnterpriseCircleApi.circlesDetail, body }))!.viewmode;
  };
  const before = await stored();
  globals.myActions.jump('circleDetails', { circle_id: 'badminton' });
  await button('更多').click();
  await press('编辑圈子');
  await expect.element(page.getByPlaceholder('请输入圈子描述')).toHaveValue(before.describe);
  await press('确认修改');
  await expect.poll(scene).toBe('circleDetails');
  expect(await stored()).toEqual(before);
});

test.each([
  ['zhouyu', 'badminton', ['编辑圈子', '解散圈子', '取消']],
  ['zhouyu', 'photo', ['退出圈子', '取消']],
  ['guchengyuan', 'photo', ['编辑圈子', '解散圈子', '取消']],
])('%s may do with the circle %s: %j', async (name, circle_id, deeds) => {
  await signIn(name, name === 'zhouyu' ? undefined : 'lanfeng-ceo');
  globals.myActions.jump('circleDetails', { circle_id });
  await button('更多').click();
  await sees('取消');
  const shown = ['退出圈子', '编辑圈子', '解散圈子', '取消'].filter((deed) => text(deed).elements().length);
  expect(shown).toEqual(deeds);
});
