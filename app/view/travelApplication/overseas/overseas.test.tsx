/*
 * Checks the overseas application at two levels. The first tests call `problemOf` and `bodyOf`
 * directly on variants of one complete form. The later ones drive the rendered scenes in a browser
 * against a test server, whose log tells what was sent and whose next answer can be replaced,
 * delayed or made to fail. Album and address book are answered by test controls. Controls and
 * faults are reset after each test but the log is not, so a test that counts requests clears it
 * first.
 */
import { globals } from '@app/services/globals';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, serverLog } from '@tests/server';
import dayjs from 'dayjs';
import { afterEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import type { TravellerEntry } from '../pick/records';
import { travelApplicationScenes } from '../scenes';
import { overseasDraft } from '../trip/drafts';
import { newEntries } from '../trip/entries';
import { bodyOf, type OverseasTripForm, problemOf } from './application';
import type { UploadedAttachment } from './invitations';

const person = (id: string, name: string) => ({ id, code: id, name }) as TravellerEntry;
/**
 * A form that passes every check given approvers. It is built anew on each call, so a test can
 * vary it without touching another's.
 */
const complete = (): OverseasTripForm => {
  const entries = newEntries({ id: 'a', displayName: '周宇' }, true);
  const [trip] = entries.trips;
  const item = {
    ...trip.item,
    startTime: '2024-5-1',
    employees: [person('a', '周宇')],
    startCity: { code: 'W1', cnName: '上海' },
    endCity: { code: 'W2', cnName: '台北' },
    transportation: { code: 'plane', name: '飞机' },
  };
  return {
    ...entries,
    businessTripStartTime: '2024-5-1',
    businessTripEndTime: '2024-5-3',
    costCenter: { code: 'CC1', organizationNodeName: '集团总部', corporationName: '岚峰集团' },
    businessTripReason: '展会',
    trips: [{ ...trip, item }],
    serviceRanks: false,
    isInvited: false,
    files: [],
    invitedReason: '',
  };
};
/**
 * Puts the same outsiders into every trip. They all share the id `a`, since only their names
 * matter here.
 */
const withOutsiders = (entries: OverseasTripForm, ...names: string[]): OverseasTripForm => ({
  ...entries,
  trips: entries.trips.map((trip) => ({
    ...trip,
    item: { ...trip.item, peerPeoples: names.map((name) => person('a', name)) },
  })),
});
const approvers = [{ link: '', user: [{ displayName: '韩东升' }] }];

// Each row lays its changes over the complete form. A reason of one blank counts as missing,
// because the check trims it.
test.each<[string, string | undefined, Partial<OverseasTripForm>]>([
  ['complete', undefined, {}],
  ['without a reason', '请填写出境事由！', { businessTripReason: ' ' }],
  ['invited without a letter', '请至少添加一个受邀附件', { isInvited: true }],
  ['with outsiders', '请填写外部人员受邀理由！', withOutsiders(complete(), '王明')],
  ['with invited outsiders', undefined, { ...withOutsiders(complete(), '王明'), invitedReason: '交流' }],
])('an application %s: %s', (_, problem, changes) =>
  expect(problemOf({ ...complete(), ...changes }, approvers)?.text).toBe(problem),
);

// The invitation lacks its picture too, but the check for approvers comes earlier and its message
// wins.
test('without approvers nothing is sent', () =>
  expect(problemOf({ ...complete(), isInvited: true }, [])?.text).toBe('暂无审批流程，无法提交'));

// The typed reason stays in the entries and is only left out of the body. Two trips with two
// outsiders each give four names, as repeats are kept.
test('the reason for outsiders goes when they do, and their names come once for each trip', () => {
  const about = { org: { id: '1', orgnizationName: '', sideline: 0 }, files: [] };
  const entries = { ...complete(), invitedReason: '交流' };
  expect(bodyOf(entries, about)).toMatchObject({ isPeer: 0, peerPeople: '', invitedReason: '' });
  const { trips } = withOutsiders(entries, '王明', '李雷');
  expect(bodyOf({ ...entries, trips: [...trips, ...trips] }, about)).toMatchObject({
    isPeer: 1,
    peerPeople: '王明,李雷,王明,李雷',
    invitedReason: '交流',
  });
});

/**
 * Several elements may carry the same words, so the last match is taken.
 */
const text = (words: string) => page.getByText(words, { exact: true }).last();
const sees = (words: string) => expect.element(text(words)).toBeVisible();
const press = (words: string) => text(words).click();
const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
const isAt = (scene: string) => expect.poll(() => globals.myActions.currentScene).toBe(scene);
const service = (name: string) => serverLog(`OfficeSpace/BusinessTripService/${name}`);

async function start() {
  await showScenes(travelApplicationScenes);
  await sees('职能中心\\信息技术中心\\移动应用组');
  await openForm();
}

/**
 * Waiting for the approvers' names makes sure the approval has been answered before a test goes
 * on.
 */
async function openForm() {
  await button('境外和台湾地区出差申请').click();
  await isAt('BTEOfOverseas');
  await sees('韩东升,许文静,顾承远');
}

/** A picture of its own size, so that it is known again. */
async function picture(side: number) {
  // The side becomes the width of the JPEG, which a test can read back after the upload.
  const canvas = new OffscreenCanvas(side, side);
  canvas.getContext('2d')!.fillRect(0, 0, side, side);
  return canvas.convertToBlob({ type: 'image/jpeg' });
}

/**
 * A picture arrives some time after the click, so this waits until there is one more delete button
 * than before. Letters added one after another thus keep their order.
 */
async function addLetter(side: number) {
  phoneControls.album.answer([await picture(side)]);
  const letters = page.getByRole('button', { name: '删除', exact: true });
  const before = letters.elements().length;
  await page.getByLabelText('添加图片').click();
  await expect.poll(() => letters.elements().length).toBe(before + 1);
}

const upload = 'FileUploadService/api/upload';
const today = dayjs();
/**
 * Matches the start of the button's name, so a day is found even if more words follow. The closing
 * 日 keeps day 1 from matching day 11.
 */
const pressDay = (day = today) =>
  page.getByRole('button', { name: new RegExp(`^${day.format('YYYY年M月D日')}`) }).click();

/**
 * Presses the levels in the order given, from the continent down to the city.
 */
async function chooseCity(side: string, ...levels: string[]) {
  await button(side).click();
  for (const name of levels) await press(name);
}

afterEach(async () => {
  phoneControls.reset();
  businessControls.reset();
  await clearFaults();
});

test('an invited journey survives a break while its letters are on their way', async () => {
  await clearServerLog();
  await start();
  await button('出发日期').click();
  // The first press picks the departure and the second the return, here on the same day.
  await pressDay();
  await pressDay();
  await isAt('BTEOfOverseas');
  await page.getByRole('switch').last().click();
  await addLetter(10);
  await press('请选择出行人员');
  await sees('姓名填写规则');
  await press('周宇');
  await page.getByLabelText('姓', { exact: true }).fill('Zhou');
  await page.getByLabelText('名', { exact: true }).fill('Yu');
  await press('确定');
  await isAt('BTEOfOverseas');
  await chooseCity('出发城市', '亚洲', '日本', '东京');
  await chooseCity('到达城市', '欧洲', '法国', '巴黎');
  await sees('飞机,经济舱');
  // Another country has a city of the same name.
  const other = { code: 'US-PARIS', cnName: '巴黎', parentID: 'US', standby: 'COST' };
  // Offering only a ship shows that the means of transport were asked for again, as the row read
  // plane before.
  const tools = [{ code: 'ship', name: '轮船', berths: [] }];
  await failNext('OfficeSpace/BusinessTripService/GetWorldCity', { body: { state: true, data: [other] } });
  await failNext('OfficeSpace/BusinessTripService/GetTrafficToolsF', { body: { state: true, data: tools } });
  await button('到达城市：巴黎').click();
  await press('巴黎');
  await sees('轮船');
  // The names are equal, so only the code proves that the newly chosen city was used.
  expect((await service('GetTrafficToolsF')).at(-1)!.body.endCityCode).toBe('US-PARIS');
  await page.getByLabelText('出境事由').fill('参加展会');

  await failNext(upload, { delay: 2000 });
  // The timer starts before the submission and outlasts the upload's delay of two seconds. By the
  // time it ends, an application that still went out after leaving would be in the log.
  const isUploaded = new Promise((resolve) => setTimeout(resolve, 3000));
  await press('提交');
  await sees('正在上传附件');
  // The page is left during the upload and the draft kept, so the reopened form must show the
  // reason, the city and the letter again.
  await button('返回').click();
  await press('保留');
  await isAt('newTravelApplication3');
  await openForm();
  await sees('参加展会');
  await sees('巴黎');
  await expect.element(button('删除')).toBeInTheDocument();
  await isUploaded;
  expect(await service('StartProcessByManuelMobileF')).toEqual([]);
});

test('a journey is sent once, with its letters in their order', async () => {
  await showScenes(travelApplicationScenes);
  await sees('职能中心\\信息技术中心\\移动应用组');
  const { trips, ...entries } = complete();
  const item = { ...trips[0].item, employees: [person('10014', '周宇')] };
  const group1 = [{ code: '10014', name: '周宇', realName: '周宇' }];
  const draft = overseasDraft<OverseasTripForm>();
  // Starting from a draft spares the test from filling in the form by hand; the letters are still
  // added through the page.
  draft.write({ ...entries, costCenter: {}, group1, isInvited: true, trips: [{ ...trips[0], item }] });
  await draft.read();
  await openForm();
  await addLetter(10);
  await addLetter(20);

  // One failed upload out of two is enough to stop the submission, and the form stays open for
  // another try.
  await failNext(upload, { status: 500 });
  await press('提交');
  await sees('上传附件失败请重试');
  // Clears the first attempt from the log, so that the two uploads counted below belong to the
  // second.
  await clearServerLog();
  // Holds back one upload by half a second, so the two can finish in a different order from the
  // one they were added in.
  await failNext(upload, { delay: 500 });
  await press('提交');
  await sees('申请已提交审核');
  await isAt('newTravelApplication3');
  expect(await serverLog(upload)).toHaveLength(2);
  const applications = await service('StartProcessByManuelMobileF');
  expect(applications).toHaveLength(1);
  const [{ body }] = applications;
  expect(body).toMatchObject({ isInvited: true, isCtrip: 1, isPeer: 0, serviceRanks: false });
  // Downloads each letter from the address in the body and measures it: widths of 10 and 20 show
  // that the order held.
  const sides = body.files.map(async ({ filePath }: UploadedAttachment) => {
    const letter = await createImageBitmap(await (await fetch(filePath)).blob());
    return letter.width;
  });
  expect(await Promise.all(sides)).toEqual([10, 20]);

  // Once sent, the draft must be gone, so the form opens without travellers.
  await openForm();
  await sees('请选择出行人员');
});

test('who travels decides on rank and approvers', async () => {
  await start();
  const isOfRank = page.getByAltText('是', { exact: true });
  expect(isOfRank.elements()).toEqual([]);
  const head = { id: '10012', name: '韩东升', displayName: '韩东升', objectType: 'Users' };
  // The answer is set before the press, because the press opens the address book.
  businessControls.persons.answer([head]);
  await press('内部出差人员');
  await expect.element(isOfRank).toBeVisible();

  // Drops the rank request made for the added traveller; taking out the last one must not cause
  // another.
  await clearServerLog();
  await press('韩东升');
  await press('确定');
  await sees('无审批流程');
  expect(isOfRank.elements()).toEqual([]);
  await sees('没有获取到审批流程，请核对出差人员和成本中心');
  await press('确定');
  expect(await service('IsManagerOrSix')).toEqual([]);

  // A failed approval request must read differently from the answer without approvers above.
  await failNext('OfficeSpace/BusinessTripService/GetApprovalF', { status: 500 });
  businessControls.persons.answer([head]);
  await press('内部出差人员');
  await sees('获取审批流程失败，请稍后重试');
  await sees('获取失败');
});
