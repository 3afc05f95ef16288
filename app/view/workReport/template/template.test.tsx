import { globals } from '@app/services/globals';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import dayjs from 'dayjs';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { homeScenes } from '../home/scenes';
import { figures } from './figures';
import { carriedOver, entriesFor, isBegun, problemOfReport } from './reportForm';
import { templateScenes } from './scenes';
import { problemOfTemplate, shownTemplates } from './templates';

const titlesOf = (templates: readonly { title: string }[] | null = []) =>
  templates?.map(({ title }) => title);

test('the group’s templates get their usual items, and the app’s own follow the first three', () => {
  const items = [{ title: '事项' }];
  const loaded = [
    { title: '日报', childList: [] },
    { title: '周报', childList: items },
    { title: '出差小结', childList: null },
    { title: '日报', childList: [] },
  ];
  const shown = shownTemplates(loaded, true);
  expect(titlesOf(shown)).toEqual(['日报', '周报', '出差小结', '开盘播报', '投资进度跟进填报', '日报']);
  expect(titlesOf(shown[0].childList)).toEqual(['今日工作总结', '明日工作计划']);
  expect(shown[1].childList).toBe(items);
  expect(shown[5].childList).toEqual([]);
  expect(titlesOf(shownTemplates(loaded.slice(0, 1)))).toEqual(['日报', '开盘播报']);
});

test.each([
  ['', ['A'], '请填写模板名称'],
  ['开盘播报', ['A'], '模板名称不能重复'],
  ['新', [], ''],
  ['新', ['A', 'A '], ''],
  ['新', ['A', '', 'B'], '请填写内容标题'],
  ['新', ['', ''], '请填写内容标题'],
  ['新', ['B', 'A', '', 'A'], '请填写内容标题\n字段A重复'],
])('a template "%s" with %o: "%s"', (title, items, problem) => {
  const taken = [{ title: '开盘播报' }];
  expect(
    problemOfTemplate(
      title,
      items.map((item) => ({ title: item })),
      taken,
    ),
  ).toBe(problem);
});

test('the report on a sale begins with its date, which alone is nothing to keep', () => {
  const template = { title: '开盘播报', code: '12312' };
  const entries = entriesFor(template);
  const [name, date, ...rest] = entries.childList;
  expect(rest).toHaveLength(11);
  expect(date.content).toBe(dayjs().format('YYYY-M-D'));
  expect(isBegun(template, entries)).toBe(false);
  const begun = {
    ...entries,
    childList: [{ ...name, content: '云麓' }, { ...date, content: '2026-3-1' }, ...rest],
  };
  expect(isBegun(template, begun)).toBe(true);
  expect(entriesFor(template, begun).childList[1].content).toBe('2026-3-1');
  const recipient = {
    objectType: 'Users',
    userCode: '1',
    userName: '周宇',
    departmentName: '',
    displayName: '',
  };
  expect(problemOfReport({ ...begun, recipientList: [recipient] })).toBe('请填写推盘批次内容');
});

test('what was written follows its item through a change of the template', () => {
  const written = [
    { title: '总结', content: '一' },
    { title: '计划', code: 'b', content: '二' },
    { title: '风险', code: 'c', content: '三' },
  ];
  const changed = carriedOver(written, [
    { item: { title: '下周', code: 'b' }, before: written[1] },
    { item: { title: '新' } },
    { item: { title: '本周' }, before: written[0] },
  ]);
  const draft = { ...entriesFor({ title: '周报' }), childList: changed };
  // The server gives every saved item a code.
  const childList = ['下周', '新', '本周'].map((title, at) => ({ title, code: at ? `new${at}` : 'b' }));
  expect(entriesFor({ title: '周报', childList }, draft).childList.map(({ content }) => content)).toEqual([
    '二',
    '',
    '一',
  ]);
});

const text = (words: string | RegExp) => page.getByText(words, { exact: true }).last();
const sees = (words: string | RegExp) => expect.element(text(words)).toBeVisible();
const press = (words: string | RegExp) => text(words).click();
const field = (name: string) => page.getByRole('textbox', { name, exact: true }).last();
const goBack = () => page.getByRole('button', { name: '返回' }).last().click();
const scene = () => globals.myActions.currentScene;
const sent = async (path: string) => (await serverLog(path)).map(({ body }) => body);
const projectPath =
  'LandObtainedV2/V3/DomainExclusiveJoint/InvestmentFollowForPelvaro/GetInvestmentProjectInfoByUserCode';

beforeEach(async () => {
  await clearFaults();
  await failNext(projectPath, { times: 99, body: { isSucceed: false } });
  await clearServerLog();
  const picture = new OffscreenCanvas(30, 30);
  picture.getContext('2d')!.fillRect(0, 0, 30, 30);
  phoneControls.album.answer([await picture.convertToBlob()]);
  businessControls.persons.answer([{ id: '10014', displayName: '周宇', objectType: 'Users' }]);
});
afterEach(() => {
  phoneControls.reset();
  businessControls.persons.reset();
});

test('a weekly report goes from its template to its reader', async () => {
  await showScenes([...homeScenes, ...templateScenes]);
  await page.getByRole('button', { name: '写汇报' }).click();
  await press('周报');
  await press('选择接收人员');
  await sees('周宇');
  await field('本周工作总结').fill('  完成工作台改版');
  await press('发送');
  await sees('请填写下周工作计划内容');
  await field('下周工作计划').fill('离线打开');
  await field('备注').fill('周五休假');
  await page.getByRole('button', { name: '添加图片' }).click();
  await expect.element(page.getByRole('button', { name: '删除图片' })).toBeVisible();
  await clearServerLog();
  // It arrives, and the phone does not hear so.
  await failNext('WorkReport/WorkReportAdd', { kind: 'lost' });
  await press('发送');
  await sees('保存失败');
  await press('发送');
  await sees('发送成功');
  expect(await sent('WorkReportAdd')).toEqual([
    {
      title: '周报',
      Receiver: ['10014'],
      CopyPerSon: [],
      childList: [
        { title: '本周工作总结', sort: 1, content: '完成工作台改版' },
        { title: '下周工作计划', sort: 2, content: '离线打开' },
      ],
      mark: '周五休假',
      ImageList: [expect.any(String)],
    },
  ]);

  await goBack();
  await press('我发送的');
  await sees(/完成工作台改版/);
  await press('我收到的');
  const received = page.getByText(/完成工作台改版/).first();
  const row = () => received.element().closest('[tabindex]');
  await expect.poll(row).toHaveTextContent('未阅读');
  await received.click();
  await sees('汇报详情');
  await goBack();
  await expect.poll(row).toHaveTextContent('已阅');
});

test('the figures of a sale keep their places, and their readers see the units', async () => {
  await showScenes([...homeScenes, ...templateScenes]);
  await page.getByRole('button', { name: '写汇报' }).click();
  await press('开盘播报');
  await press('选择接收人员');
  await sees('周宇');
  const sale = dayjs().format('YYYY-M-D');
  const written = figures.map(({ title, kind }, at) => [title, kind === 'date' ? sale : `${at * 11}`]);
  for (const [at, { label, kind }] of figures.entries())
    if (kind !== 'date') await field(label).fill(written[at][1]);
  await press('发送');
  await sees('发送成功');
  const [{ childList }] = await sent('WorkReportAdd');
  expect(childList.map(({ title, content }: Record<string, string>) => [title, content])).toEqual(written);
  await goBack();
  await press('我发送的');
  await press(/^认购总价：110\s万元$/);
  await sees('汇报详情');
  const shown = () => document.body.textContent;
  await expect.poll(shown).toMatch(/成交套数77\s套成交建面88\s平米认购均价99\s元\/平米/);
});

test('a report that is corrected after a lost answer takes the place of the first', async () => {
  // Not the sender, whose own reports would be among the received ones, too.
  businessControls.persons.answer([{ id: '10015', displayName: '林书瑶', objectType: 'Users' }]);
  await showScenes([...homeScenes, ...templateScenes]);
  await page.getByRole('button', { name: '写汇报' }).click();
  await press('日报');
  await press('选择接收人员');
  await sees('林书瑶');
  await field('今日工作总结').fill('巡检二号楼');
  await field('明日工作计划').fill('巡检三号楼');
  await failNext('WorkReport/WorkReportAdd', { kind: 'lost' });
  await press('发送');
  await sees('保存失败');
  await field('今日工作总结').fill('巡检二号楼和车库');
  await press('发送');
  await sees('发送成功');
  await goBack();
  await press('我发送的');
  await sees(/巡检二号楼和车库/);
  expect(page.getByText(/巡检二号楼(?!和车库)/).elements()).toEqual([]);

  // The phone ends the app meanwhile: the next report is another one.
  await page.getByRole('button', { name: '写汇报' }).click();
  await press('日报');
  await press('选择接收人员');
  await sees('林书瑶');
  await field('今日工作总结').fill('巡检四号楼');
  await field('明日工作计划').fill('休息');
  await failNext('WorkReport/WorkReportAdd', { kind: 'lost' });
  await press('发送');
  await sees('保存失败');
  await showScenes([...homeScenes, ...templateScenes]);
  await page.getByRole('button', { name: '写汇报' }).click();
  await press('日报');
  await expect.element(field('今日工作总结')).toHaveValue('');
});

test('a report that was changed since it was sent becomes another one, once its author knows of the first', async () => {
  const told = '上次提交的内容已成功保存，再次提交会另存一份';
  const summary = () => field('今日工作总结');
  const asked = async () => (await serverLog('GetWorkReportList')).length;
  const loseAndChange = async (changed: string) => {
    await failNext('WorkReport/WorkReportAdd', { kind: 'lost' });
    await press('发送');
    await sees('保存失败');
    await summary().fill(changed);
    await showScenes(templateScenes);
  };
  await showScenes(templateScenes);
  await press('日报');
  await press('选择接收人员');
  await sees('周宇');
  await summary().fill('巡检一号楼');
  await field('明日工作计划').fill('休息');
  await loseAndChange('巡检二号楼');

  // Whether it has arrived can't be seen when the form is opened.
  await failNext('WorkReport/GetWorkReportList', { kind: 'cut' });
  await press('日报');
  await expect.element(summary()).toHaveValue('巡检二号楼');
  await press('发送');
  await sees(told);
  expect(await sent('WorkReportAdd')).toHaveLength(1);
  await loseAndChange('巡检三号楼');

  await press('日报');
  await sees(told);
  await goBack();
  await press('保留');
  const before = await asked();
  await press('日报');
  await expect.element(summary()).toHaveValue('巡检三号楼');
  await press('发送');
  await sees('发送成功');
  expect(await asked()).toBe(before);
  expect((await sent('WorkReportAdd')).map(({ code }) => code)).toEqual([undefined, undefined, undefined]);
});

test('unfinished reports outlive others, a restart, a refusal and another user, until they are sent', async () => {
  const open = async (template: string) => {
    await press(template);
    await expect.poll(scene).toBe('templateDetail');
  };
  await showScenes(templateScenes);
  await open('日报');
  await field('今日工作总结').fill('修复日历');
  await press('选择抄送人员');
  await sees('周宇');
  await goBack();
  await press('保留');
  await open('周报');
  await press('选择接收人员');
  await field('本周工作总结').fill('上线');
  await field('下周工作计划').fill('复盘');
  await page.getByRole('button', { name: '添加图片' }).click();
  await expect.element(page.getByRole('button', { name: '删除图片' })).toBeVisible();

  await showScenes(templateScenes);
  await signIn('linshuyao', 'lanfeng456');
  await open('周报');
  await expect.element(field('本周工作总结')).toHaveValue('');

  await showScenes(templateScenes);
  await open('周报');
  await sees('周宇');
  await expect.element(page.getByRole('button', { name: '删除图片' })).toBeVisible();
  const refusal = { state: false, message: '周宇已调离' };
  await failNext('WorkReport/WorkReportAdd', { body: refusal, isHeld: true });
  await press('发送');
  await expect.poll(() => sent('WorkReportAdd')).toHaveLength(1);
  await goBack();
  await sees('正在发送，请稍等');
  // Closed all the same, as by a notification: another form does not show what is on its way.
  globals.myActions.pop();
  await open('周报');
  await expect.element(field('本周工作总结')).toHaveValue('');
  await clearFaults();
  await sees('周宇已调离');
  globals.myActions.pop();
  await open('周报');
  await expect.element(field('本周工作总结')).toHaveValue('上线');
  await press('发送');
  await expect.poll(scene).toBe('reportTemplateList');
  expect(await sent('WorkReportAdd')).toHaveLength(2);

  await open('周报');
  await expect.element(field('本周工作总结')).toHaveValue('');
  await goBack();
  await open('日报');
  await sees('周宇');
  await expect.element(field('今日工作总结')).toHaveValue('修复日历');
  await goBack();
  await press('不保留');
  await expect.poll(scene).toBe('reportTemplateList');
  await open('日报');
  await expect.element(field('今日工作总结')).toHaveValue('');
});

test('a template is made, put in order, changed under a begun report, and deleted', async () => {
  await showScenes(templateScenes);
  await press('添加模板');
  await field('模板名称').fill('周五例会');
  await press('添加内容');
  await press('添加内容');
  for (const [at, title] of ['A', 'B', 'C'].entries())
    await page.getByLabelText('内容标题').nth(at).fill(title);
  const handle = page.getByLabelText('拖动').first();
  await finger.drag(handle.element(), { dy: 95, rest: 100 });
  await expect.element(page.getByLabelText('内容标题').last()).toHaveValue('A');
  // The server has it, and would refuse another one of that name.
  await failNext('WorkReport/WorkReportTemplateEdit', { kind: 'lost' });
  await press('保存');
  await expect.poll(async () => (await sent('WorkReportTemplateEdit')).length).toBe(1);
  await press('保存');
  await press('周五例会');
  for (const { query } of await serverLog('WorkReport/GetList')) expect(query.pageIndex).toBe('1');
  await field('C').fill('写了一半');
  await goBack();
  await press('保留');

  const action = (name: string) => page.getByRole('button', { name, exact: true });
  const row = () => page.getByText('周五例会').first().element();
  await finger.drag(row(), { dx: -130 });
  await action('修改').click();
  await page.getByLabelText('内容标题').nth(1).fill('结论');
  await page.getByRole('button', { name: '删除B' }).click();
  await field('模板名称').fill('开盘播报');
  await press('保存');
  await sees('模板名称不能重复');
  await field('模板名称').fill('周五例会');
  await press('保存');
  await expect.poll(scene).toBe('reportTemplateList');
  expect(await sent('WorkReportTemplateEdit')).toMatchObject([
    { code: '', title: '周五例会', childList: ['B', 'C', 'A'].map((title, sort) => ({ title, sort })) },
    { code: expect.stringMatching(/./), title: '周五例会' },
    {
      code: expect.stringMatching(/./),
      childList: [
        { title: '结论', sort: 0 },
        { title: 'A', sort: 1 },
      ],
    },
  ]);
  await press('周五例会');
  await expect.element(field('结论')).toHaveValue('写了一半');
  await goBack();
  await press('保留');

  await finger.drag(row(), { dx: -130 });
  await failNext('WorkReport/DeleWorkReportTemplate', { body: { state: false, message: '' } });
  await action('删除').click();
  await press('确定');
  await sees('删除失败');
  await finger.drag(row(), { dx: -130 });
  await action('删除').click();
  await press('确定');
  await sees('删除成功');
  await expect.element(page.getByText('周五例会')).not.toBeInTheDocument();
});
