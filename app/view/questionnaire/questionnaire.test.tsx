import { QuestionnaireApi } from '@app/services/api/QuestionnaireApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { press, sees } from '@tests/user';
import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { chosen, withJumps } from './answers';
import { KEPT_DRAFT, newDraft } from './author/draft';
import { atLength, edited, lookOf, newQuestion, numbered, problemIn, shortened } from './author/questions';
import type { QuestionnaireRecord, QuestionRecord } from './records';
import { questionnaireScenes } from './scenes';

const pressButton = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
const fill = (field: string, text: string) => page.getByLabelText(field, { exact: true }).last().fill(text);
const option = (letter: string, text: string) => press(`${letter}.\u00A0\u00A0${text}`);
const row = (title: string) => page.getByRole('button', { name: title }).last();

const statuses = async () =>
  (await serverLog('Questionnaire/AddOrUpdate')).map(({ query, body }) => [query.operationType, body.status]);

/** What an edit does to the bounds and the options. */
test('options come and go with the most that can be chosen; the bounds must fit together', () => {
  const add = { kind: 'add', isFill: false } as const;
  let question = newQuestion(1);
  for (let count = 3; count <= 26; count += 1) question = edited(question, add) as QuestionRecord;
  expect(edited(question, { ...add, isFill: true })).toBe('您已经添加了26个选项了');
  expect(question.atMost).toBe(26);
  expect(lookOf(question).most?.choices).toHaveLength(26);
  const fewer = edited(question, { kind: 'takeOut', at: 0 }) as QuestionRecord;
  expect([fewer.atMost, fewer.options?.map(({ sortNo }) => sortNo)]).toEqual([
    25,
    Array.from({ length: 25 }, (_, at) => at),
  ]);
  expect(edited(newQuestion(0), { kind: 'takeOut', at: 1 })).toBe('选项不能少于2项');

  const titled = { ...newQuestion(1), title: '口味' };
  const named = { ...titled, options: titled.options?.map((each) => ({ ...each, title: '甜' })) };
  const draft = (...questions: QuestionRecord[]) => ({ ...newDraft, title: '下午茶', questions });
  const problems = [
    newDraft,
    draft(),
    draft(named, newQuestion(2)),
    draft({ ...named, atLeast: 3 }),
    draft(titled),
    draft(named, { ...newQuestion(2), title: ' ' }),
  ].map((each) => problemIn(each)?.text);
  expect(problems).toEqual([
    '问卷标题不能为空',
    '至少创建一个新题',
    '选项标题不能为空',
    '最多选项应该应该大于最少选项',
    '选项内容不能为空',
    undefined,
  ]);
});

test('a questionnaire is written, kept, sent to two people, answered by one, and the other is reminded', async () => {
  await showScenes(questionnaireScenes);
  await press('创建问卷');
  await fill('问卷名称', '茶水间咖啡机');
  for (const kind of ['单选题', '多选题', '单项填空']) {
    await press('添加新题');
    await press(kind);
  }
  await fill('第1题', '每天几杯？');
  await fill('第1题选项A', '一杯');
  await fill('第1题选项B', '两杯');
  await fill('第2题', '哪些口味？');
  await fill('第2题选项A', '美式');
  await fill('第2题选项B', '拿铁');
  await pressButton('返回');
  await press('保留');

  await press('创建问卷');
  await sees('哪些口味？');
  await press('下一步');
  await sees('选项标题不能为空');
  await fill('第3题', '还有什么想说？');
  await press('下一步');
  await press('下一步');
  await sees('问卷人员不能少于1人');
  await press('选择问卷填写人');
  await press('我的部门');
  await press('林书瑶');
  await press('唐子昂');
  await press('确定 (2)');
  await press('请选择问卷截止时间');
  const nextYear = dayjs().year() + 1;
  await press(`${nextYear - 2}年`);
  await press('确定');
  await press('下一步');
  await sees('问卷时间应迟于当前时间');
  await press(new RegExp(`^${nextYear - 2}-`));
  await press(`${nextYear}年`);
  await press('确定');
  await sees(new RegExp(`^${nextYear}-\\d\\d-\\d\\d \\d\\d:30$`));
  expect(await globals.storageUtil.getValue(KEPT_DRAFT).catch(() => 'gone')).toBe('gone');
  await press('下一步');
  await option('B', '两杯');
  await failNext('Questionnaire/QuestionnaireConfig/SaveConfig', { body: { exceptionMessage: '维护中' } });
  await press('发起问卷');
  await sees('维护中');
  // The phone ends the app meanwhile.
  await showScenes(questionnaireScenes);
  await press('创建问卷');
  await sees('哪些口味？');
  await press('下一步');
  await press('下一步');
  // The answer to the last step is lost: people are not asked twice, nor does the next one take its place.
  await failNext('Questionnaire/Questionnaire/AddOrUpdate', { delay: 1, times: 2 });
  await failNext('Questionnaire/Questionnaire/AddOrUpdate', { kind: 'lost' });
  await press('发起问卷');
  await sees('激活问卷失败');
  await pressButton('返回');
  await press('保留');
  await press('创建问卷');
  await sees('上次提交的内容已成功保存');
  await expect.element(page.getByLabelText('问卷名称').last()).toHaveValue('');
  await pressButton('返回');
  await sees('我参与的');
  expect(await statuses()).toEqual([
    ['Add', undefined],
    ['Update', 1],
    ['Add', undefined],
    ['Update', 1],
    ['UpdateStatus', 2],
  ]);
  const sent = (await serverLog('Questionnaire/AddOrUpdate'))[3].body.questions;
  expect(sent.map(({ questionType }: QuestionRecord) => questionType)).toEqual([
    '分页',
    '单选题',
    '多选题',
    '单项填空',
  ]);
  expect(JSON.stringify(sent)).not.toContain('answerOption');
  const [, { body: config }] = await serverLog('QuestionnaireConfig/SaveConfig');
  expect(config).toMatchObject({
    isEndTime: true,
    endTime: expect.stringMatching(/T00:00:00.000Z$/),
    endMinute: '30',
    PublishChannelCodes: [1],
    publishScopeItemDefinitions: [{ objectClass: 'Users', displayName: '林书瑶' }, { displayName: '唐子昂' }],
  });

  // One who was asked.
  await signIn('linshuyao', 'lanfeng456');
  await press('我发起的');
  await press('我参与的');
  await press('茶水间咖啡机');
  await option('B', '两杯');
  await press('提交');
  await sees('单项填空未填写');
  await option('A', '美式');
  await option('B', '拿铁');
  await fill('还有什么想说？', '少加糖');
  await failNext('Questionnaire/AnswerSheet/Dlivery', { body: { exceptionMessage: '系统维护中' } });
  await press('提交');
  await sees('系统维护中');
  await press('提交');
  await sees('林书瑶答题卡');
  await sees(/^我的回答为: \n【A】 美式\n【B】 拿铁$/);
  await pressButton('返回');
  await expect.poll(() => globals.myActions.currentScene).toBe('ballotNew');
  await expect.element(row('茶水间咖啡机').getByRole('img', { name: '已参与' })).toBeVisible();

  // The author.
  await signIn();
  await press('我发起的');
  await expect.element(row('茶水间咖啡机')).toHaveTextContent('1/2');
  await press('茶水间咖啡机');
  await sees('A.\u00A0\u00A0一杯');
  await press('按票数排序');
  await sees('A.\u00A0\u00A0两杯');
  await press('查看问题');
  await sees('少加糖');
  await pressButton('返回');
  await press('发送通知');
  await sees('发送（1）');
  await press('取消');
  await press('发送（0）');
  await sees('推送失败');
  await press('全选');
  await press('发送（1）');
  await sees('发送成功');
  const notices = await serverLog('ReleaseManage/SendNotification');
  expect(notices.map(({ body }) => body.publishScopeItemCodes.length)).toEqual([0, 1]);
}, 90_000);

const server = <T,>(url: string, body: object) => ask<T>({ url, body, by: 'post', isBare: true });

test('sixty questions with jumps: what three people have answered is counted as by hand', async () => {
  const leadTo = (question: QuestionRecord, target: number, at: number) => ({
    ...question,
    optionJMP: true,
    options: question.options?.map((each, place) => ({ ...each, optionJMPTo: place === at ? target : 0 })),
  });
  const questions = Array.from({ length: 60 }, (_, at) => {
    const question = newQuestion(0);
    const options = question.options?.map((each, place) => ({ ...each, title: place ? '不同意' : '同意' }));
    return { ...question, title: `问题${at + 1}`, options };
  });
  questions[9] = leadTo(questions[9], 21, 1) as (typeof questions)[0];
  questions[29] = { ...questions[29], unconditionalJMP: true, unconditionalJMPTo: 41 };

  await showScenes(questionnaireScenes);
  const url = `${QuestionnaireApi.createQuestionnaire}?operationType=`;
  const made = await server<QuestionnaireRecord>(`${url}Add`, { title: '六十题', type: 'investigation' });
  await server(`${url}Update`, { ...made, questions: numbered(questions) });
  const { serialNumber } = made!;
  const everyone = { objectClass: 'Organizations', id: '1' };
  await server(QuestionnaireApi.setSettings, { serialNumber, publishScopeItemDefinitions: [everyone] });
  await server(`${url}UpdateStatus`, { serialNumber, status: 2 });

  // Two agree with everything.
  for (const [name, password] of [
    ['fangweimin', 'lanfeng789'],
    ['guchengyuan', 'lanfeng-ceo'],
  ]) {
    await signIn(name, password);
    const body = { serialNumber };
    const record = await ask<QuestionnaireRecord>({
      url: QuestionnaireApi.questionnaireDetail,
      body,
      isBare: true,
    });
    const answers = record!.questions!.map((question) => chosen(question, 0) as QuestionRecord);
    await server(QuestionnaireApi.submitQuestionnaire, { ...record, questions: withJumps(answers) });
  }

  // The third, on the phone, with nothing.
  await signIn();
  await press('我发起的');
  await press('我参与的');
  await page.getByText('六十题').first().click();
  await sees(/问题60/);
  const isAnswered = (group: Element) => group.querySelector('[aria-checked=true]');
  const left = () =>
    page
      .getByRole('radiogroup')
      .elements()
      .filter((group) => !isAnswered(group));
  for (let [next] = left(); next; [next] = left()) {
    next.querySelectorAll<HTMLElement>('[role=radio]')[1].click();
    await expect.poll(() => isAnswered(next)).toBeTruthy();
  }
  expect(page.getByRole('radiogroup').elements()).toHaveLength(40);
  await press('提交');
  await sees('周宇答题卡');
  await pressButton('返回');
  await press('我发起的');
  await press('六十题');
  await sees(/问题60$/);
  const votes = Array.from(document.body.textContent.matchAll(/(\d+)\u00A0票/g), ([, count]) =>
    Number(count),
  );
  const times = (count: number, pair: number[]) => Array.from({ length: count }, () => pair).flat();
  expect(votes).toEqual([
    ...times(10, [2, 1]),
    ...times(10, [2, 0]),
    ...times(10, [2, 1]),
    ...times(10, [0, 0]),
    ...times(20, [2, 1]),
  ]);
});

test('what was begun is there again after the app has ended: a questionnaire, and the answers to one', async () => {
  const long = numbered(
    Array.from({ length: 60 }, (_, at) => ({ ...newQuestion(at % 3), title: `第 ${at}` })),
  );
  expect(JSON.stringify(atLength(JSON.parse(JSON.stringify(shortened(long)))))).toBe(JSON.stringify(long));

  await showScenes(questionnaireScenes);
  await press('创建问卷');
  await fill('问卷名称', '夜里写的');
  await press('添加新题');
  await press('单项填空');
  await fill('第1题', '明天做什么？');
  const { storageUtil } = globals;
  const draft = () => storageUtil.getPersonalValue('questionnaireForm').catch(() => undefined);
  await expect.poll(async () => JSON.stringify(await draft())).toContain('明天做什么？');
  const kept = await draft();
  await pressButton('返回');
  await press('不保留');
  await expect.poll(draft).toBeUndefined();
  await storageUtil.setPersonalValue('questionnaireForm', kept);
  await press('创建问卷');
  await expect.element(page.getByLabelText('第1题', { exact: true }).last()).toHaveValue('明天做什么？');
  await pressButton('返回');
  await press('不保留');

  await press('食堂满意度调查');
  await option('B', '点外卖');
  await expect.element(page.getByText(/您最喜欢哪些窗口/)).not.toBeInTheDocument();
  await fill('您最想在菜单上看到哪道菜？', '片儿川');
  // A form that lay over it was left after a lost answer.
  await clearServerLog();
  eventBus.emit('perhapsSaved');
  await expect.poll(() => serverLog('AnswerSheet/Questions')).toHaveLength(1);
  await pressButton('返回');
  await press('食堂满意度调查');
  await expect.element(page.getByLabelText('您最想在菜单上看到哪道菜？').last()).toHaveValue('片儿川');
  await expect.element(page.getByRole('radio', { name: /点外卖/ })).toHaveAttribute('aria-checked', 'true');
  await expect.element(page.getByText(/您最喜欢哪些窗口/)).not.toBeInTheDocument();
  await clearServerLog();
  // The answer is lost, but the server has it: nobody may count twice.
  await press('A.\u00A0\u00A0更多菜式');
  await failNext('Questionnaire/AnswerSheet/Dlivery', { kind: 'lost' });
  await press('提交');
  await sees('提交问卷失败');
  // Another answer is not there, nor told as sent.
  await fill('您最想在菜单上看到哪道菜？', '东坡肉');
  await press('提交');
  await sees('您已提交过此问卷');
  expect(await serverLog('AnswerSheet/Dlivery')).toHaveLength(2);
});

test('rules of a running questionnaire are changed; a failed change leaves it running', async () => {
  await clearServerLog();
  await showScenes(questionnaireScenes);
  await press('我发起的');
  const title = '信息技术中心秋季团建，去哪里？';
  // The other tab has it, too.
  const own = () =>
    page
      .getByText(title)
      .elements()
      .find((element) => !element.closest('[inert]'));
  const swipe = async () => {
    await expect.poll(own).toBeTruthy();
    await finger.drag(own()!, { dx: -130, rest: 100 });
  };
  await swipe();
  await failNext('Questionnaire/QuestionnaireConfig/LoadConfig', { body: {} });
  await pressButton('设置');
  await sees('请求数据失败');
  await press('刷新');
  await press('移动应用组');
  await sees('是否删除人员 移动应用组 ？');
  await press('确定');
  await failNext('Questionnaire/QuestionnaireConfig/SaveConfig', { status: 500 });
  await pressButton('设置');
  await sees('修改问卷设置失败');
  await pressButton('设置');
  await sees('我发起的');
  expect((await statuses()).map(([, status]) => status)).toEqual([3, 2, 3, 2]);
  const [, { body }] = await serverLog('QuestionnaireConfig/SaveConfig');
  expect(body.publishScopeItemDefinitions).toEqual([
    { objectClass: 'Organizations', id: '1042', displayName: '基础架构组' },
  ]);
  expect([body.endHour, body.endMinute]).toEqual(['18', '00']);

  await swipe();
  await pressButton('删除');
  await failNext('Questionnaire/Questionnaire/AddOrUpdate', { body: { exceptionMessage: '不能删除' } });
  await press('确定');
  await sees('删除失败');
  await swipe();
  await pressButton('删除');
  await press('确定');
  await expect.poll(own).toBeUndefined();
});

test('lists skip pages without a row to show, and say what the server says', async () => {
  const rows = (title: string, releaseStatus: number) => [
    { serialNumber: title, code: title, title, releaseStatus },
  ];
  await failNext('Questionnaire/ReleaseManage/GetAttended', {
    body: { data: rows('草稿', 1), totalItems: 11 },
  });
  await failNext('Questionnaire/ReleaseManage/GetAttended', {
    body: { data: rows('第二页', 4), totalItems: 11 },
  });
  await showScenes(questionnaireScenes);
  await sees('第二页');
  await press('第二页');
  await sees('问卷已结束');
  await failNext('Questionnaire/ReleaseManage/GetPublished', { body: { exceptionMessage: '请稍后再看' } });
  await press('我发起的');
  await sees('请稍后再看');
  await press('我参与的');
  const gone = '问卷不存在，或已被删除';
  for (const [body, text] of [
    [{ serialNumber: 'Q', questions: null }, '过期问卷不支持查看'],
    [{ exceptionMessage: gone }, gone],
    [null, '过期问卷不支持查看'],
  ] as const) {
    await failNext('Questionnaire/AnswerSheet/Questions', { body });
    await press('年度敬业度调查');
    await sees(text);
    await expect.poll(() => globals.myActions.currentScene).toBe('ballotNew');
  }
});
