import { clearNoNum } from '@app/components/inspection/meter';
import { DeliveryCheckRoomApi } from '@app/services/api/DeliveryCheckRoomApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { sql } from '@app/services/sqlite/sql';
import { today } from '@app/services/tools/days';
import { rest } from '@app/services/tools/rest';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { type Finding, newFinding, saveFinding, withPhoto } from './check/findings';
import { deliveryCheckRoomScenes } from './scenes';
import { localKey, ownCode, deliveryCheckRoomStore as store } from './store/deliveryCheckRoomStore';
import { keepTasks } from './store/keptTasks';
import { reviewDataStore } from './store/reviewDataStore';
import { isUnderWay, postpone, submitTask } from './store/submission';
import { CHECK, REVIEW } from './store/tables';
import { clearArrived, releaseOldTasks, type TaskRow, tasksOnPhone } from './store/tasks';

const text = (content: string | RegExp) => page.getByText(content, { exact: true }).last();
const sees = (content: string | RegExp) => expect.element(text(content)).toBeVisible();
const press = (content: string | RegExp) => text(content).click();
const named = (name: string) => page.getByRole('button', { name, exact: true }).last();

const PICTURE = 'IMG_20240402_143007.jpg';
const HOUSE = /^杭州市望潮府一期1幢1单元201室周启明/;
const INSPECT = 'HouseDelivery/HouseDeliveryInspectApp';

async function startApp() {
  await showScenes([{ key: 'start', component: async () => () => null }, ...deliveryCheckRoomScenes]);
  globals.myActions.jump('deliveryCRHome');
}

beforeEach(async () => {
  phoneControls.setOnline(true);
  phoneControls.camera.answer([PICTURE]);
  await clearFaults();
  await clearServerLog();
  await startApp();
});

test.for([
  ['12.3456', '12.345'],
  ['1.2345.6', '1.234'],
  ['1..2', '1.2'],
  ['3.1a4b5c6', '3.145'],
  ['-3', '3'],
  ['007', '7'],
  ['000', '0'],
  ['0012.5', '0012.5'],
  ['5.', '5.'],
  ['.12345', '.12345'],
  ['abc', ''],
])('the reading %s becomes %s', ([typed, left]) => {
  expect(clearNoNum(typed)).toBe(left);
});

async function sign() {
  await press('业主签署验房单');
  const field = page.getByRole('img', { name: '签字区域' });
  await expect.element(field).toBeVisible();
  await press('确定');
  await sees('请编写签名');
  await press('确定');
  await userEvent.click(field, { position: { x: 60, y: 90 } });
  await named('确定').click();
  await expect.element(page.getByRole('img', { name: '业主签字' })).toBeInTheDocument();
}

test('a signature lies as it was written, also on a field that has grown or turned since', async () => {
  const signed: string[] = [];
  // The keyboard of the form below is still up.
  await page.viewport(360, 420);
  jumpToPage('signatureView', { callback: (picture: string) => signed.push(picture) });
  const field = page.getByRole('img', { name: '签字区域' });
  await expect.element(field).toBeVisible();
  await page.viewport(360, 800);
  await userEvent.click(field, { position: { x: 60, y: 600 } });
  await page.viewport(800, 360);
  await userEvent.click(field, { position: { x: 50, y: 30 } });
  await named('确定').click();
  await page.viewport(360, 800);
  const picture = await createImageBitmap(await (await fetch(signed[0])).blob());
  const pen = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!;
  pen.drawImage(picture, 0, 0);
  const isInk = (x: number, y: number) =>
    pen.getImageData(x * devicePixelRatio, y * devicePixelRatio, 1, 1).data[0] < 128;
  expect([isInk(600, 220), isInk(50, 30), isInk(60, 200), picture.width > picture.height]).toEqual([
    true,
    true,
    false,
    true,
  ]);
});

async function addFinding() {
  await press('添加验房问题');
  await press('二级空间布局');
  await press('客厅');
  await press('地面');
  await press('瓷砖');
  await press('空鼓');
  await press('完成');
  for (const kind of ['方位图', '细节图']) {
    await named(`拍摄${kind}`).click();
    await expect.element(named(`重新拍摄${kind}`)).toBeVisible();
  }
  await press('保存');
  await sees('添加验房问题');
}

test('a flat is inspected without a network and sent later, each file once', {
  timeout: 60_000,
}, async () => {
  await press(HOUSE);
  await sees('开始验房');
  phoneControls.setOnline(false);
  await addFinding();
  for (const [meter, reading] of Object.entries({ 水表底数: '12', 电表底数: '3.4', 燃气底数: '56' }))
    await page.getByLabelText(meter).fill(reading);
  await press('是');
  await sign();
  await named('保存').click();
  await sees('保存成功');
  // Somebody else has inspected the same flat with this phone.
  const [{ taskCode }] = await sql.rows('SELECT taskCode FROM DRCCheckAndAcceptTable');
  const ofOther = { taskCode, userCode: 'another', fileCode: 'crack' };
  await sql.insert('DRCImgList', ofOther);
  await named('提交').click();
  await sees('暂无网络，请稍后重试！');
  await press('关闭');

  phoneControls.setOnline('cellular');
  await failNext('HouseAcceptance/File/Upload', { status: 500 });
  await named('提交').click();
  await press('是');
  await sees('有一张图片上传失败');
  // One that gets lost on its way goes again by itself.
  await failNext('HouseAcceptance/File/Upload', { kind: 'cut' });
  const refusal = { state: false, message: '房屋信息正在同步，请稍后提交' };
  await failNext(`${INSPECT}/CallBackInspectHouseInfo`, { body: refusal });
  await named('提交').click();
  await press('是');
  await sees(refusal.message);
  await sees('待上传');
  await page.getByRole('checkbox').click();
  // The server has the flat, and then the network is gone again.
  await failNext(`${INSPECT}/GetInspectHouseTaskList`, { kind: 'cut' });
  await press('上传');
  await sees('共提交 1 个任务,成功 1 个,');
  await press('待完成');
  await sees('以上为上次加载的任务');
  await expect.element(page.getByText(HOUSE)).not.toBeInTheDocument();

  const uploads = await serverLog('File/Upload');
  expect(uploads.map(({ status }) => status).filter((status) => status === 200)).toHaveLength(3);
  expect(uploads).toHaveLength(5);
  const [{ body: refused }, { body }] = await serverLog('CallBackInspectHouseInfo');
  const reference = expect.stringMatching(/^[0-9a-f]{32}$/);
  const { userInfo } = globals;
  const record = {
    ...{ taskCode: `YF-${userInfo?.id}-1`, saleRecordCode: 'S001' },
    ...{ inspectionUserCode: userInfo?.id, inspectionUserName: userInfo?.displayName },
    ...{ waterRead: '12', electricRead: '3.4', gasRead: '56', customerSignRoot: reference },
  };
  const finding = {
    ...{ spaceLayCode: 'SLI2', spaceLayName: '客厅', acceptCode: 'CI03', acceptName: '瓷砖', remark: '' },
    problemDescribeList: [{ code: expect.any(String), name: '空鼓' }],
    imglist: ['1', '2'].map((fileType) => ({ fileCode: reference, fileRoot: reference, fileType })),
  };
  const day = today();
  expect(refused).toEqual({
    ...{ ...record, housecode: 'H001', customerSign: 4, checkDate: day.replaceAll('-', '/') },
    spaceLayoutList: [finding],
  });
  expect(body).toEqual({
    ...{ ...record, houseCode: 'H001', customerSign: '4', checkDate: day },
    spaceLayoutList: [finding],
  });
  // The server knows a picture by its reference alone.
  for (const { fileCode, fileRoot } of [refused, body].flatMap((sent) => sent.spaceLayoutList[0].imglist))
    expect(fileCode).toBe(fileRoot);
  expect(await sql.rows('SELECT * FROM DRCImgList')).toMatchObject([ofOther]);
  await store.deleteTableWhereTaskCode(String(taskCode), CHECK, 'another');
  await press('已完成');
  await sees('杭州市望潮府一期1幢1单元201室周启明验收任务');
});

test('sending a first inspection leaves the re-inspection of the same house alone', {
  timeout: 60_000,
}, async () => {
  await press('复验');
  // Its first inspection is still to do, too.
  await press(/1幢1单元502室沈若云/);
  await press('开始复验');
  await press('客厅');
  for (const remark of ['已修补', '，待复查']) {
    await named('复验备注').click();
    const field = page.getByRole('textbox').last();
    await expect.element(field).toHaveFocus();
    await userEvent.keyboard(remark);
    (field.element() as HTMLElement).blur();
    await expect.element(page.getByRole('textbox')).not.toBeInTheDocument();
  }
  await sees('已修补，待复查');
  await press('通过');
  await press('完成');
  await sees('复验通过');
  phoneControls.setOnline(false);
  await sees('网络中断，请检查网络');
  await named('返回').click();
  await sign();
  await named('保存').click();
  await sees('保存成功');
  phoneControls.setOnline(true);
  await store.clearDataWithTaskCode('H004S004', CHECK);
  await press('继续复验');
  await sees('复验通过');
  await press('未复验');
  await named('完成').click();
  await sees('复验未通过');
  await named('返回').click();
  const ofReview = "taskCode LIKE 'H004S004%'";
  const [{ fileRoot }] = await sql.rows(`SELECT fileRoot FROM DRCReviewImg WHERE ${ofReview}`);
  const picture = String(fileRoot).replace('file://', '');
  expect(await host.files.exists(picture)).toBe(true);
  await named('提交').click();
  await sees('提交成功');
  const [{ body }] = await serverLog('ReinspectionTaskSave');
  const results = body.reinspectionItemList.map((item: any) => [
    item.problemReviewReinspectionState,
    item.remark,
  ]);
  expect(results.sort()).toEqual([
    ['1', '已修补，待复查'],
    ['3', ' '],
  ]);
  expect(body).toMatchObject({
    ...{ houseCode: 'H004', saleRecordCode: 'S004', reviewCheckDate: today().replaceAll('-', '/') },
    ...{ reinspectionUserCode: ownCode(), customerSignRoot: expect.stringMatching(/^[0-9a-f]{32}$/) },
  });
  expect(await sql.rows(`SELECT * FROM DRCReinspectionInfo WHERE ${ofReview}`)).toEqual([]);
  expect(await host.files.exists(picture)).toBe(false);
});

test('a finding is saved whole or not at all, and only old tasks are given back', async () => {
  await sees(/1幢1单元302室许文琳/);
  const photo = (fileType: string) => ({ localRoot: PICTURE, fileCode: `f${fileType}`, fileType });
  const finding: Finding = {
    ...newFinding(),
    selectedSecondSpace: { code: 'S', name: '客厅' },
    items: [{ code: 'I', name: '墙面', problem: '1' }],
    selectedProblems: [{ code: 'P', name: "业主说 'x'" }],
    orientationImage: photo('1'),
    detailImage: photo('2'),
  };
  // The newest ones stay.
  const others = 'abcde'
    .split('')
    .reduce((all, fileCode) => withPhoto(all, { ...photo('3'), fileCode }), finding);
  expect(others.othersImage.map(({ fileCode }) => fileCode).join('')).toBe('edcb');
  const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();
  const worked = { taskCode: 'K', userCode: ownCode(), checkDate: daysAgo(31), awaitForUpdate: 0 };
  await sql.insert('DRCCheckAndAcceptTable', worked);
  // A second press, or one after the app was ended in the middle, makes no second finding.
  const uuidOfNew = crypto.randomUUID();
  for (const _ of [1, 2]) await saveFinding('K', { ...finding, uuid: uuidOfNew });
  expect(await sql.rows('SELECT uuid FROM DRCSpaceLayResult WHERE taskCode = ?', ['K'])).toHaveLength(1);
  const [{ uuid }] = await sql.rows('SELECT uuid FROM DRCSpaceLayResult WHERE taskCode = ?', ['K']);
  await sql.run('ALTER TABLE DRCProblemDescribeNew RENAME TO gone');
  await expect(saveFinding('K', { ...finding, detailImage: photo('3') }, String(uuid))).rejects.toThrow();
  await sql.run('ALTER TABLE gone RENAME TO DRCProblemDescribeNew');
  const pictures = await sql.rows('SELECT fileCode FROM DRCImgList WHERE taskCode = ?', ['K']);
  expect(pictures).toEqual([{ fileCode: 'f1' }, { fileCode: 'f2' }]);

  const rows = [
    ['old', daysAgo(31), 0],
    ['waiting', daysAgo(31), 1],
    ['young', daysAgo(29), 0],
  ];
  for (const [taskCode, editDate, awaitForUpdate] of rows)
    await sql.insert('DRCReviewProjectDetails', {
      ...{ taskCode, editDate, awaitForUpdate, taskCodeNet: `FY-${taskCode}` },
    });
  const ofOther = { taskCode: 'old', userCode: 'other', editDate: daysAgo(31), awaitForUpdate: 1 };
  await sql.insert('DRCReviewProjectDetails', ofOther);
  await releaseOldTasks();
  await expect
    .poll(() => serverLog('UpdateTaskState'))
    .toMatchObject([{ query: { taskCode: 'FY-old', taskStatus: '0' } }]);
  expect(await sql.rows('SELECT taskCode FROM DRCCheckAndAcceptTable')).toEqual([{ taskCode: 'K' }]);
  expect(await sql.rows('SELECT taskCode, userCode FROM DRCReviewProjectDetails')).toEqual([
    { taskCode: 'waiting', userCode: null },
    { taskCode: 'young', userCode: null },
    { taskCode: 'old', userCode: 'other' },
  ]);
  await Promise.all([
    store.clearDataWithTaskCode('old', REVIEW),
    store.clearDataWithTaskCode('young', REVIEW),
    store.clearDataWithTaskCode('waiting', REVIEW),
    store.clearDataWithTaskCode('K', CHECK),
  ]);
});

test('problems are stored once, follow the server until one is judged, and then stay', async () => {
  await store.dbInit();
  const url = DeliveryCheckRoomApi.GetRepeatedAcceptListData;
  const listed = (await ask<TaskRow[]>({ url, body: { loginCode: ownCode() } }))!;
  // They come along with the list.
  await expect.poll(() => serverLog('GetReinspectionInfo')).toHaveLength(listed.length);
  const [, task] = listed;
  const { taskCode: taskCodeNet, houseCode = '', saleRecordCode } = task;
  const asked = { taskCode: 'T', taskCodeNet, houseCode, saleRecordCode };
  const codes = async () => (await reviewDataStore.itemsOf('T')).map(({ problemCode }) => problemCode);
  await Promise.all([reviewDataStore.getReviewData(asked), reviewDataStore.getReviewData(asked)]);
  const first = await codes();
  expect(new Set(first).size).toBe(first.length);
  const answer = (...problems: string[]) =>
    failNext('Rectification/GetReinspectionInfo', {
      body: { state: true, data: problems.map((problemCode) => ({ problemCode })) },
    });
  await answer();
  await reviewDataStore.renew(asked);
  expect(await codes()).toEqual(first);
  await answer('new', 'other');
  await reviewDataStore.renew(asked);
  expect(await codes()).toEqual(['new', 'other']);

  // The answer is on its way when the first one is judged.
  await failNext('Rectification/GetReinspectionInfo', {
    isHeld: true,
    body: { state: true, data: [{ problemCode: 'late' }] },
  });
  await clearServerLog();
  const renewed = reviewDataStore.renew(asked);
  await expect.poll(() => serverLog('GetReinspectionInfo')).toHaveLength(1);
  await reviewDataStore.judge('T', 'new', '1', ' ', { taskCode: 'T', userCode: ownCode() });
  await clearFaults();
  await renewed;
  await reviewDataStore.renew(asked);
  expect(await reviewDataStore.itemsOf('T')).toMatchObject([{ problemCode: 'new', remark: ' ' }, {}]);
  await store.clearDataWithTaskCode('T', REVIEW);
  store.dbClose();
});

test('two re-inspections of one flat keep their results apart, also those of an earlier version', async () => {
  const rows = page.getByText(/3幢1单元502室/);
  const open = async (at: number) => {
    await expect.element(rows.nth(1)).toBeVisible();
    await rows.nth(at).click();
    await press('开始复验');
    await sees('验收记录');
  };
  await press('复验');
  await open(0);
  await press('未复验');
  await press('通过');
  await press('完成');
  await sees('复验通过');
  await named('返回').click();
  await sees('开始复验');
  await named('返回').click();
  await press('否');
  await open(1);
  await sees('未复验');
  await expect.element(page.getByText('复验通过')).not.toBeInTheDocument();

  const own = { userCode: ownCode(), taskCode: 'HS' };
  await sql.run('CREATE TABLE DRCReviewSource (userCode text, taskCode text, taskCodeNet text)');
  await sql.insert('DRCReviewSource', { ...own, taskCodeNet: 'N' });
  await sql.insert('DRCReinspectionInfo', { ...own, problemCode: 'judged before' });
  await store.dbInit();
  expect(await reviewDataStore.itemsOf('HSN')).toMatchObject([{ problemCode: 'judged before' }]);
  await store.clearDataWithTaskCode('HSN', REVIEW);
  store.dbClose();
});

test('findings of a visit that the app did not survive stay, whatever becomes of the next one', async () => {
  await store.dbInit();
  await saveFinding('H002S002', { ...newFinding(), uuid: 'before' });
  const isSaved = () =>
    sql.rows('SELECT uuid, isSaved FROM DRCSpaceLayResult WHERE taskCode = ?', ['H002S002']);
  await press(/1幢1单元302室许文琳/);
  await expect.poll(isSaved).toEqual([{ uuid: 'before', isSaved: 1 }]);
  await addFinding();
  await named('返回').click();
  await sees(/^是否保存数据\s选择“否”将删除本次新增的1条验房问题$/);
  await press('否');
  await expect.poll(isSaved).toEqual([{ uuid: 'before', isSaved: 1 }]);
  await store.clearDataWithTaskCode('H002S002', CHECK);
  store.dbClose();
});

test('a finding opens with all that was entered, and can be changed and removed', async () => {
  await press(/1幢1单元302室许文琳/);
  await addFinding();
  await press('查看问题清单');
  await sees(/^1\s套内\/客厅$/);
  await sees('地面/瓷砖');
  await press('空鼓');
  for (const entry of ['客厅', '地面', '瓷砖', '1.空鼓']) await sees(entry);
  await press('二级空间布局');
  await sees('空间布局不可修改');
  await page.getByLabelText('备注说明').fill('门口两块');
  await named('拍摄其他').click();
  await expect.element(named('重新拍摄其他')).toBeInTheDocument();
  await press('一级验收项');
  for (const choice of ['墙面', '开裂', '空鼓', '完成']) await press(choice);
  await expect.element(page.getByText('二级验收项')).not.toBeInTheDocument();
  await press('保存');
  await press('开裂;空鼓;');
  await expect.element(page.getByLabelText('备注说明')).toHaveValue('门口两块');
  const types = await sql.rows('SELECT fileType FROM DRCImgList');
  expect(types.map(({ fileType }) => fileType).sort()).toEqual(['1', '2', '3']);
  await named('删除').click();
  await sees('请确认是否删除该条验房问题?');
  await press('确定');
  await sees('暂无数据');
  for (const table of ['DRCSpaceLayResult', 'DRCProblemDescribeNew', 'DRCImgList'])
    expect(await sql.rows(`SELECT * FROM ${table}`)).toEqual([]);
});

test('on a phone that is new to inspections a flat waits for the rooms, and a tap fetches those that did not come', async () => {
  const rooms = 'HouseDelivery/SpaceLayoutAPP/GetSpaceLayoutList';
  await expect.poll(() => sql.rows('SELECT * FROM DRCSpaceLayout')).toHaveLength(1);
  await clearServerLog();
  await failNext(rooms, { isHeld: true, kind: 'cut' });
  await sql.runAsOne(['', 'In', 'Out'].map((part) => [`DELETE FROM DRCSpaceLayout${part}`]));
  await press(/1幢1单元302室许文琳/);
  await expect.poll(() => serverLog(rooms)).toHaveLength(1);
  // Longer than a page takes to open.
  await rest(500);
  expect(page.getByText('开始验房').elements()).toEqual([]);
  await letGo();
  await sees('请求失败');
  await failNext(rooms, { kind: 'cut' });
  await press('添加验房问题');
  await expect.poll(() => serverLog(rooms)).toHaveLength(2);
  await press('二级空间布局');
  await sees('客厅');
});

test('a list that could not be loaded is not empty, and comes with the network, as do the rooms', async () => {
  await sees(/1幢1单元302室许文琳/);
  await keepTasks(CHECK, []);
  phoneControls.setOnline(false);
  await startApp();
  await sees('哇！好像没网了呀');
  await sql.run('DELETE FROM DRCSpaceLayout');
  phoneControls.setOnline(true);
  await sees(/1幢1单元302室许文琳/);
  await expect.poll(() => sql.rows('SELECT * FROM DRCSpaceLayout')).toHaveLength(1);
});

test('a line on which no answer comes keeps nobody from the flats that the phone knows', async () => {
  await sees(/1幢1单元302室许文琳/);
  for (const status of [undefined, 500]) {
    await failNext(`${INSPECT}/GetInspectHouseTaskList`, { isHeld: true, status });
    await startApp();
    const row = text(/1幢1单元302室许文琳/);
    await expect.element(row).toBeVisible();
    const { top } = row.element().getBoundingClientRect();
    await letGo();
    await expect.element(page.getByTestId('refreshing')).not.toBeInTheDocument();
    expect(row.element().getBoundingClientRect().top).toBe(top);
  }
});

test('a list that is still awaited does not say that there is nothing, whatever comes for the other kind', async () => {
  await sees(/1幢1单元302室许文琳/);
  await failNext(`${INSPECT}/GetInspectHouseTaskList`, { delay: 1000 });
  await failNext('Rectification/GetReinspectionTask', { isHeld: true, times: 2 });
  await startApp();
  await keepTasks(REVIEW, []);
  await press('复验');
  await rest(2000);
  await expect.element(page.getByTestId('refreshing')).toBeInTheDocument();
  await expect.element(page.getByText('暂无内容')).not.toBeInTheDocument();
  await letGo();
  await sees(/3幢1单元201室周启明/);
});

test('a flat in which something was found stays in sight, also when its form was never saved', async () => {
  const filter = page.getByPlaceholder('请输入筛选关键词').first();
  await filter.fill('302室');
  await press(/1幢1单元302室许文琳/);
  await addFinding();
  await named('返回').click();
  await press('否');
  await expect.poll(() => sql.rows('SELECT taskCode FROM DRCCheckAndAcceptTable')).toEqual([]);
  // Longer than the lists take to hear of it.
  await rest(300);
  await expect.element(filter).toHaveValue('302室');

  await press(/1幢1单元302室许文琳/);
  await addFinding();
  await startApp();
  await sees(/1幢1单元302室许文琳验收任务（进行中）$/);
  await failNext(`${INSPECT}/GetInspectHouseTaskList`, { body: { state: true, data: [] } });
  eventBus.emit('updateListForCR');
  await press('待上传');
  await sees('已不在您的待办中，数据仍在本机');
  await press('修改');
  await press('查看问题清单');
  await press('地面/瓷砖');
  await named('删除').click();
  await press('确定');
  await sees('暂无数据');
  await expect.element(page.getByText('已不在您的待办中，数据仍在本机')).not.toBeInTheDocument();
});

test('a result stays in sight, too, when the form of its re-inspection was never saved', async () => {
  await press('复验');
  await press(/3幢1单元201室周启明/);
  await press('开始复验');
  await press('未复验');
  await press('完成');
  await sees('复验未通过');
  await named('返回').click();
  await sees('开始复验');
  await named('返回').click();
  await press('否');
  await sees(/3幢1单元201室周启明复验任务（进行中）$/);
  await failNext('Rectification/GetReinspectionTask', { body: { state: true, data: [] } });
  eventBus.emit('updateListForCR');
  await press('待上传');
  await press('修改');
  await press(/^(开始|继续)复验$/);
  await sees('复验未通过');
});

test('without a network both kinds of tasks are there, also the one that was not looked at', async () => {
  await sees(/1幢1单元302室许文琳/);
  await keepTasks(REVIEW, []);
  eventBus.emit('updateListForCR');
  await expect.poll(() => tasksOnPhone(REVIEW)).not.toEqual([]);
  const stored = "SELECT 1 FROM DRCReinspectionInfo WHERE taskCode LIKE 'H025S025%'";
  await expect.poll(() => sql.rows(stored)).not.toEqual([]);
  phoneControls.setOnline(false);
  await press('复验');
  await sees(/3幢1单元302室许文琳复验任务（未开始）$/);
  await page.getByPlaceholder('请输入筛选关键词').first().fill('201室');
  await expect.element(page.getByText(/302室许文琳复验任务/)).not.toBeInTheDocument();
  await press(/3幢1单元201室周启明/);
  await press('开始复验');
  await sees('验收记录');
});

test('problems that are just being judged stay when a late list no longer names their flat', async () => {
  const problems = () => sql.rows("SELECT 1 FROM DRCReinspectionInfo WHERE taskCode LIKE 'H025S025%'");
  await press('复验');
  await expect.poll(problems).toHaveLength(2);
  const none = { state: true, data: [] };
  await failNext('Rectification/GetReinspectionTask', { isHeld: true, times: 2, body: none });
  await startApp();
  await press('复验');
  await press(/3幢1单元201室周启明/);
  await press('开始复验');
  await press('未复验');
  await sees('完成');
  await letGo();
  await rest(500);
  expect(await problems()).toHaveLength(2);
});

test('a finding or a result that the end of the app interrupted comes back with its flat', async () => {
  await press(/1幢1单元302室许文琳/);
  await press('添加验房问题');
  await page.getByLabelText('备注说明').fill('窗台渗水');
  await startApp();
  await press(/1幢1单元302室许文琳/);
  await expect.element(page.getByLabelText('备注说明')).toHaveValue('窗台渗水');
  await named('返回').click();
  await press('否');
  await startApp();
  await press(/1幢1单元302室许文琳/);
  await press('添加验房问题');
  await expect.element(page.getByLabelText('备注说明')).toHaveValue('');

  const openReview = async () => {
    await startApp();
    await press('复验');
    await press(/3幢1单元201室周启明/);
  };
  await openReview();
  await press('开始复验');
  await press('未复验');
  await press('通过');
  await named('复验备注').click();
  await page.getByRole('textbox').last().fill('仍有渗水');
  await openReview();
  await sees('请继续填写上次未保存的复验结果');
  await sees('仍有渗水');
});

test('a task that waits to be sent can be corrected, and is then no longer sent with the others', async () => {
  await press(/1幢1单元401室何嘉树/);
  for (const meter of ['水表底数', '电表底数', '燃气底数']) await page.getByLabelText(meter).fill('1');
  await press('是');
  await sign();
  await named('保存').click();
  await sees('保存成功');
  phoneControls.setOnline('cellular');
  await named('提交').click();
  await sees('当前非Wi-Fi网络，是否继续上传');
  await press('否');
  await press('待上传');
  await page.getByRole('checkbox').click();
  await sees('上传');
  await press('修改');
  await expect.element(page.getByLabelText('水表底数')).toHaveValue('1');
  await page.getByLabelText('水表底数').fill('2');
  // The app ends before that is saved.
  await startApp();
  await press('待上传');
  await page.getByRole('checkbox').click();
  await press('上传');
  await sees(/^以下房屋有未保存的内容.*1幢1单元401室何嘉树/s);
  expect(await serverLog('CallBackInspectHouseInfo')).toEqual([]);
  await press('关闭');
  await press('修改');
  await expect.element(page.getByLabelText('水表底数')).toHaveValue('2');
  await press('否');
  await named('保存').click();
  await sees('保存成功');
  await named('返回').click();
  await expect.element(page.getByRole('checkbox')).not.toBeInTheDocument();
  await expect.element(page.getByRole('button', { name: '上传', exact: true })).not.toBeInTheDocument();
  await store.clearDataWithTaskCode('H003S003', CHECK);
});

test('a flat opens only where it can be kept: another tab may have the database', async () => {
  await named('返回').click();
  let close = () => {};
  await new Promise<void>((opened) => {
    const hold = () =>
      new Promise<void>((closed) => {
        close = closed;
        opened();
      });
    void navigator.locks.request('sqlite/Test.db', hold);
  });
  globals.myActions.jump('deliveryCRHome');
  await sees('离线数据库正在另一个标签页中使用，请关闭该标签页后重试');
  await press(/1幢1单元302室许文琳/);
  close();
  await sees('开始验房');
  await named('保存').click();
  await sees('保存成功');
  await store.clearDataWithTaskCode('H002S002', CHECK);
});

/** The last flats of the server's list, on the phone to be sent. */
async function waitingFlats() {
  await sees(/1幢1单元302室许文琳/);
  const rows = (await ask<TaskRow[]>({
    url: DeliveryCheckRoomApi.GetAcceptListData,
    body: { loginCode: ownCode() },
  }))!;
  const flats = rows.slice(-3).map((row) => ({
    ...row,
    taskCode: localKey(CHECK, row),
    net: row.taskCode,
  }));
  for (const { taskCode, net, housecode, saleRecordCode, forecastHouseName } of flats)
    await sql.insert('DRCCheckAndAcceptTable', {
      ...{ taskCode, taskCodeNet: net, userCode: ownCode(), taskName: `${forecastHouseName}验收任务` },
      ...{ houseCode: housecode, saleRecordCode, forecastHouseName, awaitForUpdate: 1 },
    });
  return flats;
}

test('what is entered while waiting flats are sent is neither lost nor left behind', async () => {
  const [first, second, third] = await waitingFlats();
  eventBus.emit('updateListForCR');
  await press('待上传');
  await expect.element(page.getByRole('checkbox').nth(2)).toBeVisible();
  for (const at of [0, 1, 2]) await page.getByRole('checkbox').nth(at).click();
  await failNext(`${INSPECT}/CallBackInspectHouseInfo`, { isHeld: true });
  await press('上传');
  await expect.poll(() => serverLog('CallBackInspectHouseInfo')).toHaveLength(1);
  await startApp();
  await press('待上传');
  await named(`修改${second.forecastHouseName}验收任务`).click();
  await sees('该任务正在提交，请稍候');

  // A form that was open all the while.
  await saveFinding(first.taskCode, { ...newFinding(), uuid: 'late' });
  await sql.run('UPDATE DRCCheckAndAcceptTable SET awaitForUpdate = 0 WHERE taskCode = ?', [third.taskCode]);
  await clearFaults();
  await expect.poll(() => isUnderWay(CHECK, third.taskCode)).toBe(false);
  const sent = (await serverLog('CallBackInspectHouseInfo')).map(({ body }) => body.taskCode);
  expect(sent).toEqual([first.net, second.net]);
  expect(await sql.rows('SELECT uuid FROM DRCSpaceLayResult')).toEqual([{ uuid: 'late' }]);
  const left = await sql.rows('SELECT taskCode FROM DRCCheckAndAcceptTable');
  expect(left).toEqual([{ taskCode: first.taskCode }, { taskCode: third.taskCode }]);
  for (const { taskCode } of [first, third]) await store.clearDataWithTaskCode(taskCode, CHECK);
});

test('a flat that the server has leaves the phone, unless it was changed since it was sent', async () => {
  const submission = `${INSPECT}/CallBackInspectHouseInfo`;
  const [first, second, third] = await waitingFlats();
  const send = ({ taskCode }: { taskCode: string }) => submitTask({ kind: CHECK, key: taskCode });
  const left = async () =>
    (await sql.rows('SELECT taskCode FROM DRCCheckAndAcceptTable')).map(({ taskCode }) => taskCode);

  // It goes twice on its way, and the second one is refused.
  await failNext(submission, { isHeld: true });
  const sending = send(first);
  await expect.poll(() => serverLog(submission)).toHaveLength(1);
  const [{ body }] = await serverLog(submission);
  await ask({ url: DeliveryCheckRoomApi.InspectSubmit, by: 'post', body });
  await clearFaults();
  await sending;
  expect(await left()).toEqual([second.taskCode, third.taskCode]);

  // The answer gets lost, and the server cannot be asked.
  await clearServerLog();
  for (const flat of [second, third]) {
    await failNext(submission, { kind: 'lost' });
    await failNext(`${INSPECT}/InspectHouseCompleteQuery`, { delay: 1 });
    await failNext(`${INSPECT}/InspectHouseCompleteQuery`, { kind: 'cut' });
    await expect(send(flat)).rejects.toThrow();
  }
  await send(second);
  expect(await serverLog(submission)).toHaveLength(2);
  await saveFinding(third.taskCode, { ...newFinding(), uuid: 'late' });
  await failNext(submission, { kind: 'lost' });
  await expect(send(third)).rejects.toThrow();
  await clearArrived(CHECK, []);
  expect(await left()).toEqual([third.taskCode]);
  await store.clearDataWithTaskCode(third.taskCode, CHECK);
});

test('what was found in a flat stays when the server no longer lists it, until the inspector removes it', async () => {
  const NOTE = '已不在您的待办中，数据仍在本机';
  await press(/1幢1单元401室何嘉树/);
  await addFinding();
  await named('保存').click();
  await sees('保存成功');
  await named('返回').click();
  await sees(/1幢1单元401室何嘉树验收任务（进行中）$/);
  await postpone(CHECK, 'H003S003');
  await press('待上传');
  await sees(/1幢1单元401室何嘉树/);
  await failNext(`${INSPECT}/GetInspectHouseTaskList`, { body: { state: true, data: null } });
  eventBus.emit('updateListForCR');
  await sees(NOTE);
  // The next list is whole again.
  eventBus.emit('updateListForCR');
  await expect.element(page.getByText(NOTE)).not.toBeInTheDocument();
  await sees(/1幢1单元401室何嘉树/);

  await failNext(`${INSPECT}/GetInspectHouseTaskList`, { body: { state: true, data: [] } });
  eventBus.emit('updateListForCR');
  await press('删除');
  await sees('删除后，本机保存的验房数据将无法恢复');
  await press('删除');
  await sees('暂无内容');
  expect(await sql.rows('SELECT uuid FROM DRCSpaceLayResult WHERE taskCode = ?', ['H003S003'])).toEqual([]);
});
