import { problemOf } from '@app/components/form';
import { globals } from '@app/services/globals';
import { requestFailedText } from '@app/services/request/texts';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { shortName } from './festivals';
import { formOf, requestOf } from './form/contact';
import { contactRows } from './form/contactRows';
import {
  compared,
  firstHeader,
  hidden,
  type ListHeader,
  queryOf,
  screened,
  toggled,
  withoutComparison,
} from './list/header';
import { mediaRelationsScenes } from './scenes';

const year = String(new Date().getFullYear());
const text = (words: string) => page.getByText(words, { exact: true }).last();
const sees = (words: string) => expect.element(text(words)).toBeVisible();
const press = (words: string) => text(words).click();
const back = () => page.getByRole('button', { name: '返回' }).last().click();
const bodies = async (path: string) => (await serverLog(path)).map(({ body }) => body);
const scene = () => globals.myActions.currentScene;
const names = () => page.getByText(/^媒体名称：/).elements();
const chip = (festival: string) => page.getByRole('button', { name: festival, exact: true }).first();

/** The first of a wheel. */
async function pick(hint: string) {
  await press(hint);
  await press('确定');
}

/** The library from its entry on. */
async function enter() {
  await showScenes(mediaRelationsScenes);
  await clearServerLog();
}

test('the header says what the list is narrowed down by', () => {
  const festival = { key: 2026, value: '春节' };
  const ticks = { Categorys: ['核心媒体'], MediaTypes: [], Stations: [] };
  const noTicks = { ...ticks, Categorys: [] };
  /** Which labels are blue: names, comparison, screening. */
  const lit = (header: ListHeader) =>
    [header.isNameLit, !!header.sortData || header.panel === 'comparison', header.isScreeningLit]
      .map(Number)
      .join('');
  const comparing = toggled(firstHeader, 'comparison');
  const byFestival = compared(comparing, festival);
  const byTicks = screened(toggled(firstHeader, 'screening'), ticks);
  const byNothing = screened(toggled(firstHeader, 'screening'), noTicks);
  const cases: [ListHeader, string][] = [
    [firstHeader, '100'],
    [comparing, '010'],
    [toggled(comparing, 'comparison'), '100'],
    [toggled(comparing, 'screening'), '001'],
    [hidden(toggled(comparing, 'screening')), '100'],
    [byFestival, '010'],
    [toggled(byFestival, 'screening'), '011'],
    [withoutComparison(byFestival), '100'],
    [byTicks, '101'],
    [hidden(toggled(byTicks, 'screening')), '001'],
    [byNothing, '100'],
    [hidden(toggled(byNothing, 'screening')), '001'],
  ];
  expect(cases.map(([header]) => lit(header))).toEqual(cases.map(([, expected]) => expected));
  expect(queryOf(byNothing)).toEqual(noTicks);
  expect(queryOf(compared(byTicks, festival))).toEqual({ ...ticks, CompareYear: 2026, Holiday: '春节' });
  expect(queryOf(withoutComparison(compared(byTicks, festival)))).toEqual(ticks);
  expect(['春节', '元宵节'].map(shortName)).toEqual(['春节', '元宵']);
});

const whole = {
  ...formOf({ name: '林', gender: '女', category: '核心媒体', mediaType: '报纸', mediaName: '江畔日报' }),
  position: '记者',
  superWork: '采编',
};

test.each([
  [{}, undefined],
  [{ name: '   ' }, undefined],
  [{ name: '', gender: '' }, '请输入姓名'],
  [{ gender: '', phone: '1' }, '请选择性别'],
  [{ phone: '057188102468' }, '请输入正确的手机号码'],
  [{ phone: '0571-88102468' }, undefined],
  [{ mediaName: '', position: '' }, '请输入媒体名称'],
  [{ position: '', superWork: '' }, '请输入职位'],
  [{ idCard: '110105194912310' }, '请输入正确的身份证号'],
  [{ idCard: '11010519491231002x' }, undefined],
])('a contact with %o: %s', (entries, problem) => {
  expect(
    problemOf(
      contactRows({}, () => {}),
      { ...whole, ...entries },
    ),
  ).toBe(problem);
});

test('a level is described only when it is none of the list', () => {
  const described = { ...whole, positionLevelDesc: '特约撰稿人' };
  expect(requestOf({ ...described, positionLevel: '主任' })).not.toHaveProperty('PositionLevelDesc');
  expect(requestOf({ ...described, positionLevel: '其他' })).toMatchObject({
    PositionLevelDesc: '特约撰稿人',
    IDCard: '',
    Birthday: '',
    HaveChildren: false,
  });
});

test('a contact is entered, greeted at a festival, leads the list that is compared by it, and is deleted', async () => {
  await enter();
  await failNext('MediaRelations/GetMediaBasicData', { status: 500 });
  await press('手动录入');
  await page.getByPlaceholder('请输入姓名').fill('林知夏');
  await press('女');
  // What there is to choose from did not come: a tap asks for it.
  await expect.poll(async () => (await serverLog('GetMediaBasicData'))[0]?.status).toBe(500);
  await failNext('MediaRelations/GetMediaBasicData', { body: { state: true, data: null } });
  await press('请选择分类');
  await sees('暂无可选内容');
  await press('请选择分类');
  await expect.poll(async () => (await serverLog('GetMediaBasicData'))[2]?.status).toBe(200);
  await pick('请选择分类');
  await pick('请选择媒体类型');
  await failNext('MediaRelations/GetMediaNames', { body: { state: true, data: '暂无数据' } });
  await page.getByPlaceholder('请输入媒体名称').fill('日报');
  await expect.poll(() => serverLog('GetMediaNames')).toHaveLength(1);
  await page.getByPlaceholder('请输入媒体名称').fill('报');
  // Known names come while one types.
  await press('岚城都市报');
  await page.getByPlaceholder('请输入职位').fill('首席记者');
  await pick('请选择主管工作');
  await failNext('MediaRelations/Add', { body: { state: false, message: '该联系人已存在' } });
  await press('保存');
  await sees('该联系人已存在');
  await press('保存');
  await expect.poll(scene).toBe('mediaRelations');
  const [, added] = await bodies('MediaRelations/Add');
  expect(added).toMatchObject({ Name: '林知夏', Category: '核心媒体', MediaName: '岚城都市报', Phone: '' });

  await press('媒体维护');
  await sees('林知夏');
  await chip('中秋节').click();
  await expect.element(chip('中秋节')).toHaveAttribute('aria-pressed', 'true');
  expect(await bodies('MediaRelations/Maintain')).toMatchObject([
    { MaintainYear: year, Holiday: '中秋节', ValidStatus: true },
  ]);
  await press('对比');
  await press('中秋节');
  await sees(`${year}中秋节`);
  await expect.poll(() => names()[0]?.parentElement?.parentElement?.textContent).toContain('林知夏');
  await press('筛选');
  await press('报纸');
  await press('确定');
  await expect
    .poll(async () => (await bodies('GetMediaRelationList')).at(-1))
    .toMatchObject({
      ...{ PageIndex: 0, PageSize: 10, CompareYear: year, Holiday: '中秋节' },
      ...{ Categorys: [], MediaTypes: ['报纸'], Stations: [] },
    });
  await press('媒体名称');
  await expect
    .poll(async () => (await bodies('GetMediaRelationList')).at(-1))
    .toEqual({ PageIndex: 0, PageSize: 10, Categorys: [], MediaTypes: ['报纸'], Stations: [] });

  await press('林知夏');
  await sees('未修改');
  await press('编辑');
  await page.getByPlaceholder('请输入驻站').fill('杭州');
  await press('保存');
  await sees('杭州');
  await press('删除');
  await press('确定');
  await expect.poll(scene).toBe('mediaRelationsDetails');
  await expect.element(page.getByText('林知夏')).not.toBeInTheDocument();
});

test('what was read from a card is completed, and saving it closes the scanner, too', async () => {
  await enter();
  const card = { name: '陈思远', phone: '13910246680', mediaName: '江畔日报', officeAddress: '', type: true };
  // In place of the scanner.
  globals.myActions.jump('scanningPage');
  globals.myActions.jump('addResources', { data: card });
  await sees('新建');
  await press('男');
  for (const hint of ['请选择分类', '请选择媒体类型', '请选择主管工作']) await pick(hint);
  await page.getByPlaceholder('请输入职位').fill('记者');
  await failNext('MediaRelations/Add', { kind: 'lost' });
  await press('保存');
  await sees('请求失败，请重试');
  await press('保存');
  await expect.poll(scene).toBe('mediaRelations');
  expect(await bodies('MediaRelations/Add')).toMatchObject([{ Name: '陈思远', Phone: '13910246680' }]);
  // It had arrived all the same, and was changed by the next try.
  expect(await bodies('MediaRelations/Update')).toHaveLength(1);
});

test('many are marked at once, which the records keep; the rest is exported', async () => {
  await enter();
  globals.myActions.jump('mediaRelationsDetails');
  await press('维护');
  await press('标记为已维护');
  await sees('请选择要维护的节日');
  await press('春节');
  await press('元宵节');
  await press('采编');
  await press('标记为已维护');
  await sees('请选择职级');
  await press('主任');
  await failNext('MediaRelations/BatchMaintain', { body: { state: false, message: '系统繁忙' } });
  await press('标记为已维护');
  await sees('系统繁忙');
  const lists = (await bodies('GetMediaRelationList')).length;
  await failNext('MediaRelations/BatchMaintain', { kind: 'lost' });
  await press('标记为已维护');
  await sees(requestFailedText);
  await press('标记为已维护');
  await expect.poll(scene).toBe('mediaRelationsDetails');
  await expect.poll(() => bodies('GetMediaRelationList')).toHaveLength(lists + 1);
  // The last press has found that the server had it.
  const [, sent, ...others] = await bodies('BatchMaintain');
  expect(others).toEqual([]);
  expect(sent).toEqual({
    MaintainYear: year,
    Holidays: ['春节', '元宵节'],
    SuperWorks: ['采编'],
    PositionLevels: ['主任'],
    ValidStatus: 1,
  });
  await press('维护');
  await press('维护记录');
  await sees(`${year}春节、元宵节`);
  await back();
  await back();

  await press('导出');
  await press('筛选导出');
  await text('导出').click();
  await sees('请选择节日');
  await press('春节');
  await page.getByRole('button', { name: '导出' }).last().click();
  await sees('已导出至邮箱');
  expect(await bodies('ExportAndSendEmail')).toEqual([
    { ExpType: 1, Email: 'zhouyu@lanfeng.example', Year: year, Holidays: ['春节'], Status: -1 },
  ]);
});

test('a list asks on until a page is empty, and a page that fails takes its place', async () => {
  await enter();
  globals.myActions.jump('searchMedia');
  const search = async (words: string) => {
    await page.getByPlaceholder('请输入姓名或媒体名称').fill(words);
    await press('搜索');
  };
  await search(' ');
  await sees('请输入搜索内容');
  await search('江畔');
  await sees('已加载全部数据');
  expect(await bodies('GetMediaRelationList')).toEqual([
    { PageIndex: 0, PageSize: 10, SerchKey: '江畔' },
    { PageIndex: 1, PageSize: 10, SerchKey: '江畔' },
  ]);
  await search('没有');
  await sees('暂无媒体资源');
  await failNext('MediaRelations/GetMediaRelationList', { status: 500 });
  await search('江畔');
  await sees('请求失败，请稍后再试');
  await press('刷新');
  await expect.poll(() => names().length).toBeGreaterThan(0);
});

test('a name that is typed or known goes back to whoever asked for it', async () => {
  await enter();
  const chosen: string[] = [];
  const open = () =>
    globals.myActions.jump('mediaNameList', { callback: (name: string) => chosen.push(name) });
  open();
  await page.getByPlaceholder('请输入媒体名称').fill('A&B=报');
  await press('确定');
  await expect.poll(scene).toBe('mediaRelations');
  open();
  await page.getByPlaceholder('请输入媒体名称').last().fill('财经');
  await press('望新财经周刊');
  await expect.poll(scene).toBe('mediaRelations');
  expect(chosen).toEqual(['A&B=报', '望新财经周刊']);
  expect((await serverLog('GetMediaNames')).map(({ query }) => query.name)).toEqual(['财经']);
});
