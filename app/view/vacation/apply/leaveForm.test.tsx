/*
 * Checks the leave form on two levels. Table-driven tests call the plain functions for rules,
 * hints and request bodies directly; browser tests press through the rendered scenes and then read
 * the screen, the stored draft or the requests in the server log. The helpers between them turn
 * picker wheels and wait for results, so their order matters. A failure is prepared with failNext
 * before the step that sends the request. Scenes and log are set up anew before each test, and the
 * prepared phone and business answers are reset after it.
 */
import { globals } from '@app/services/globals';
import { perhapsSentText } from '@app/services/request/texts';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import dayjs from 'dayjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { listsScenes } from '../lists/scenes';
import { hintsFor } from './LeaveFacts';
import {
  type LeaveApplyModel,
  type LeaveEntries,
  type LeaveFormDraft,
  type LeaveTask,
  noEntries,
  type VacationItemRecord,
} from './leaveForm';
import { isFixed, withChoice } from './leaveItems';
import { applyScenes } from './scenes';
import { annualLeaveAdvice, bodyOf, problemOfForm } from './submission';

/**
 * Gives a moment as the picker stores it: year, month, day and half-day, with 0 for today. The
 * half is fixed to the morning, so a test that needs an afternoon replaces the fourth part.
 */
const day = (offset: number) => [...dayjs().add(offset, 'day').format('YYYY-MM-DD').split('-'), '上午'];
/**
 * The count is taken as given and not worked out from the dates: item('年假', 1, 0, 2) covers three
 * dates and still says 1. An empty type becomes an empty list, which is how an unchosen one looks.
 */
const item = (type: string, days: number | '' = 1, from = 0, to = from): VacationItemRecord => ({
  id: 0,
  type: type ? [type] : [],
  start: day(from),
  end: day(to),
  day: days,
});

// Each row departs from a form that could be sent. The limits for papers differ by task: a new 病假
// passes at 2.5 days and needs one at 3, while a change passes at 3 and needs one at 3.5. A
// cancellation asks for its reason but for no papers, even for 婚假.
test.each<[LeaveTask, Partial<VacationItemRecord>, Partial<LeaveEntries>, string | undefined]>([
  [undefined, item('年假'), {}, undefined],
  [undefined, item('年假'), { remark: ' ' }, '请把申请说明填写完整'],
  [undefined, item(''), {}, '休假信息1中的假期类型未选择'],
  [undefined, { ...item('年假'), start: [] }, {}, '休假信息1中的开始时间未选择'],
  [undefined, { ...item('年假'), end: [] }, {}, '休假信息1中的结束时间未选择'],
  [undefined, item('年假', 0), {}, '休假信息1中的天数未获取到'],
  [undefined, { ...item('年假'), fetching: true }, {}, '请等待获取数据完毕之后再操作'],
  [undefined, item('病假', 2.5), {}, undefined],
  [undefined, item('病假', 3), {}, '您选择了假期类型："病假"，需要上传附件'],
  ['change', item('病假', 3), {}, undefined],
  ['change', item('病假', 3.5), {}, '您选择了假期类型："病假"，需要上传附件'],
  [undefined, item('独生子女父母护理假'), {}, '您选择了假期类型："独生子女父母护理假"，需要上传附件'],
  ['change', item('独生子女父母护理假'), {}, undefined],
  ['change', item('婚假'), {}, '您选择了假期类型："婚假"，需要上传附件'],
  ['cancel', item('婚假'), {}, '请填写取消原因'],
  ['cancel', item('婚假'), { cancelReason: '改期' }, undefined],
])('%s of %o with %o: %s', (task, change, entries, problem) => {
  // The row's values are spread last, here and in the entries below, so they win over the
  // defaults. No row brings files, which is why the rows about papers can fail.
  const leaves = [{ ...item('年假'), ...change }];
  expect(problemOfForm(task, { ...noEntries, remark: '有事', leaves, ...entries })).toBe(problem);
});

// Remaining annual leave gives the advice even with the flag set; remaining welfare leave gives it
// only while the flag is false.
test.each([
  ['annual leave is left', 1, 0, true, '当您休完全部年假（福利年假）后，方可申请无薪事假'],
  ['welfare leave is left', 0, 1, false, '当您休完全部年假（福利年假）后，方可申请无薪事假'],
  ['welfare leave is left, as the user knows', 0, 1, true, undefined],
  ['nothing is left', 0, 0, false, undefined],
])('unpaid leave when %s', (_, annual, welfare, isKnown, advice) => {
  // The year is text here, while the call below passes the number 2026, so the comparison has to
  // bridge the two types.
  const balance = (attendenceItemName: string, remainingDays: number, year = '2026') => ({
    attendenceItemName,
    year,
    totalDays: 5,
    remainingDays,
  });
  // The 3 days of 2025 must not count, or the last row would get advice. The entry with 0 stands
  // before the one under test, so a search that stopped at the first 年假 of the year would miss
  // what is left.
  const balances = [
    balance('年假', 3, '2025'),
    balance('年假', 0),
    balance('年假', annual),
    balance('福利年假', welfare),
  ];
  expect(annualLeaveAdvice(balances, isKnown, 2026)).toBe(advice);
});

test('a span never ends before it begins, and annual leave goes only with its own kind', () => {
  const turned = '开始时间不能在结束时间之后';
  // Runs from this morning to the morning two days on; every choice below is tried against this
  // span.
  const leave = item('年假', 1, 0, 2);
  const afternoon = [...day(2).slice(0, 3), '下午'];
  // Without an end, a chosen start is copied into it, so the item is a complete span at once.
  expect(withChoice({ ...leave, end: [] }, 'start', day(5), 1)).toMatchObject({ start: day(5), end: day(5) });
  expect(withChoice(leave, 'start', day(3), 1)).toBe(turned);
  // The start is now the afternoon and the end the morning of the same date. It is accepted
  // because only dates are compared.
  expect(withChoice(leave, 'start', afternoon, 1)).toMatchObject({ start: afternoon });
  expect(withChoice(leave, 'end', day(-1), 1)).toBe(turned);
  // The last argument is the number of items in the form. With 2, a type outside the annual kinds
  // is refused; with 1, as in the last check, the same type is accepted.
  expect(withChoice(leave, 'type', ['病假'], 2)).toContain('只能选择年假、福利年假');
  expect(withChoice(leave, 'type', ['福利年假'], 2)).toMatchObject({ type: ['福利年假'] });
  expect(withChoice(leave, 'type', ['病假'], 1)).toMatchObject({ type: ['病假'] });
});

test('a change names for each of its items the one that it takes the place of', () => {
  const choice = (value: string, code: string) => ({ label: value, value, code });
  const choices = {
    types: [choice('年假', 'QJ01'), choice('福利年假', 'QJ02')],
    halves: [choice('上午', 'AM'), choice('下午', 'PM')],
  };
  const [first, second] = [item('年假', 1.5, 1, 2), { ...item('福利年假', 0.5, 3), id: 1 }];
  // Listed in the order of the items, so the expected body pairs M1 with 年假 and M2 with 福利年假. The
  // cast spares the fields that do not matter here.
  const model = { leaves: ['M1', 'M2'].map((masterCode) => ({ masterCode })) as LeaveApplyModel['leaves'] };
  const date = (offset: number) => day(offset).slice(0, 3).join('-');
  // Both halves are AM because day() yields mornings, and the one remark of the form is repeated
  // in each item.
  const half = { startTypeCode: 'AM', endTypeCode: 'AM', remark: '搬家' };
  const entries = { ...noEntries, leaves: [first, second], remark: '搬家' };
  expect(bodyOf({ task: 'change', code: 'L1', model, choices }, entries, ['a.jpg'])).toEqual({
    leaveCode: 'L1',
    leaves: [
      {
        ...half,
        attendenceItemName: '年假',
        attendenceItemCode: 'QJ01',
        startDate: date(1),
        endDate: date(2),
        daysCount: 1.5,
        masterCode: 'M1',
      },
      {
        ...half,
        attendenceItemName: '福利年假',
        attendenceItemCode: 'QJ02',
        startDate: date(3),
        endDate: date(3),
        daysCount: 0.5,
        masterCode: 'M2',
      },
    ],
    files: ['a.jpg'],
    notifyPerson: [],
  });
});

// Today already counts as begun: a change from day 0 to 0 fixes both ends, while one from -1 to 1
// leaves the end open. A new application fixes nothing, even with a start in the past.
test.each<[LeaveTask, number, number, boolean[]]>([
  [undefined, -1, 0, [false, false, false]],
  ['change', -1, 1, [true, true, false]],
  ['change', 0, 0, [true, true, true]],
  ['change', 1, 1, [true, false, false]],
  ['cancel', 1, 1, [true, true, true]],
])('%s of a leave from day %i to %i: type, start and end fixed: %o', (task, from, to, fixed) => {
  const parts = ['type', 'start', 'end'] as const;
  expect(parts.map((part) => isFixed(task, part, item('年假', 1, from, to)))).toEqual(fixed);
});

// The regular date itself no longer belongs to the trial: 1 March gets the hint, 2 March does not.
test('staff on trial read how much unpaid leave they may take', () => {
  const model = { regularDate: '2026-03-02' };
  expect(hintsFor('事假', model, dayjs('2026-03-01'))).toContain('试用期');
  expect(hintsFor('事假', model, dayjs('2026-03-02'))).not.toContain('试用期');
});

/**
 * Takes the last match in the document, since the same words may stand in more than one place and
 * an ambiguous locator would throw.
 */
const text = (words: string) => page.getByText(words, { exact: true }).last();
/**
 * Retries until the words are visible, so it also serves as the wait between two steps.
 */
const sees = (words: string) => expect.element(text(words)).toBeVisible();
const press = (words: string) => text(words).click();
const reason = () => page.getByPlaceholder('请填写休假原因，120字以内');
const scene = () => globals.myActions.currentScene;
const sent = async (path: string) => (await serverLog(path)).map(({ body }) => body);
const counts = () => serverLog('CalcEmployeeLeaveDays');

/** Monday in a March week that has no holidays, and the day after. */
const monday = dayjs(`${dayjs().year() + 1}-03-08`).add(
  (8 - dayjs(`${dayjs().year() + 1}-03-08`).day()) % 7,
  'day',
);
/**
 * monday falls between 8 and 14 March of next year, so both days lie in the future and within the
 * years the picker offers. Monday morning to Tuesday afternoon counts as 2 days, to Tuesday
 * morning as 1.5, to Monday afternoon as 1.
 */
const tuesday = monday.add(1, 'day');

/** Turns a wheel to one of its rows, however far away that is. */
async function turn(at: number, name: string) {
  const wheel = page.getByRole('radiogroup').nth(at);
  const wanted = wheel.getByRole('radio', { name, exact: true });
  // The rows of a wheel can depend on the wheels before it, as days do on the month, so the wanted
  // row may have to appear first.
  await expect.element(wanted).toBeInTheDocument();
  const place = (row: Element) => row.getBoundingClientRect().top;
  const chosen = wheel.element().querySelector('[aria-checked="true"]')!;
  // The distance in pixels from the chosen row to the wanted one, negative for a row further up;
  // one wheel event then covers it in a single move.
  const deltaY = Math.round(place(wanted.element()) - place(chosen));
  wheel.element().dispatchEvent(new WheelEvent('wheel', { deltaY, bubbles: true, cancelable: true }));
  // Waits until the wheel has settled on the row, so that the next wheel is not turned, nor the
  // picker confirmed, too early.
  await expect.element(wanted).toHaveAttribute('aria-checked', 'true');
}

async function pick(row: string, ...values: string[]) {
  await press(row);
  // One value for each wheel, from left to right and strictly one after the other.
  for (const [at, name] of values.entries()) await turn(at, name);
  await press('确定');
  // Wheels are found by their position on the page, so a picker that is still closing would be
  // mistaken for the next one.
  await expect.element(page.getByRole('radiogroup').first()).not.toBeInTheDocument();
}
/**
 * The formatted date keeps its leading zeros, as in "03", which is how the picker names months and
 * days.
 */
const pickTime = (row: string, date: dayjs.Dayjs, half: string) =>
  pick(row, ...date.format('YYYY-MM-DD').split('-'), half);

/**
 * The start also fills the empty end, so a first count is asked for there and a second after the
 * end is picked. Waiting for the 2 makes sure that the second has arrived.
 */
async function fillIn(kind: string) {
  await pick('假期类型', kind);
  await pickTime('开始时间', monday, '上午');
  await pickTime('结束时间', tuesday, '下午');
  await expect.element(text('2')).toBeVisible();
}

beforeEach(async () => {
  // The log is cleared after the scenes are up, so requests made while showing them are not
  // counted in a test.
  await showScenes([...listsScenes, ...applyScenes]);
  await clearServerLog();
});
afterEach(() => {
  phoneControls.reset();
  businessControls.persons.reset();
});

test('a leave is drafted, applied for with its papers, changed and cancelled', async () => {
  const picture = new OffscreenCanvas(30, 30);
  picture.getContext('2d')!.fillRect(0, 0, 30, 30);
  phoneControls.album.answer([await picture.convertToBlob()]);
  businessControls.persons.answer([{ id: '10013', displayName: '蒋晓雯', objectType: 'Users' }]);
  await page.getByRole('button', { name: '申请休假' }).click();
  await fillIn('年假');
  // Two items are the limit: the button goes with the second and comes back once that is deleted.
  await press('添加休假信息');
  await sees('休假信息2');
  await expect.element(page.getByText('添加休假信息')).not.toBeInTheDocument();
  await press('删除');
  await sees('添加休假信息');
  await reason().fill('陪家人出行');
  await press('添加');
  await expect.element(page.getByRole('button', { name: '删除图片' })).toBeVisible();
  await press('休假通知人');
  await sees('蒋晓雯');
  await page.getByRole('button', { name: '返回' }).last().click();
  await press('保存');
  await expect.poll(scene).toBe('vacation');

  // Emptied here so that the check further down can prove that the reopened form took its model
  // from the draft and did not ask the server again.
  await clearServerLog();
  await page.getByRole('button', { name: '申请休假' }).click();
  for (const words of ['年假', `${monday.format('YYYY-MM-DD')} 上午`, '2', '蒋晓雯']) await sees(words);
  await expect.element(reason()).toHaveValue('陪家人出行');
  // The general message is empty, so the text shown has to come from the entry in data.
  await failNext('Attendence/CommonInterface/StartAndMoveToLeaveApply', {
    body: { state: false, message: '', data: [{ message: '流程引擎维护中' }] },
  });
  await press('提交');
  await sees('流程引擎维护中');
  // Who is not asked whether it has arrived has read why it was refused.
  await failNext('Attendence/CommonInterface/StartAndMoveToLeaveApply', {
    body: { code: 500, msg: '假期额度不足' },
  });
  await press('提交');
  await sees('假期额度不足');
  // Nobody knows whether this one has arrived, nor does whoever comes back to it later.
  await failNext('Attendence/CommonInterface/StartAndMoveToLeaveApply', { kind: 'cut' });
  await press('提交');
  await sees('提交失败');
  await page.getByRole('button', { name: '返回' }).last().click();
  await press('保存');
  await expect.poll(scene).toBe('vacation');
  // The draft remembers the uncertain attempt, so the first press after reopening asks before it
  // sends.
  await page.getByRole('button', { name: '申请休假' }).click();
  await press('提交');
  await sees(perhapsSentText);
  await press('确定');
  await sees('提交成功');
  await expect.poll(scene).toBe('vacation');
  expect(await serverLog('GetLeaveApplyModel')).toEqual([]);
  // Earlier attempts may be in the log too; the last one is the application that was accepted.
  const application = (await sent('StartAndMoveToLeaveApply')).at(-1);
  expect(application).toEqual({
    leaves: [
      {
        attendenceItemName: '年假',
        attendenceItemCode: 'QJ01',
        startDate: monday.format('YYYY-MM-DD'),
        startTypeCode: 'AM',
        endDate: tuesday.format('YYYY-MM-DD'),
        endTypeCode: 'PM',
        daysCount: 2,
        remark: '陪家人出行',
      },
    ],
    files: [expect.stringMatching(/down\/file\?parment=.+/)],
    notifyPerson: ['10013'],
  });

  // A successful application leaves no draft behind, so the form opens empty.
  await page.getByRole('button', { name: '申请休假' }).click();
  await expect.element(reason()).toHaveValue('');
  await page.getByRole('button', { name: '返回' }).last().click();
  await page.getByRole('button', { name: '变更休假' }).click();
  await page.getByText('变更', { exact: true }).first().click();
  await expect.element(reason()).toHaveValue('陪家人出行');
  // Half a day less than before: 2 becomes 1.5.
  await pickTime('结束时间', tuesday, '上午');
  await sees('1.5');
  await press('提交');
  await sees(`结束时间：${tuesday.format('YYYY-MM-DD')} 上午`);
  await sees('1.5天');
  const [change] = await sent('StartAndMoveToLeaveChange');
  expect(change).toMatchObject({ leaves: [{ daysCount: 1.5, masterCode: `${change.leaveCode}-1` }] });

  await page.getByText('取消休假', { exact: true }).first().click();
  await press('确定');
  await sees('取消休假成功');
  await expect
    .element(page.getByText(`结束时间：${tuesday.format('YYYY-MM-DD')} 上午`))
    .not.toBeInTheDocument();
});

test('only the newest count of days holds, and nothing is sent before it', async () => {
  await page.getByRole('button', { name: '申请休假' }).click();
  await fillIn('年假');
  await reason().fill('有事');
  // Holds back the next count for four seconds, so that the press below falls while it is under
  // way.
  await failNext('Attendence/CommonInterface/CalcEmployeeLeaveDays', { delay: 4000 });
  await pickTime('结束时间', tuesday, '上午');
  await press('提交');
  await sees('请等待获取数据完毕之后再操作');
  await expect.element(text('1.5')).toBeVisible();
  // A failed count must also drop the 1.5 shown before; otherwise the next press would send a
  // number that belongs to another span.
  await failNext('Attendence/CommonInterface/CalcEmployeeLeaveDays', { status: 500 });
  await pickTime('结束时间', monday, '下午');
  await sees('请求天数出现问题');
  // The press that is refused asks again.
  await press('提交');
  await sees('休假信息1中的天数未获取到');
  // Two counts from filling in, one delayed, one failed, and one asked for by the refused press.
  await expect.poll(async () => (await counts()).length).toBe(5);
  await press('提交');
  await expect.poll(scene).toBe('vacation');
  // A new application without pictures sends an empty text for its files, whereas a cancellation
  // sends an empty list.
  expect(await sent('StartAndMoveToLeaveApply')).toMatchObject([{ leaves: [{ daysCount: 1 }], files: '' }]);
});

test('a form that was opened without its choices gets them when they are wanted', async () => {
  await failNext('Attendence/CommonInterface/GetLeaveApplyModel', { status: 500 });
  await page.getByRole('button', { name: '申请休假' }).click();
  await reason().fill('体检');
  await expect.poll(async () => (await serverLog('GetLeaveApplyModel')).length).toBe(1);
  // The first request has failed, so this press opens no picker but asks for the model again.
  await press('假期类型');
  await sees('请等待获获取数据');
  await expect.poll(async () => (await serverLog('GetLeaveApplyModel')).length).toBe(2);
  await fillIn('事假');
  await press('添加休假信息');
  await sees('假期类型为年假、福利年假时，才可合并假种添加新的休假信息。');
  await press('确定');
  expect(page.getByText('休假信息2').query()).toBeNull();
  await expect.element(reason()).toHaveValue('体检');
  await press('提交');
  await sees('当您休完全部年假（福利年假）后，方可申请无薪事假');
  expect(await sent('StartAndMoveToLeaveApply')).toEqual([]);
});

test('the form tells since when somebody works here, what is left of each leave, and for which child', async () => {
  const balance = (attendenceItemName: string, totalDays: number, remainingDays: number) => ({
    attendenceItemName,
    year: 2026,
    totalDays,
    remainingDays,
  });
  // One type has no name and must be left out of the picker. Then 育儿假 is its first row, and
  // confirming without turning the wheel chooses it, which brings up the child.
  const data = {
    beginWorkDate: '2010-07-01',
    employedDate: '2015-03-02',
    regularDate: '2015-09-02',
    workcity: '杭州市',
    socialSecurityCity: '苏州市',
    annualLeaveInfoColl: [balance('年假', 10, 6.5)],
    isAssignmentUser: true,
    assignmentLeaveInfoColl: [balance('探亲假', 20, 12)],
    childrenInfoModels: [{ cnName: '周可心', birthday: '2024-05-18' }],
    attendenceItems: [null, '育儿假'].map((attendenceItemName) => ({ attendenceItemName })),
  };
  await failNext('Attendence/CommonInterface/GetLeaveApplyModel', { body: { state: true, data } });
  await page.getByRole('button', { name: '申请休假' }).click();
  await press('个人基本信息');
  await press('假期详情');
  await sees('2010/07/01');
  await press('假期类型');
  await press('确定');
  await sees('2024年05月18日');
  // textContent joins cells without gaps: 年假2026106.5 is the name, the year 2026, 10 days in total
  // and 6.5 left.
  const shown = document.body.textContent;
  for (const line of [
    '参加工作2010/07/01入职2015/03/02转正2015/09/02',
    '工作城市杭州市',
    '社保缴纳地苏州市',
    '年假2026106.5探亲假20262012',
    '周可心2024年05月18日',
  ])
    expect(shown).toContain(line);
});

test('a leave has three papers at most, and the one that is taken out goes', async () => {
  phoneControls.album.answer([
    'IMG_20240516_171204.jpg',
    'IMG_20240318_101522.jpg',
    'IMG_20240516_092841.jpg',
  ]);
  await page.getByRole('button', { name: '申请休假' }).click();
  await press('添加');
  // Reads the stored draft and not the screen, so the test also shows that a removal reaches
  // storage.
  const papers = async () => {
    const { stateData } =
      await globals.storageUtil.getPersonalValue<LeaveFormDraft>('applyForVacationEditData');
    return stateData.files.map(({ filePath }) => filePath);
  };
  const remove = page.getByRole('button', { name: '删除图片' });
  await expect.poll(() => remove.elements().length).toBe(3);
  await press('添加');
  await sees('最多只能添加三张图片作为附件');
  const [first, , third] = await papers();
  await remove.nth(1).click();
  // Polled because the draft is written asynchronously. The order of the remaining pictures has to
  // stay.
  await expect.poll(papers).toEqual([first, third]);
  expect(remove.elements()).toHaveLength(2);
});

test('what was typed outlives a restart, and no other user sees it', async () => {
  await page.getByRole('button', { name: '申请休假' }).click();
  await reason().fill('搬家');
  // Stands for the restart: the form was not left by its back button, so nobody was asked about
  // saving and the draft must have been stored while typing.
  await showScenes([...listsScenes, ...applyScenes]);
  await signIn('linshuyao', 'lanfeng456');
  globals.myActions.jump('vacation');
  await page.getByRole('button', { name: '申请休假' }).last().click();
  await expect.element(reason()).toHaveValue('');

  await showScenes([...listsScenes, ...applyScenes]);
  await page.getByRole('button', { name: '申请休假' }).click();
  await expect.element(reason()).toHaveValue('搬家');
  await page.getByRole('button', { name: '返回' }).last().click();
  await press('不保存');
  await expect.poll(scene).toBe('vacation');
  await page.getByRole('button', { name: '申请休假' }).click();
  await expect.element(reason()).toHaveValue('');
});

test('of a granted leave a part that has not begun is deleted only after a question', async () => {
  const part = (attendenceItemName: string, startDate: string) => ({
    attendenceItemName,
    startDate,
    startTypeName: '上午',
    endDate: startDate,
    endTypeName: '下午',
    daysCount: 1,
    remark: '搬家',
  });
  // Both parts start next year, so neither has begun; still, only the second item can be deleted.
  const leaves = [part('年假', monday.format('YYYY-MM-DD')), part('福利年假', tuesday.format('YYYY-MM-DD'))];
  await failNext('Attendence/CommonInterface/GetLeaveChangeModel', {
    body: { state: true, data: { leaves } },
  });
  globals.myActions.jump('applyForVacation', { taskType: 'change', vacationCode: 'L1' });
  // The first round declines, and seeing 休假信息2 again at the start of the second proves that
  // nothing was deleted.
  for (const answer of ['取消', '确定']) {
    await sees('休假信息2');
    await press('删除');
    await sees('删除后如需恢复请关闭该流程，重新变更。您是否确定删除此条未开始的假期？');
    await press(answer);
  }
  await expect.element(page.getByText('休假信息2')).not.toBeInTheDocument();
  await sees('休假信息1');
});

test('a cancellation gives its reason, and its opener hears of it', async () => {
  const refresh = vi.fn();
  const params = { title: '取消休假', taskType: 'cancel', vacationCode: 'L-3102', refresh };
  globals.myActions.jump('applyForVacation', params);
  await sees('调休假');
  await press('提交');
  await sees('请填写取消原因');
  await page.getByPlaceholder('请填写取消原因，120字以内').fill('照常上班');
  // After this error the outcome counts as unknown: the opener is not told yet, and the next press
  // asks before sending again.
  await failNext('Attendence/CommonInterface/StartAndMoveToLeaveCancel', { status: 500 });
  await press('提交');
  await sees('取消失败');
  expect(refresh).not.toHaveBeenCalled();
  await press('提交');
  await sees(perhapsSentText);
  await press('确定');
  await expect.poll(scene).toBe('vacation');
  expect(refresh).toHaveBeenCalledOnce();
  // A cancellation names the leave by its code and carries no items.
  expect((await sent('StartAndMoveToLeaveCancel')).at(-1)).toEqual({
    leaveCode: 'L-3102',
    reason: '照常上班',
    files: [],
    notifyPerson: [],
  });

  // Whether another one has arrived is seen in the list.
  globals.myActions.jump('applyForVacation', { ...params, vacationCode: 'L-3103' });
  await page.getByPlaceholder('请填写取消原因，120字以内').fill('照常上班');
  await failNext('Attendence/CommonInterface/StartAndMoveToLeaveCancel', { kind: 'lost' });
  await press('提交');
  await sees('取消失败');
  await page.getByRole('button', { name: '返回' }).last().click();
  // One call came from the cancellation that succeeded, the other from leaving the form with an
  // uncertain one.
  expect(refresh).toHaveBeenCalledTimes(2);
});
