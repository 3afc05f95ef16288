import type { QuestionEdit } from '@app/components/questions/QuestionCard';
import { CovidManagementApi } from '@app/services/api/CovidManagementApi';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { perhapsSentText } from '@app/services/request/texts';
import { businessControls } from '@phone/business/controls';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import dayjs from 'dayjs';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { covidManagementScenes } from '../scenes';
import { type EditedQuestion, edited, lookOf, prepared, problemOf, saved, withNew } from './template';

const [one, several, words] = [0, 1, 2];
const add: QuestionEdit = { kind: 'add', isFill: false };
const other: QuestionEdit = { kind: 'add', isFill: true };
const takeOut = (at: number): QuestionEdit => ({ kind: 'takeOut', at });
const name = (at: number, text: string): QuestionEdit => ({ kind: 'option', at, name: text });

/** The question after some edits; a refused one leaves it as it is. */
const after = (kind: number, ...edits: QuestionEdit[]) =>
  edits.reduce<EditedQuestion>((question, edit) => {
    const next = edited(question, edit);
    return typeof next === 'string' ? question : next;
  }, withNew([], kind)[0]);

test.each<[string, number, QuestionEdit[], [options: number, most: number, least: number]]>([
  ['a new one of several', several, [], [2, 2, 1]],
  ['two options more', several, [add, add], [4, 4, 1]],
  ['and one less', several, [add, add, takeOut(0)], [3, 3, 1]],
  ['never below two', several, [add, { kind: 'most', value: 2 }, takeOut(0), takeOut(0)], [2, 2, 1]],
  [
    'nobody has to choose more than allowed',
    several,
    [add, { kind: 'least', value: 3 }, takeOut(0)],
    [2, 2, 2],
  ],
  ['an option of one', one, [add], [3, 1, 1]],
  ['with a text', one, [other], [3, 2, 1]],
  ['26 at most', several, Array(30).fill(add), [26, 26, 1]],
])('%s: %i', (_, kind, edits, expected) => {
  const { option, maxChoice, minChoice } = after(kind, ...edits);
  expect([option.length, maxChoice, minChoice]).toEqual(expected);
  expect(option.map(({ sort }) => sort)).toEqual(option.map((_, at) => at + 1));
});

test('an edit that cannot be says why; what can be chosen depends on the other bound', () => {
  const full = after(several, ...Array(24).fill(add));
  expect([edited(full, other), edited(after(one), takeOut(0))]).toEqual([
    '您已经添加了26个选项了',
    '选项不能少于2项',
  ]);
  const question = after(several, add, add, { kind: 'least', value: 2 }, { kind: 'most', value: 3 });
  const { most, least } = lookOf(question);
  expect([most?.choices, least?.choices]).toEqual([
    [2, 3, 4],
    [1, 2, 3],
  ]);
});

test.each<[string, EditedQuestion[], string | undefined]>([
  ['none', [], '请至少创建一道题目'],
  ['no title', [after(words)], '您尚未完成对第1题题目的设定'],
  ['a text without options', [after(words, { kind: 'title', value: 'a' })], undefined],
  [
    'an option without a name',
    [after(one, { kind: 'title', value: 'a' }, name(0, 'b'))],
    '您尚未完成对第1题题目的设定',
  ],
  ['all', [after(one, { kind: 'title', value: 'a' }, name(0, 'b'), name(1, 'c'))], undefined],
])('questions with %s', (_, questions, problem) => expect(problemOf(questions)?.text).toBe(problem));

test('a template goes back as it came, numbered anew and without keys of the phone', () => {
  const question = { code: 'q', title: 'a', questionType: 3, sort: 7, minChoice: 1, maxChoice: 1 };
  const option = { code: 'o', name: 'b', sort: 4, isFill: true };
  expect(saved(prepared([question, { ...question, option: [option] }]))).toEqual([
    { ...question, sort: 1, option: [] },
    { ...question, sort: 2, option: [{ ...option, sort: 1 }] },
  ]);
});

const text = (said: string | RegExp) => page.getByText(said, { exact: true }).last();
const sees = (said: string | RegExp) => expect.element(text(said)).toBeVisible();
const press = (said: string) => text(said).click();
const button = (label: string) => page.getByRole('button', { name: label, exact: true }).last();
const field = (label: string) => page.getByRole('textbox', { name: label, exact: true }).last();
const scene = () => globals.myActions.currentScene;
const open = (key: string, params = {}) => globals.myActions.jump(key, params);

beforeEach(async () => {
  await showScenes([{ key: 'start', component: async () => () => null }, ...covidManagementScenes]);
  await signIn('guchengyuan', 'lanfeng-ceo');
  globals.covidAuthorizationData = { isAdmin: true };
  await clearServerLog();
});
afterEach(() => {
  globals.covidAuthorizationData = undefined;
  businessControls.persons.reset();
});

/** The handle that stands in the same row. */
function handleBeside(row: Element) {
  let around: Element | null = row;
  while (around && !around.querySelector('[data-drag-handle]')) around = around.parentElement;
  return around!.querySelector('[data-drag-handle]')!;
}

test('a question is added, its options and the questions change places, and the next report has them so', async () => {
  open('covidManagement');
  await failNext('EmployeeHealth/GetNewTemplte', { body: { state: true, data: null } });
  await press('集团模板管理');
  await sees('返回数据结构错误');
  await expect.element(text('添加新题')).not.toBeInTheDocument();
  await button('返回').click();
  await press('集团模板管理');
  await button('删除第5题').click();
  await sees('确定删除此题目吗');
  await press('确定');
  await press('添加新题');
  await press('多选题');
  await field('第5题').fill('今天的出行方式');
  await press('添加选项');
  for (const [letter, said] of Object.entries({ A: '步行', B: '公交', C: '自驾' }))
    await field(`第5题选项${letter}`).fill(said);
  await sees('3项');
  await finger.drag(handleBeside(field('第5题选项C').element()), { dy: -130, rest: 60 });
  await expect.element(field('第5题选项A')).toHaveValue('自驾');
  await press('问题顺序');
  await sees('保存');
  await finger.drag(handleBeside(text('今天的出行方式').element()), { dy: -220, rest: 60 });
  await press('保存');
  await expect.element(field('第1题')).toHaveValue('今天的出行方式');
  await press('完成');
  await sees('已完成');

  const [{ body }] = await serverLog('CreateAllTemplte');
  expect(body.map(({ sort, title }: any) => `${sort}${title}`).slice(0, 2)).toEqual([
    '1今天的出行方式',
    '2您今天的身体状况',
  ]);
  expect(body[0].option.map(({ sort, name }: any) => `${sort}${name}`)).toEqual(['1自驾', '2步行', '3公交']);
  expect(JSON.stringify(body)).not.toContain('"id"');
  open('covidQuestionnaireList');
  await sees(/^1\..今天的出行方式/);
});

test('a custom template says what it lacks, and goes with those who fill it in and who read it', async () => {
  open('questionnaireTemplate', { customTemplate: true });
  await press('完成');
  await sees('请至少创建一道题目');
  await press('添加新题');
  await press('单项填空');
  await press('完成');
  await sees('您尚未完成对第1题题目的设定');
  await field('第1题').fill('住在哪里');
  await press('完成');
  await sees('请设置截止时间');
  await press('请选择截止时间');
  await press('确定');
  await press('完成');
  await sees(/请选择模板范围|问卷时间应迟于当前时间/);
  const persons = [
    { id: '1041', displayName: '移动应用部', objectType: 'Organizations' },
    { id: '10014', displayName: '周宇', objectType: 'Users' },
  ];
  businessControls.persons.answer(persons);
  await press('请选择模板范围');
  businessControls.persons.answer([persons[1]]);
  await press('请选择数据下载范围人员');
  await sees('1人');
  // The minute that was chosen has to come first.
  await failNext('EmployeeHealth/CreateCustomTemplte', { body: { state: false, message: '系统繁忙' } });
  const time = dayjs().add(1, 'year').format('YYYY');
  await text(/^\d{4}-\d\d-\d\d \d\d:\d\d$/).click();
  await text(`${time}年`).click();
  await press('确定');
  await press('完成');
  await sees('创建问卷失败 系统繁忙');
  await press('完成');
  await expect.poll(scene).toBe('start');
  const { body } = (await serverLog('CreateCustomTemplte')).at(-1)!;
  expect(body.endTime).toMatch(new RegExp(`^${time}-\\d\\d-\\d\\dT\\d\\d:\\d\\d:00$`));
  expect(
    body.person.map(({ userCode, userName, schemaType, flag }: any) => [
      userCode,
      userName,
      schemaType,
      flag,
    ]),
  ).toEqual([
    ['1041', '移动应用部', 'Organizations', 0],
    ['10014', '周宇', 'Users', 0],
    ['10014', '周宇', 'Users', 1],
  ]);
});

test('only what has changed in a role list is sent, again after a failure', async () => {
  open('reportManager');
  await sees('2人');
  businessControls.persons.answer([
    { code: '10003', displayName: '罗一鸣', objectType: 'Users' } as any,
    { id: '10014', displayName: '周宇', objectType: 'Users' },
  ]);
  await press('选择通知人员');
  await sees('周宇');
  await failNext('EmployeeHealth/DelMagUser', { status: 500 });
  await press('完 成');
  await sees('更新通知人失败');
  await press('完 成');
  await sees('设置通知人成功');
  const sent = [...(await serverLog('UpdateMagUser')), ...(await serverLog('DelMagUser'))];
  expect(sent.map(({ query, body }) => [query.flag, body])).toEqual([
    ['2', ['10014']],
    ['2', ['10014']],
    ['2', ['10002']],
    ['2', ['10002']],
  ]);
});

test('the tools of a listed template act on that one alone', async () => {
  const [{ creator }] = (await ask({ url: CovidManagementApi.getCustomTemplateList }))!;
  await failNext('EmployeeHealth/GetCustomTempList', { body: { state: true } });
  open('customTemplatesManagement');
  await sees('数据结构错误');
  await press('刷新');
  await sees('方伟民');
  await failNext('EmployeeHealth/GetNtConfig', { status: 500 });
  await failNext('EmployeeHealth/GetNtConfig', { isHeld: true });
  await page.getByText('通知管理').first().click();
  await sees('获取推送时间失败');
  await page.getByRole('switch').click();
  // A tap would put nine o'clock over the time that is on its way.
  await expect.element(page.getByRole('switch')).toBeDisabled();
  await letGo();
  await page.getByRole('switch').click();
  await sees('09:00');
  await button('发送').click();
  await failNext('EmployeeHealth/SendNoCastNotify', { kind: 'lost' });
  await press('确定');
  await sees('发送失败');
  // Nothing tells whether they were reminded.
  await press('确定');
  await sees(perhapsSentText);
  await press('确定');
  await sees('发送成功');
  await expect.poll(scene).toBe('customTemplatesManagement');
  await page.getByText('导出数据').first().click();
  await field('邮箱').fill('gu+health@lanfeng.example');
  await press('未填写人员名单');
  await press('导 出');
  await sees('导出成功');
  const asked = async (path: string) => (await serverLog(path)).map(({ query }) => query);
  expect(await asked('NotifyTask')).toEqual([{ flag: '1', on: 'true', time: '09:00', creator }]);
  expect(await asked('SendNoCastNotify')).toEqual(Array(2).fill({ flag: '1', creator }));
  expect(await asked('ExportData')).toEqual([
    { email: 'gu+health@lanfeng.example', types: '13', flag: '1', creator },
  ]);
});

test.each([
  [{}, []],
  [{ isDataAdmin: true }, ['已有自定义模板数据']],
  [{ isCustonAdmin: true }, ['通知管理', '导出数据']],
  [{ isAdmin: true, isDataAdmin: true }, ['集团模板管理', '通知管理', '导出数据', '已有自定义模板管理']],
])('with %o one manages %o', async (rights, ways) => {
  globals.covidAuthorizationData = rights;
  open('covidManagement');
  await sees('管理');
  const found = ['集团模板管理', '通知管理', '导出数据', '已有自定义模板管理', '已有自定义模板数据'];
  expect(found.filter((way) => text(way).elements().length)).toEqual(ways);
});
