import { globals } from '@app/services/globals';
import { topRoute } from '@app/services/sceneRouter';
import { sql } from '@app/services/sqlite/sql';
import { today } from '@app/services/tools/days';
import { deliveryCheckRoomScenes } from '@app/view/deliveryCheckRoom/scenes';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { filterOf, withPlace } from './list/filter';
import type { UnitEntry } from './list/UnitRow';
import { newPicture } from './questions/question';
import { deliveryCheckBuildScenes } from './scenes';
import { deliveryCheckStore as store } from './store/deliveryCheckStore';
import { sendUnits } from './store/deliveryCheckUploader';
import { downloadUnits } from './store/download';
import {
  CHECK,
  type DeliveryRecord,
  FilterLocalResult,
  idOf,
  inspectionsIn,
  isSameUnit,
  keyOf,
  RECHECK,
} from './store/records';
import { askForUnits, listUnits } from './store/server';

const text = (content: string | RegExp) => page.getByText(content, { exact: true }).last();
const sees = (content: string | RegExp) => expect.element(text(content)).toBeVisible();
const press = (content: string | RegExp) => text(content).click();
const named = (name: string) => page.getByRole('button', { name, exact: true }).last();

/** Gives up what was entered. */
async function goBack() {
  await named('返回').click();
  await sees('确认放弃已填写的内容?');
  await press('确定');
}

async function photographPlace() {
  for (const place of ['方位图', '细节图']) {
    await named(`拍摄${place}`).click();
    await expect.element(named(`重新拍摄${place}`)).toBeVisible();
  }
}

const BUILD = 'DeliveryRectification/AcceptanceHousingApi';

const unit = (code: string, more: Partial<DeliveryRecord> = {}) =>
  ({
    code,
    houseCode: 'H',
    projectCode: 'P1',
    stageAreaCode: 'A1',
    checkType: '1',
    ...more,
  }) as DeliveryRecord;

test('units on the phone pass the filter by what is chosen, once each', () => {
  const units = [unit('a'), unit('b', { projectCode: 'P2' }), unit('c', { checkType: '0' })];
  const codes = (choice: Parameters<typeof filterOf>[0]) =>
    FilterLocalResult(filterOf(choice), units).map(({ code }) => code);
  expect(codes({ places: [[], []], types: [] })).toEqual(['a', 'b', 'c']);
  expect(codes({ places: [[], []], types: [0] })).toEqual(['c']);
  expect(codes({ places: [['P2'], ['P1']], types: [] })).toEqual(['b', 'a', 'c']);
  expect(
    codes({
      places: [
        ['P1', 'A1'],
        ['P1', 'A1'],
      ],
      types: [1],
    }),
  ).toEqual(['a']);
  expect(withPlace(['P1', 'A1', 'B1'], 0, 'P1')).toEqual([]);
});

function startApp() {
  const start = { key: 'start', component: async () => () => null };
  return showScenes([start, ...deliveryCheckBuildScenes, ...deliveryCheckRoomScenes]);
}

beforeEach(async () => {
  phoneControls.setOnline(true);
  phoneControls.album.answer(['IMG_20240402_143007.jpg']);
  await clearFaults();
  await startApp();
  await sql.hold();
  await createTables();
  await clearServerLog();
});

afterEach(() => sql.letGo());

test('another window can have the database unless the list is open', async () => {
  sql.letGo();
  const isHeld = async () =>
    (await navigator.locks.query()).held!.some(({ name }) => name?.startsWith('sqlite'));
  await expect.poll(isHeld).toBe(false);
  // For a page that does not come.
  await new Promise((opened) => store.openDatabase(opened));
  expect(await isHeld()).toBe(true);
  await expect.poll(isHeld).toBe(false);
  for (const _ of [1, 2]) {
    globals.myActions.jump('checkRoomList');
    await sees(/望潮府1幢1单元201室/);
    expect(await isHeld()).toBe(true);
    await named('返回').click();
    await expect.poll(isHeld).toBe(false);
  }
  await sql.hold();
});

test('a unit is saved whole or not at all, and never over what somebody else has there', async () => {
  const question = { code: 'Q1', acceptanceCategory: '房屋', remarks: "业主说 '裂'", enclosure: [] } as any;
  await store.addNoAcceptance(unit('K', { questionList: [question] }));
  const doubled = store.addNoAcceptance(unit('K', { questionList: [question, question] }));
  await expect(doubled).rejects.toThrow();
  const kept = await store.getNoAcceptance({ code: 'K', houseCode: 'H' });
  expect(kept?.questionList).toMatchObject([{ code: 'Q1', remarks: "业主说 '裂'" }]);

  // A download leaves alone what was entered since the last one.
  await store.addQuestion({ ...kept!.questionList[0], remarks: '改过' });
  const item = { code: 'K', checkType: 1, basisInfo: unit('K', { questionList: [question] }) };
  await store.addNoAcceptancelist({ list_HouseDate: [item] }, CHECK);
  expect((await store.getQuestionList({ code: 'K', houseCode: 'H' }))[0].remarks).toBe('改过');

  // Nor does it touch what a refused sending has left, with a problem that the form had not heard of.
  const late = { ...question, code: 'Q2', type: '0', delivery_id: 'KH' };
  await store.addQuestion(late);
  await store.keepEntries({ ...kept!, waterMeter: '12' });
  await store.addNoAcceptancelist({ list_HouseDate: [item] }, CHECK);
  const left = await store.getNoAcceptance({ code: 'K', houseCode: 'H' });
  expect(left).toMatchObject({ waterMeter: '12', questionList: { length: 2 } });

  // Of another user it takes what nobody has worked on, and no more.
  const untouched = { code: 'L', checkType: 1, basisInfo: unit('L') };
  await store.addNoAcceptancelist({ list_HouseDate: [untouched] }, CHECK);
  const { userInfo } = globals;
  globals.userInfo = { ...userInfo!, id: 'another' };
  await expect(store.addNoAcceptancelist({ list_HouseDate: [item, untouched] }, CHECK)).rejects.toThrow(
    '1套房屋保存失败，可能已由他人下载到本机',
  );
  expect(await store.getNoAcceptance({ code: 'L', houseCode: 'H' })).toBeDefined();
  for (const code of ['K', 'L']) await store.deleteNoAcceptance({ code, houseCode: 'H' });
  await sql.run("CREATE TRIGGER full BEFORE INSERT ON KVZDeliveryTable BEGIN SELECT RAISE(ABORT, ''); END");
  await expect(store.addNoAcceptancelist({ list_HouseDate: [untouched] }, CHECK)).rejects.toThrow(
    '1套房屋保存失败，请检查手机存储空间',
  );
  await sql.run('DROP TRIGGER full');
  globals.userInfo = userInfo;
  expect(await store.getNoAcceptance({ code: 'K', houseCode: 'H' })).toBeDefined();
  await store.deleteNoAcceptance({ code: 'K', houseCode: 'H' });
  expect(await sql.rows('SELECT * FROM KVZQuestionTable')).toEqual([]);
});

const createTables = () =>
  new Promise((created) => store.createNoAcceptance_table((isDone) => created(isDone)));

test('the next recheck of a unit brings the same problems, and leaves the results of the last one', async () => {
  const question = { code: 'Q1', remarks: '开裂', enclosure: [] } as any;
  const recheck = (code: string) => ({
    list_HouseDate: [{ code, checkType: 1, recheckInfo: unit(code, { questionList: [question] }) }],
  });
  const first = { code: 'R1', houseCode: 'H' };
  // Phones may have a table with room for one of them.
  const [{ sql: creation }] = await sql.rows("SELECT sql FROM sqlite_master WHERE name = 'KVZQuestionTable'");
  await sql.run('DROP TABLE KVZQuestionTable');
  await sql.run(creation.replace(/, PRIMARY KEY.*/, ')').replace(' code text', ' code text PRIMARY KEY'));
  await store.addNoAcceptancelist(recheck('R1'), RECHECK);
  const [judged] = await store.getQuestionList(first);
  await store.addQuestion({ ...judged, problemState: '5' });
  expect(await createTables()).toBe(true);

  await store.addNoAcceptancelist(recheck('R2'), RECHECK);
  expect(await store.getQuestionList({ code: 'R2', houseCode: 'H' })).toMatchObject([{ problemState: '' }]);
  expect(await store.getQuestionList(first)).toMatchObject([{ remarks: '开裂', problemState: '5' }]);
  for (const code of ['R1', 'R2']) await store.deleteNoAcceptance({ code, houseCode: 'H' });
});

test("the owner's refusal arrives as one, and a later download does not take back an entered one", async () => {
  const key = { code: 'K', houseCode: 'H' };
  const item = (answer: unknown) => ({
    list_HouseDate: [
      { code: 'K', checkType: 1, recheckInfo: unit('K', { isAgreeAcceptanceName: answer as any }) },
    ],
  });
  const answer = async () => (await store.getNoAcceptance(key))?.isAgreeAcceptanceName;
  await store.addNoAcceptancelist(item(false), RECHECK);
  expect(await answer()).toBe('0');
  await store.addNoAcceptancelist(item(true), RECHECK);
  expect(await answer()).toBe('1');
  await store.keepEntries({ ...(await store.getNoAcceptance(key))!, isAgreeAcceptanceName: '0' });
  await store.addNoAcceptancelist(item(true), RECHECK);
  expect(await answer()).toBe('0');
  await store.deleteNoAcceptance(key);
});

test('a unit can be changed once it was sent, and what was entered meanwhile stays until it is removed', async () => {
  const key = { code: 'K', houseCode: 'H' };
  await store.addNoAcceptance(unit('K', { save: '1', actualHouseName: '临江苑101室' }));
  // A colleague has finished this one, before its form was saved here.
  await store.addNoAcceptance(unit('L', { actualHouseName: '临江苑102室' }));
  await store.addQuestion({ code: 'FOUND', type: '0', delivery_id: 'LH' } as any);
  await failNext(`${BUILD}/CallBackInspectHouseInfo`, { isHeld: true, body: { state: true } });
  const sending = sendUnits(CHECK, [key]);
  await expect.poll(() => serverLog('CallBackInspectHouseInfo')).toHaveLength(1);
  globals.myActions.jump('checkRoomList');
  await press('待上传');
  await press(/临江苑101室/);
  await sees('该任务正在提交，请稍候');
  // Of a form that was open all the while.
  await store.addQuestion({ code: 'LATE', type: '0', delivery_id: idOf(key) } as any);
  const again = sendUnits(CHECK, [key]);
  await clearFaults();
  const left = [{ ...key, isFinished: true }];
  expect(await Promise.all([sending, again])).toEqual([left, left]);
  expect(await serverLog('CallBackInspectHouseInfo')).toHaveLength(1);
  expect(await store.getQuestionList(key)).toMatchObject([{ code: 'LATE' }]);
  for (const room of ['临江苑101室', '临江苑102室']) {
    await expect.element(page.getByText('已不在您的待办中，数据仍在本机').first()).toBeVisible();
    await named(`删除${room}`).click();
    await sees('删除后，本机保存的验房数据将无法恢复');
    await sees(room);
    await press('删除');
    await expect.element(page.getByText(new RegExp(room))).not.toBeInTheDocument();
  }
  expect(await store.getNoAcceptance(key)).toBeUndefined();
});

/** Brings one of the server's last units to the phone, with a finding, ready to be sent. */
async function inspected(fromEnd: number, picture = '') {
  const row = (await listUnits(CHECK, false)).at(-fromEnd)!;
  const key = keyOf(row);
  await downloadUnits(CHECK, [row], true);
  const finding = { code: `Q${key.code}`, type: '0', delivery_id: idOf(key), acceptanceCategory: '房屋' };
  await store.addQuestion({ ...finding, remarks: '开裂', detailsClassUrl: picture } as any);
  const record = (await store.getNoAcceptance(key))!;
  await store.keepEntries({ ...record, save: '1', acceptanceDate: today(), waterMeter: '7.50' });
  return key;
}

test('a unit whose answer was lost leaves the phone once the server has all of it, and only then', async () => {
  const submission = `${BUILD}/CallBackInspectHouseInfo`;
  // The server can be asked at once.
  const first = await inspected(1);
  await failNext(submission, { kind: 'lost' });
  expect(await sendUnits(CHECK, [first])).toEqual([]);
  expect(await serverLog(submission)).toHaveLength(1);

  // It cannot; the next sending is refused.
  const second = await inspected(1);
  const third = await inspected(2);
  await failNext(submission, { kind: 'lost' });
  await failNext(`${BUILD}/GetCheckList`, { kind: 'cut' });
  await expect(sendUnits(CHECK, [second, third])).rejects.toThrow('上传数据失败');
  const [question] = await store.getQuestionList(third);
  await store.addQuestion({ ...question, remarks: '开裂，已拍照' });
  expect(await sendUnits(CHECK, [second, third])).toEqual([{ ...third, isFinished: true }]);
  expect(await store.getNoAcceptance(second)).toBeUndefined();
  expect(await store.getQuestionList(third)).toMatchObject([{ remarks: '开裂，已拍照' }]);
  await store.deleteNoAcceptance(third);

  // The phone cannot clear it away at first.
  const fourth = await inspected(1);
  await sql.run("CREATE TRIGGER full BEFORE DELETE ON KVZDeliveryTable BEGIN SELECT RAISE(ABORT, ''); END");
  expect(await sendUnits(CHECK, [fourth])).toEqual([]);
  await sees('删除数据失败');
  await sql.run('DROP TRIGGER full');
  expect(await store.getNoAcceptance(fourth)).toBeDefined();
  expect(await sendUnits(CHECK, [fourth])).toEqual([]);
  expect(await store.getNoAcceptance(fourth)).toBeUndefined();
});

test('a refused picture keeps its own unit on the phone, and no other; a refused unit stays in its list', async () => {
  const units = [await inspected(1, 'document/1.jpg'), await inspected(2, 'document/2.jpg')];
  await failNext('DeliveryRectification/FileAcceptance/UploadFile', { body: { state: false } });
  const [kept, ...others] = await sendUnits(CHECK, units);
  expect(others).toEqual([]);
  const [sent] = units.filter(({ code }) => code !== kept.code);
  const [{ body }] = await serverLog('CallBackInspectHouseInfo');
  expect(body).toMatchObject([{ taskCode: sent.code }]);
  const onPhone = await Promise.all([kept, sent].map((key) => store.getNoAcceptance(key)));
  expect(onPhone).toEqual([expect.objectContaining(kept), undefined]);
  await store.deleteNoAcceptance(kept);

  const unknown = { code: 'K', houseCode: 'H' };
  await store.addNoAcceptance(unit('K'));
  expect(await sendUnits(CHECK, [unknown])).toEqual([unknown]);
  expect(await store.getList(CHECK, false)).toMatchObject([unknown]);
  await store.deleteNoAcceptance(unknown);
});

test('a picture whose answer was lost stands once in the problem', async () => {
  const key = await inspected(3);
  const [question] = await store.getQuestionList(key);
  const picture = newPicture('/storage/emulated/0/DCIM/Camera/IMG_20240516_092841.jpg');
  await store.addQuestion({ ...question, enclosure: [picture] });
  await failNext('DeliveryRectification/FileAcceptance/UploadFile', { kind: 'lost' });
  await expect(sendUnits(CHECK, [key])).rejects.toThrow('无有效的上传数据');
  expect(await sendUnits(CHECK, [key])).toEqual([]);
  const finished = (await listUnits(CHECK, true)).filter(isSameUnit(key));
  const [{ questionList }] = inspectionsIn(await askForUnits(CHECK, finished, -1), CHECK);
  expect(questionList).toMatchObject([{ enclosure: [{ materialFileType: 'jpg' }] }]);
});

test('an accepted recheck need not say so, but an error record is no receipt', async () => {
  const looked = {
    code: 'Q1',
    rectificationDate: '2024-03-01',
    rectificationRepeatDate: '2024-05-06',
  } as any;
  await store.addNoAcceptance(unit('K', { type: '1', save: '1', checkType: '0', questionList: [looked] }));
  const error = { status: 500, error: 'Internal Server Error', path: '/SubmitRecheckData' };
  await failNext(`${BUILD}/SubmitRecheckData`, { body: error });
  await expect(sendUnits(RECHECK, [{ code: 'K', houseCode: 'H' }])).rejects.toThrow('上传数据失败');
  await failNext(`${BUILD}/SubmitRecheckData`, { body: { list_FailedInspectData: [] } });
  expect(await sendUnits(RECHECK, [{ code: 'K', houseCode: 'H' }])).toEqual([]);
  // Before the handover the form shows this day.
  const [, { body }] = await serverLog('SubmitRecheckData');
  expect(body[0].recheckQuestionList).toMatchObject([{ recheckRectifyDate: '2024-05-06' }]);
});

test('a list and a download that fail say so', async () => {
  await failNext(`${BUILD}/GetCheckList`, { body: { state: false } });
  globals.myActions.jump('checkRoomList');
  await sees('数据错误，请稍后重试');
  await press('刷新');
  await failNext(`${BUILD}/GetCheckRoomPreRoom`, { status: 500 });
  await press(/望潮府1幢1单元201室/);
  await sees('数据请求失败');
  const nothing = { state: true, list_HouseDate: null, list_PrecheckData: [] };
  await failNext(`${BUILD}/GetCheckRoomPreRoom`, { body: nothing });
  await named('下载').click();
  await sees('未获取到验房数据，请稍后重试');
  await failNext(`${BUILD}/GetCheckList`, { status: 500 });
  await press('已完成');
  await sees('数据请求失败，请稍后重试');
});

test('many units come in parts, and the first ones stay when the network breaks off', async () => {
  const [row] = await listUnits(CHECK, false);
  const others = Array.from({ length: 60 }, (_, at) => ({ ...row, code: `none${at}` }));
  await failNext(`${BUILD}/GetCheckRoomPreRoom`, { delay: 1 });
  await failNext(`${BUILD}/GetCheckRoomPreRoom`, { kind: 'cut' });
  await expect(downloadUnits(CHECK, [row, ...others], false)).rejects.toThrow('数据请求失败');
  expect(await store.getList(CHECK, false)).toMatchObject([{ code: row.code }]);
  await store.deleteNoAcceptance(keyOf(row));
});

test('a unit that arrives after its list was left opens no form', async () => {
  globals.myActions.jump('checkRoomList');
  await failNext(`${BUILD}/GetCheckRoomPreRoom`, { isHeld: true });
  await press(/望潮府1幢1单元401室/);
  await expect.poll(() => serverLog('GetCheckRoomPreRoom')).toHaveLength(1);
  await named('返回').click();
  await expect.element(text('未验收')).not.toBeInTheDocument();
  await letGo();
  await expect.poll(() => store.getList(CHECK, false)).toHaveLength(1);
  expect(topRoute(globals.myActions.state).routeName).toBe('start');
  const [unitOnPhone] = await store.getList(CHECK, false);
  await store.deleteNoAcceptance(unitOnPhone);
});

test('a unit is inspected without a network; each picture is sent once', { timeout: 60_000 }, async () => {
  globals.myActions.jump('checkRoomList');
  await press(/望潮府1幢1单元201室/);
  await sees('收房信息');
  expect(await serverLog('GetCheckRoomPreRoom')).toMatchObject([{ query: { deliver: '-1' }, body: null }]);
  phoneControls.setOnline(false);
  await press('添加问题');
  await press('保存');
  await sees('请选择问题来源');
  await press('房屋');
  await press('空间布局');
  await press('套外');
  await press('./');
  await press('套内');
  await press('客厅');
  await press('验收项');
  await press('墙面');
  await press('问题描述');
  await press('空鼓');
  await press('开裂');
  await press('确定');
  await photographPlace();
  await press('保存');
  await press('委托人信息');
  for (const fact of ['周清和', '3301**********0021', '验房、收房']) await sees(fact);
  await named('返回').click();
  await page.getByLabelText('表底读数').first().fill('34');
  await page.getByLabelText('表体编码').nth(1).fill('D-7');
  await press('验收完成');
  await sees('网络不佳是否先进行暂存？');
  await press('确定');
  await sees('暂存成功');
  await press('已完成');
  await press('待上传');
  await sees(/望潮府1幢1单元201室/);

  phoneControls.setOnline(true);
  await failNext('DeliveryRectification/FileAcceptance/UploadFile', { body: { state: false } });
  await press('全部上传');
  await sees('无有效的上传数据');
  await press('全部上传');
  await sees('暂无内容');
  await press('全部上传');
  await sees('暂无待上传的房屋');
  const [{ body }] = await serverLog('CallBackInspectHouseInfo');
  const { userInfo } = globals;
  expect(body).toEqual([
    {
      ...{ taskCode: `CK${userInfo?.id?.slice(0, 4)}1`, houseCode: 'BH1', taskType: '1', checkDate: today() },
      ...{ inspectionUserCode: userInfo?.id, inspectionUserName: userInfo?.displayName },
      ...{ waterRead: '34', waterCode: '', electricRead: 0, electricCode: 'D-7', gasRead: 0, gasCode: '' },
      ...{ isAgreeAcceptanceCode: '1', actualAcceptanceDate: today(), goodQuestionList: [] },
      houseQuestionList: [
        {
          code: expect.stringMatching(
            /^[0-9A-F]{8}-[0-9A-F]{4}-4[0-9A-F]{3}-[89AB][0-9A-F]{3}-[0-9A-F]{12}$/,
          ),
          ...{ spaceLayCode: 'BS11', spaceLayName: '套内-客厅', remark: '' },
          ...{ engineeringCategoryCode: 'BI1', engineeringCategoryName: '墙面' },
          ...{ problemDescribeCode: 'BI1D1,BI1D2,', problemDescribeName: '空鼓,开裂,' },
        },
      ],
    },
  ]);
  const uploads = (await serverLog('UploadFile')).map(({ body: { file: _, ...fields } }) => fields);
  expect(uploads).toHaveLength(3);
  const [{ code }] = body[0].houseQuestionList;
  for (const className of ['InspectDetail', 'InspectDirection'])
    expect(uploads).toContainEqual({ className, code, fieldurl: '-1' });
  await press('已完成');
  await page
    .getByText(/望潮府1幢1单元201室/)
    .first()
    .click();
  await sees('34吨');
  await sees('D-7');
  await press('问题清单');
  await press('套内-客厅');
  await sees('问题详情');
  for (const fact of ['房屋', '墙面', '空鼓,开裂,']) await sees(fact);
  await expect.element(page.getByRole('button', { name: '查看图片' }).nth(1)).toBeVisible();
});

test('a search finds units on the phone and on the server, and says what became of each', async () => {
  const states = (room: string) =>
    page
      .getByRole('button')
      .filter({ hasText: room })
      .elements()
      .map((row) => /未验收|已完成|待上传/.exec(row.textContent)?.[0]);
  globals.myActions.jump('searchResultList', { selectedType: CHECK });
  const search = () => page.getByText('搜索', { exact: true }).click();
  await page.getByPlaceholder('请输入搜索内容').fill('1002室');
  await search();
  await expect.poll(() => states('1002室')).toEqual([]);
  await page.getByPlaceholder('请输入搜索内容').fill('902室');
  await search();
  await expect.poll(() => states('902室')).toEqual(['未验收']);
  await named('下载').click();
  await sees('下载成功');
  await expect.element(named('已下载')).toBeVisible();
  await press(/902室/);
  await press('暂存');
  await expect.poll(() => states('902室')).toEqual(['待上传']);
  await named('上传').click();
  await expect.poll(() => states('902室')).toEqual(['已完成']);
  expect((await serverLog('SearchList'))[0].query).toMatchObject({ type: '0', keyword: '1002室' });
});

test('the list asks for what the filter says, and forgets it with the next tab', async () => {
  globals.myActions.jump('checkRoomList');
  await press('预测楼号');
  for (const choice of ['望潮府', '二期', '2号楼']) await press(choice);
  await press('验收类型');
  await press('交付验房');
  await press('确定');
  await sees(/望潮府2幢1单元1102室/);
  await expect.element(page.getByText(/1单元201室/)).not.toBeInTheDocument();
  const place = { projectCode: 'P1', stageAreaCode: 'A2', buildingCode: 'A2B2' };
  expect((await serverLog('GetCheckFilterList'))[0].query).toMatchObject({
    ...place,
    checkType: '1',
    type: '0',
  });
  await press('待上传');
  await press('未验收');
  await sees(/望潮府1幢1单元401室/);
});

test('a saved unit with entries that were never saved is named, and not sent without them', async () => {
  const row = (await listUnits<UnitEntry>(CHECK, false)).findLast(
    ({ checkType }) => Number(checkType) === 1,
  )!;
  await downloadUnits(CHECK, [row], true);
  await store.setSaved(keyOf(row), '1');
  const openList = async () => {
    globals.myActions.jump('checkRoomList');
    await press('待上传');
    await sees(new RegExp(row.actualHouseName!));
  };
  await openList();
  await press(new RegExp(row.actualHouseName!));
  await page.getByLabelText('表底读数').first().fill('555');
  await press('添加问题');
  await page.getByLabelText('备注说明').fill('窗台渗水');
  await startApp();

  await openList();
  await press('全部上传');
  await sees(new RegExp(`^以下房屋有未保存的内容.*${row.actualHouseName}`, 's'));
  await press('关闭');
  expect(await serverLog('CallBackInspectHouseInfo')).toEqual([]);
  await press(new RegExp(row.actualHouseName!));
  await expect.element(page.getByLabelText('备注说明')).toHaveValue('窗台渗水');
  await goBack();
  const reading = page.getByLabelText('表底读数').first();
  await expect.element(reading).toHaveValue('555');
  await named('返回').click();
  await sees('确认放弃已填写的内容?');
  await press('取消');
  await expect.element(reading).toHaveValue('555');
  await press('暂存');
  await sees('暂存成功');
  await press('全部上传');
  await expect
    .poll(() => serverLog('CallBackInspectHouseInfo'))
    .toMatchObject([{ body: [{ waterRead: '555' }] }]);
  await sees('暂无内容');
});

test('a recheck is complete when every problem was looked at again', { timeout: 60_000 }, async () => {
  globals.myActions.jump('checkRoomList');
  await sees(/望潮府1幢1单元601室/);
  await failNext(`${BUILD}/GetRecheckList`, { isHeld: true });
  await press('复验');
  // A row of the other kind would open a form of this one.
  await expect.element(page.getByText(/望潮府1幢1单元601室/)).not.toBeInTheDocument();
  await clearFaults();
  await press(/望潮府2幢1单元302室/);
  // The app ends before a result is saved.
  await press('开始复验');
  await press('瓷砖');
  await press('已通过');
  await startApp();
  globals.myActions.jump('checkRoomList');
  await press('复验');
  await press(/望潮府2幢1单元302室/);
  await sees('请继续填写上次未保存的验房问题');
  await sees('复验结果');
  await goBack();
  await sees('收房信息');
  const look = async (problem: string, result?: string) => {
    await press('开始复验');
    await press(problem);
    await sees('复验结果');
    await press('保存');
    if (!result) {
      await sees('请选择复验状态');
      await named('返回').click();
    } else {
      await press(result);
      await page.getByLabelText('整改复验详细记录').fill(`${problem}已修补`);
      await press('保存');
    }
    await sees('复验记录清单');
    await sees(result ? '已复验' : '未复验');
    await named('返回').click();
    await sees('收房信息');
  };
  await look('瓷砖', '已通过');
  await look('墙面');
  await press('验收完成');
  await sees('复验未完成');
  expect(await serverLog('SubmitRecheckData')).toEqual([]);
  await look('墙面', '已通过');
  await press('添加问题');
  for (const choice of ['物品', '空间布局', '套外', '电梯厅', '验收项', '墙面']) await press(choice);
  await photographPlace();
  await press('保存');
  await press('新增问题清单');
  await sees('不完好');
  await named('返回').click();
  // An agreement of today can be corrected, also once it was saved.
  await press('暂存');
  await sees('暂存成功');
  await press('待上传');
  await press(/望潮府2幢1单元302室/);
  await press('否');
  await expect.element(page.getByText('实际收房日期')).not.toBeInTheDocument();
  // A refusal is none of the server's receipts.
  await failNext(`${BUILD}/SubmitRecheckData`, {
    body: { state: false, message: '该房屋正在整改' },
  });
  await press('验收完成');
  await sees('提交数据出现问题请是否暂存');
  await press('取消');
  await failNext(`${BUILD}/SubmitRecheckData`, { kind: 'lost' });
  await press('验收完成');
  await sees('未验收');
  const [, { body }] = await serverLog('SubmitRecheckData');
  const ownId = globals.userInfo?.id;
  const passed = { recheckState: '5', recheckRectifyDate: today() };
  const added = {
    ...{ questionType: 0, spaceLayout: 'BS21', spaceLayoutName: '套外-电梯厅', remark: '' },
    ...{ checkItems: 'BI1', checkItemsName: '墙面', questionScribe: '0', questionScribeName: '不完好' },
    problemCode: expect.any(String),
  };
  const { taskCode } = body[0];
  expect(body).toEqual([
    {
      ...{ checkDate: today(), taskCode: `RC${ownId?.slice(0, 4)}2`, houseCode: 'BH2', source: '1' },
      ...{ userID: ownId, userName: globals.userInfo?.displayName, isAgree: false, newQuestionList: [added] },
      recheckQuestionList: ['墙面', '瓷砖'].map((problem, at) => ({
        ...{ ...passed, recheckRectifyRecord: `${problem}已修补`, problemCode: `${taskCode}-Q${at + 1}` },
      })),
    },
  ]);
  await expect.element(page.getByText(/望潮府2幢1单元302室/)).not.toBeInTheDocument();
  await press('已完成');
  await press(/望潮府2幢1单元302室/);
  await sees('客户类型');
  await press('新增问题清单');
  await sees('套外-电梯厅');
  await named('返回').click();
  await press('复验问题清单');
  await expect.element(page.getByText('复验已通过').nth(1)).toBeVisible();
  await press('瓷砖');
  await sees('瓷砖已修补');
});

test('a stored problem that lacks its source can be saved in a unit without finishing', async () => {
  const unitKey = { code: 'K', houseCode: 'H' };
  const codes = { spaceLayoutCode: 'S', engineeringCategoryCode: 'I' };
  const data = { ...codes, code: 'Q1', type: '0', delivery_id: idOf(unitKey), enclosure: [] } as any;
  await store.addNoAcceptance(unit('K'));
  await store.addQuestion(data);
  globals.myActions.jump('checkRoomQuestionEdit', { editType: 0, deliveryType: '毛坯', data });
  await press('物品');
  await sees('交付标准毛坯不可选择问题来源为物品');
  await press('保存');
  await expect.poll(() => store.getQuestionList(unitKey)).toMatchObject([{ acceptanceCategory: '房屋' }]);
  await store.deleteNoAcceptance(unitKey);
});

test('a problem whose saving the app did not outlive is no draft of the next one', async () => {
  const key = { code: 'K', houseCode: 'H' };
  const question = { code: 'Q1', type: '0', delivery_id: idOf(key), remarks: '开裂', enclosure: [] } as any;
  const name = `deliveryQuestion${idOf(key)}:${idOf(key)}`;
  const kept = () => globals.storageUtil.getPersonalValue(name).catch(() => undefined);
  const open = async () => {
    await globals.storageUtil.setPersonalValue(name, { of: idOf(key), entries: question });
    globals.myActions.jump('checkRoomQuestionEdit', {
      editType: 0,
      taskCode: key.code,
      houseCode: key.houseCode,
    });
  };
  await open();
  await expect.element(page.getByLabelText('备注说明')).toHaveValue('开裂');
  await goBack();
  await store.addNoAcceptance(unit('K'));
  await store.addQuestion(question);
  await open();
  // Once it is known to be the next one.
  await expect.poll(kept).not.toMatchObject({ entries: { code: 'Q1' } });
  await page.getByLabelText('备注说明').fill('空鼓');
  await expect.poll(kept).toMatchObject({ entries: { remarks: '空鼓' } });
  expect((await kept()).entries.code).not.toBe('Q1');
  await store.deleteNoAcceptance(key);
});

test('rooms and check items that a weak line kept from the phone come when they are wanted', async () => {
  await sql.runAsOne([['DELETE FROM KVZSpaceLayoutIn'], ['DELETE FROM KVZProblemDescribe']]);
  await failNext('DeliveryRectification/SpaceLayoutAPPNew/GetSpaceLayoutList', { isHeld: true });
  globals.myActions.jump('checkRoomQuestionEdit', { editType: 0, taskCode: 'K', houseCode: 'H' });
  await press('空间布局');
  // The rest of the form does not wait for them.
  await page.getByPlaceholder('请输入备注').click();
  await letGo();
  await press('套内');
  await press('客厅');
  await press('验收项');
  await sees('墙面');
  expect(await store.getSpaceLayoutIn()).toHaveLength(2);
});

test('rooms that did not come are asked for again with the next unit that is taken along, and no sooner', async () => {
  await sql.runAsOne([['DELETE FROM KVZSpaceLayoutIn']]);
  const path = 'DeliveryRectification/SpaceLayoutAPPNew/GetSpaceLayoutList';
  await failNext(path, { status: 500, isHeld: true });
  globals.myActions.jump('checkRoomList');
  await named('下载').click();
  await sees('下载成功');
  await letGo();
  await sees('空间布局获取出现问题');
  expect(await serverLog(path)).toHaveLength(1);
  await named('下载').click();
  await expect.poll(store.getSpaceLayoutIn).toHaveLength(2);
});
