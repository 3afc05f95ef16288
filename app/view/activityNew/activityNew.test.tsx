import { ActivityNewApi } from '@app/services/api/ActivityNewApi';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { tidyName } from '@app/services/tools/plainName';
import { phoneControls } from '@phone/controls';
import { colleague } from '@tests/colleague';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { failNext, letGo, serverLog, setServer, signIn } from '@tests/server';
import { press, sees } from '@tests/user';
import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { type ActivitySummary, noDescription } from './activities';
import { ageOf } from './browse/age';
import { isName, newEnrolee, problemWith } from './browse/enrolees';
import { isMadeOf, newActivity, problemIn, sentOf } from './publish/activityForm';
import { activityNewScenes } from './scenes';

const pressButton = (name: string) => page.getByRole('button', { name, exact: true }).last().click();

const MINUTE = 1 / 60;
const DAY = 24;

test.each([
  [-1, ''],
  [MINUTE / 2, '刚刚'],
  [MINUTE, ' 1分钟前'],
  [1.5, ' 1小时前'],
  [23.5, '2025-05-09'],
  [DAY, ' 1天前'],
  [21 * DAY, ' 3周前'],
  [28 * DAY, '2025-04-12'],
  [35 * DAY, ' 1月前'],
  [100 * DAY, '2025-01-30'],
])('published %d hours ago: "%s"', (hours, age) => {
  const now = dayjs('2025-05-10T12:00');
  const created = now.subtract(hours * 3600, 'second');
  // The server tells minutes.
  const late = created.second() * 1000;
  expect(ageOf(created.format('YYYY-MM-DD HH:mm'), now.valueOf() - late)).toBe(age);
});

test('names as they are typed, and which of them will do', () => {
  expect(['李🎉明 ', '3️⃣班', '❤️王芳™'].map(tidyName)).toEqual(['李明', '班', '王芳']);
  const names = ['李明', '李', 'John', 'John Smith', 'John  Smith', '李明-明', '李·明', 'a1', ''];
  expect(names.filter(isName)).toEqual(['李明', 'John', 'John Smith', '李明-明']);

  const companion = (UserName: string, PhoneNumber: string) => ({ ...newEnrolee, UserName, PhoneNumber });
  const good = companion('李明', '13800138000');
  expect(problemWith([newEnrolee, good])).toBeUndefined();
  expect(problemWith([newEnrolee, companion('李明', '12800138000'), newEnrolee])).toEqual({
    text: '请输入姓名并检查是否正确',
    place: 2,
  });
  expect(problemWith([newEnrolee, good, companion('李明', '1380013800')])?.text).toBe(
    '请输入电话并检查是否正确',
  );
});

const incomplete = '活动信息不完整，请完善必填信息后发布';
const now = new Date(2025, 4, 10, 12);
const complete = {
  ...newActivity,
  title: ' 灯光秀 ',
  picture: '/new.jpg',
  startTime: '2025-05-10 12:30',
  endTime: '2025-05-10 13:00',
};

test.each([
  [{}, undefined],
  [{ picture: '' }, incomplete],
  [{ title: ' ' }, incomplete],
  [{ startTime: '' }, '活动开始时间必须大于当前时间'],
  [{ startTime: '2025-05-10 11:30' }, '活动开始时间必须大于当前时间'],
  [{ endTime: '2025-05-10 12:30' }, '结束时间必须大于开始时间'],
  [{ endTime: '' }, '结束时间必须大于开始时间'],
  [{ isOffline: true, place: '  ' }, incomplete],
  [{ isApplyAll: false }, incomplete],
  [{ hasEndTime: false }, '活动截止时间未设置'],
])('an activity with %o: %s', (changed, text) => {
  expect(problemIn({ ...complete, ...changed }, now)?.text).toBe(text);
});

test('what is sent of an activity with nothing but the necessary, and of a changed one', () => {
  expect(sentOf(complete, 'a.jpg')).toEqual({
    Code: '',
    Title: ' 灯光秀 ',
    Cover: 'a.jpg',
    StartTime: '2025-05-10 12:30',
    EndTime: '2025-05-10 13:00',
    IsOffline: false,
    OfflineAddress: '活动地点',
    Description: noDescription,
    Contact: '',
    ApplyEndTime: '2025-05-10 13:00',
    CategoryCodeList: [],
    IsApplyAll: true,
    ApplySetList: [],
  });
  const offline = { ...complete, picture: '', isOffline: true, place: '江边', hasEndTime: false };
  expect(sentOf({ ...offline, applyEndTime: '2025-05-10 12:00' }, 'a.jpg', 'k1')).toMatchObject({
    Code: 'k1',
    OfflineAddress: '江边',
    ApplyEndTime: '2025-05-10 12:00',
  });

  // The next one has the same title.
  const { title, startTime: startTimeSort, endTime: endTimeSort } = complete;
  const listed = { code: 'k1', title, cover: 'a.jpg', startTimeSort, endTimeSort };
  const others = [{ cover: 'b.jpg' }, { isOffline: true, offlineAddress: '江边' }];
  expect(
    [{}, ...others].map((other) => isMadeOf(sentOf(complete, 'a.jpg'), { ...listed, ...other })),
  ).toEqual([true, false, false]);
});

/** A time in the next year, so that it lies ahead whenever this runs. */
async function pickTime(row: string, minute: string) {
  await press(row);
  await press(`${dayjs().year() + 1}年`);
  await press(minute);
  await press('确定');
}

test('an activity is published, found, joined and looked after by four people who see the same numbers', async () => {
  await showScenes(activityNewScenes);
  await sees('午间读书会：《城市的胜利》');
  page.getByText('午间读书会：《城市的胜利》').element().scrollIntoView();
  await pressButton('发布活动');
  await pressButton('选择封面');
  await page.getByRole('button', { name: 'IMG_20190711_085201.jpg' }).click();
  await page.getByRole('textbox', { name: '活动主题' }).fill('江边看灯光秀');
  await pickTime('请选择活动开始时间', '00分');
  await pickTime('请选择活动结束时间', '30分');
  await press('请输入活动地点');
  await press('线下活动');
  await page.getByRole('textbox', { name: '活动地点' }).fill('城市阳台');
  await press('活动类型');
  for (const kind of ['文化艺术', '户外出行', '学习分享', '学习分享']) await press(kind);
  await press('完成');
  await sees('户外出行、文化艺术');
  await press('报名设置');
  await press('请选择');
  await press('我的部门');
  await press('林书瑶');
  await press('唐子昂');
  await press('确定 (2)');
  await press('完成');
  await sees('已设置');
  await failNext('ActivityInfo/Save', { body: { state: false, message: '活动主题含有敏感词' } });
  await press('发布');
  await sees('活动主题含有敏感词');
  // The server has it, but its answer is lost: one activity is published all the same.
  await failNext('ActivityInfo/Save', { kind: 'lost' });
  await press('发布');
  await sees('请求失败');
  await press('发布');
  const first = page.getByText(/人已报名$/).first();
  await expect.element(page.getByText('江边看灯光秀')).toBeInViewport();
  await expect.element(first).toHaveTextContent('0人已报名');
  const [, saved] = await serverLog('ActivityInfo/Save');
  const { StartTime, EndTime } = saved.body;
  expect(saved.body).toEqual({
    Code: '',
    Title: '江边看灯光秀',
    Cover: expect.any(String),
    StartTime: expect.stringMatching(`^${dayjs().year() + 1}-.*:00$`),
    EndTime: expect.stringMatching(`^${dayjs().year() + 1}-.*:30$`),
    IsOffline: true,
    OfflineAddress: '城市阳台',
    Description: noDescription,
    Contact: '19900001014',
    ApplyEndTime: EndTime,
    CategoryCodeList: ['outdoor', 'art'],
    IsApplyAll: false,
    ApplySetList: [
      { Code: '10015', Type: 'Users' },
      { Code: '10016', Type: 'Users' },
    ],
  });

  // Who takes part.
  await signIn('linshuyao', 'lanfeng456');
  await press('江边看灯光秀');
  await sees('还没有人报名快来成为活动第一人吧');
  const facts = [`${StartTime.slice(5)} 至 ${EndTime.slice(5)}`, '城市阳台', '户外出行、文化艺术', '周宇'];
  for (const fact of facts) await sees(fact);
  await press('我要报名');
  await pressButton('增加一人');
  await press('完成');
  await sees('请输入姓名并检查是否正确');
  await page.getByRole('textbox', { name: '姓名2' }).fill('唐子昂');
  await page.getByRole('textbox', { name: '电话2' }).fill('13800138000');
  await failNext('ActivityApplyInfo/Apply', { kind: 'lost' });
  await press('完成');
  await sees('请求失败');
  await page.getByRole('textbox', { name: '姓名2' }).fill('唐子明');
  // Some servers name nobody there.
  const data = { isApply: true, applyUserList: [{ userCode: '10016' }, {}] };
  await failNext('ActivityInfo/GetDetail', { body: { state: true, data } });
  await press('完成');
  await sees(/^唐子昂已报名成功/);
  await press('取消');
  // Another one does not arrive, and is not said to take part.
  await press('完成');
  await failNext('ActivityApplyInfo/Apply', { kind: 'cut' });
  await press('确定');
  await sees('请求失败');
  await page.getByRole('textbox', { name: '姓名2' }).fill('唐子昂');
  await press('完成');
  await press('查看详情');
  await sees('已报名2人 / 不限名额');
  await sees('已报名');
  const [{ body: sent }] = await serverLog('ActivityApplyInfo/Apply');
  expect(sent.UserList).toEqual([
    { UserCode: '', UserName: '林书瑶', PhoneNumber: globals.userInfo?.mp },
    { UserCode: '', UserName: '唐子昂', PhoneNumber: '13800138000' },
  ]);
  await pressButton('返回');
  await expect.element(first).toHaveTextContent('2人已报名');

  // Who may only look on.
  await signIn('bailu', 'lanfeng000');
  await press('江边看灯光秀');
  await sees('已报名2人 / 不限名额');
  await failNext('ActivityRecord/Follow', { kind: 'lost' });
  await press('关注');
  await press('我要报名');
  await press('完成');
  await sees('您不在本次活动的报名范围内');
  await pressButton('返回');
  await pressButton('返回');
  await sees('已关注');

  // Who published it.
  await signIn();
  await press('我的活动');
  await press('江边看灯光秀');
  await expect.element(page.getByLabelText('报名', { exact: true }).last()).toHaveTextContent('2');
  // After the lost answer the app has looked at it, too.
  await expect.element(page.getByLabelText('浏览')).toHaveTextContent('3');
  await expect.element(page.getByLabelText('关注', { exact: true }).last()).toHaveTextContent('1');
  await press('报名管理');
  await page.getByPlaceholder('请输入关键字').fill('子');
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByText('林书瑶')).not.toBeInTheDocument();
  await finger.drag(page.getByText('唐子昂').element(), { dx: -90, rest: 100 });
  await press('删除');
  await press('确定');
  await sees('没有相关人员');
  await pressButton('返回');
  await expect.element(page.getByLabelText('报名', { exact: true }).last()).toHaveTextContent('1');

  // And who hears of it later.
  const president = await colleague('guchengyuan', 'lanfeng-ceo');
  const { pageData } = await president('ActivityInfo/GetListForAll?pageSize=1&pageIndex=1');
  expect(pageData).toMatchObject([{ title: '江边看灯光秀', applyCount: 1 }]);
}, 90_000);

test('lists empty when a page fails, and follow what the user does elsewhere', async () => {
  await showScenes(activityNewScenes);
  await sees('岚峰跑团夜跑，配速自由');
  await failNext('ActivityInfo/GetListForAll', { status: 500 });
  const list = page
    .getByText('岚峰跑团夜跑，配速自由')
    .element()
    .closest('[data-scroller], [class*="r-overflowY"]');
  list!.scrollTop = 10_000;
  await sees('请求失败');
  await expect.element(page.getByText('岚峰跑团夜跑，配速自由')).not.toBeInTheDocument();
  await press('刷新');

  // The second tab was never open: it must not take the one row for all of them.
  await press('岚峰跑团夜跑，配速自由');
  await press('我要报名');
  await press('完成');
  await pressButton('返回');
  await pressButton('返回');
  await sees('15人已报名');
  await press('参与活动');
  await sees('午间读书会：《城市的胜利》');

  await press('岚峰跑团夜跑，配速自由');
  await press('取消报名');
  await failNext('ActivityApplyInfo/CancelByUser', { body: { state: false } });
  await press('确定');
  await sees('取消失败');
  await press('取消报名');
  await failNext('ActivityApplyInfo/CancelByUser', { kind: 'lost' });
  await press('确定');
  await sees('未报名');
  await expect.element(page.getByText('取消报名')).not.toBeInTheDocument();
  await pressButton('返回');
  await expect.element(page.getByText('岚峰跑团夜跑，配速自由').nth(1)).not.toBeInTheDocument();

  // Nor after a pull-down that failed.
  await failNext('ActivityInfo/GetListForApply', { status: 500 });
  await finger.drag(page.getByText('午间读书会：《城市的胜利》').last().element(), { dy: 300 });
  await sees('请求失败');
  await press('全部活动');
  await sees('14人已报名');
  await press('岚峰跑团夜跑，配速自由');
  await press('我要报名');
  await press('完成');
  await pressButton('返回');
  await pressButton('返回');
  await press('参与活动');
  await sees('午间读书会：《城市的胜利》');
});

test('a changed activity keeps its own scope, and runs nothing on the phones of its readers', async () => {
  await showScenes(activityNewScenes);
  await signIn('fangweimin', 'lanfeng789');
  await press('我的活动');
  await press('走进工地：看一栋楼怎样长高');
  await press('编辑活动');
  await page.getByRole('textbox', { name: '活动主题' }).fill('走进工地');
  await press('已设置');
  await page.getByRole('textbox', { name: '咨询电话' }).fill('1380013800');
  await press('完成');
  await sees('电话号码格式不正确');
  await page.getByRole('textbox', { name: '咨询电话' }).fill('13800138000');
  await press('完成');
  await press('修改活动详情描述');
  await page.getByRole('textbox', { name: '请输入内容' }).fill('请穿平底鞋，带好安全帽');
  phoneControls.album.answer(['IMG_20240516_092841.jpg']);
  await failNext('FileUploadService/api/upload', { isHeld: true });
  await pressButton('插入图片');
  await sees('加载中...');
  await press('确定');
  await sees('图片正在上传，请稍候');
  await letGo();
  await expect.element(page.getByText('加载中...')).not.toBeInTheDocument();
  await press('确定');
  await press('发布');
  await expect.element(page.getByText('编辑活动').last()).toBeVisible();
  const [{ body }] = (await serverLog('ActivityInfo/Save')).slice(-1);
  expect(body).toMatchObject({
    Title: '走进工地',
    Contact: '13800138000',
    IsApplyAll: false,
    ApplySetList: [{ code: '20' }, { code: '105' }, { code: '106' }],
  });
  expect(body.Description).toMatch(/带好安全帽.*<img/);

  const fang = await colleague('fangweimin', 'lanfeng789');
  await fang('ActivityInfo/Save', { ...body, Description: '<p>集合</p><img src="x" onerror="steal()">' });
  await failNext('ActivityInfo/GetDetail', { body: { state: true, data: null } });
  await press('活动详情');
  await sees('获取详情信息失败');
  await press('关注');
  expect(await serverLog('ActivityRecord/Follow')).toEqual([]);
  await pressButton('返回');
  await press('活动详情');
  const frame = page.getByTitle('网页');
  await expect.element(frame).toHaveAttribute('srcdoc', expect.stringContaining('集合'));
  await expect.element(frame).not.toHaveAttribute('srcdoc', expect.stringContaining('steal'));
});

test('what was written of an activity is there again after the app was closed', async () => {
  const open = () => globals.myActions.jump('richTextDemo', { description: noDescription });
  const { storageUtil } = globals;
  const draft = () => storageUtil.getPersonalValue('activityDescription').catch(() => undefined);
  await showScenes(activityNewScenes);
  open();
  await page.getByRole('textbox', { name: '请输入内容' }).fill('七点集合');
  await expect.poll(draft).toBeTruthy();
  const written = await draft();
  await pressButton('返回');
  await press('确定');
  await expect.poll(draft).toBeUndefined();

  await storageUtil.setPersonalValue('activityDescription', written);
  open();
  await sees('七点集合');
});

test('an activity that never arrived is published beside an older one like it, and changed by what is corrected', async () => {
  await showScenes([{ key: 'start', component: async () => () => null }, ...activityNewScenes]);
  const tomorrow = dayjs().add(1, 'day').format('YYYY-MM-DD');
  const run = {
    ...newActivity,
    title: '晨跑',
    cover: 'a.jpg',
    startTime: `${tomorrow} 07:00`,
    endTime: `${tomorrow} 08:00`,
  };
  const url = ActivityNewApi.urlForReleaseActivity;
  await setServer({ clockOffset: -3_600_000 });
  await ask({ url, by: 'post', body: { ...sentOf(run, run.cover), Contact: '1024' } });
  await setServer({ clockOffset: 0 });
  const all = () => ask({ url: ActivityNewApi.urlForActivityAllList, body: { pageSize: 10, pageIndex: 1 } });
  // Each answer tells the app what time it is on the server.
  await all();
  await globals.storageUtil.setPersonalValue('activityForm', { of: '', entries: run });
  globals.myActions.jump('releaseActivities');
  const title = page.getByRole('textbox', { name: '活动主题' });
  await expect.element(title).toHaveValue('晨跑');
  for (const kind of ['cut', 'lost'] as const) {
    await failNext('ActivityInfo/Save', { kind });
    await press('发布');
    await sees('请求失败');
    await expect.element(page.getByText('请求失败')).not.toBeInTheDocument();
  }
  await title.fill('江边晨跑');
  await press('发布');
  await expect.poll(() => globals.myActions.currentScene).toBe('start');
  const found = (await all()).pageData.map(({ title, contact }: ActivitySummary) => `${title} ${contact}`);
  expect(found.slice(0, 2)).toEqual([expect.stringMatching(/^江边晨跑 (?!1024)/), '晨跑 1024']);
});
