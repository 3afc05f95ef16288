import type { Locator, Page } from 'playwright-core';
import { type ExpectStatic, test } from 'vitest';
import { openApp, signIn } from './openApp';

/** A busy machine starts the app slowly, and these walks do it again and again. */
const PATIENCE = 60_000;

const shown = (page: Page | Locator, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const press = (page: Page | Locator, text: string | RegExp) => shown(page, text).tap();
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

async function prepared(page: Page) {
  page.setDefaultTimeout(PATIENCE);
  await page.emulateMedia({ reducedMotion: 'reduce' });
  return page;
}

/** An inspector whose app can be ended at any moment. */
async function startWork(app: string, expect: ExpectStatic) {
  const { page, context, server } = await openApp({}, { deviceScaleFactor: 1 });
  const errors: string[] = [];
  context.on('weberror', (error) => errors.push(error.error().message));
  await signIn(await prepared(page), 'fangweimin', 'lanfeng789');
  const address = page.url();
  const work = {
    page,
    server,
    async end() {
      expect(errors).toEqual([]);
      await context.close();
    },
    async openInspections() {
      await press(work.page, '全部应用');
      await work.page.getByRole('heading', { name: '全部应用' }).waitFor();
      // The work tab, which is still in sight for a moment, may have the app, too.
      await press(work.page.locator('[data-scene]').last(), app);
    },
    async restart() {
      await work.page.close();
      work.page = await prepared(await context.newPage());
      await work.page.goto(address);
      await work.openInspections();
    },
    /**
     * Ends the app while calls wait for an answer, which the server has carried out or not. Of calls to the same path
     * some can be answered before.
     */
    async endDuring(path: string, start: string, isDone: boolean, { answered = 0, struck = 1 } = {}) {
      const statuses = async () => (await server.serverLog(path)).map(({ status }) => status);
      const expected = await statuses();
      if (answered) await server.failNext(path, { times: answered });
      await server.failNext(path, { kind: isDone ? 'unanswered' : 'silent', times: struck });
      expected.push(...Array(answered).fill(200), ...Array(struck).fill(isDone ? 200 : 0));
      await press(work.page, start);
      await expect.poll(statuses, { timeout: PATIENCE }).toEqual(expected);
      await work.restart();
    },
  };
  await work.openInspections();
  return work;
}

const FLAT = /望潮府一期1幢1单元201室/;
const UNIT = /望潮府1幢1单元601室/;
const places = ['方位图', '细节图'];

async function sign(page: Page, row: string) {
  await press(page, row);
  await page.getByRole('img', { name: '签字区域' }).tap();
  await button(page, '确定').tap();
  await page.getByRole('img', { name: '签字区域' }).waitFor({ state: 'detached' });
}

async function findInFlat(page: Page) {
  await press(page, '添加验房问题');
  for (const choice of ['二级空间布局', '厨房', '墙面', '开裂', '完成']) await press(page, choice);
  for (const place of places) {
    await button(page, `拍摄${place}`).tap();
    await button(page, '拍摄').tap();
    await button(page, `重新拍摄${place}`).waitFor();
  }
}

async function findInUnit(page: Page) {
  await press(page, '添加问题');
  for (const choice of ['房屋', '空间布局', '套内', '客厅', '验收项', '墙面', '问题描述', '开裂', '确定'])
    await press(page, choice);
  for (const place of places) {
    await button(page, `拍摄${place}`).tap();
    await page.locator('.album-picture').first().tap();
    await button(page, `重新拍摄${place}`).waitFor();
  }
}

/** Changes the finding that is open, and ends the app this long after "保存". */
async function endWhileSaving(work: Awaited<ReturnType<typeof startWork>>, moment: number) {
  const remark = work.page.getByLabel('备注说明');
  await remark.fill(`窗边 ${moment}`);
  await remark.blur();
  await press(work.page, '保存');
  await work.page.waitForTimeout(moment);
  await work.restart();
}

async function seesWhole(page: Page, moment: number, expect: ExpectStatic) {
  for (const place of places) await button(page, `重新拍摄${place}`).waitFor();
  const remark = () => page.getByLabel('备注说明').inputValue();
  await expect.poll(remark, { timeout: PATIENCE }).toBe(`窗边 ${moment}`);
}

/** Saves the finding that is open, and goes back to its flat or unit. */
async function keep(page: Page, isListed: boolean) {
  await press(page, '保存');
  // Until it is saved, the arrow leads nowhere.
  await page.getByLabel('备注说明').waitFor({ state: 'detached' });
  if (isListed) await button(page, '返回').tap();
}

const moments = [0, 60];

/** A finding that was not saved opens by itself, before its flat or unit shows this reading. */
async function isOffered(page: Page, reading: string) {
  const state = await page.waitForFunction((value) => {
    const field = document.querySelector<HTMLInputElement>(
      'input:is([aria-label="水表底数"], [aria-label="表底读数"])',
    );
    if (field?.value !== value) return undefined;
    const scene = field.closest('[data-scene]');
    if (scene?.nextElementSibling?.matches('[data-scene]')) return 'yes';
    // The code of the next page may still be on its way.
    return scene?.querySelector(':scope > [data-shield]') ? undefined : 'no';
  }, reading);
  return (await state.jsonValue()) === 'yes';
}

test.concurrent('a flat is kept and arrives once, whole, wherever its saving and its sending were ended', async ({
  expect,
}) => {
  const work = await startWork('分户验房', expect);
  const read = async (value: string) => {
    for (const meter of ['水表底数', '电表底数', '燃气底数']) await work.page.getByLabel(meter).fill(value);
    await press(work.page, '是');
    await press(work.page, '保存');
  };
  await press(work.page, FLAT);
  await read('12');
  await shown(work.page, '保存成功').waitFor();
  await findInFlat(work.page);
  let isStored = false;
  for (const moment of moments) {
    await endWhileSaving(work, moment);
    await press(work.page, FLAT);
    isStored = !(await isOffered(work.page, '12'));
    if (isStored) {
      await press(work.page, '查看问题清单');
      await press(work.page, /套内\/厨房/);
    }
    await seesWhole(work.page, moment, expect);
  }
  await keep(work.page, isStored);
  await read('34');
  await work.restart();
  await press(work.page, FLAT);
  expect(await isOffered(work.page, '34')).toBe(false);
  await sign(work.page, '业主签署验房单');
  await press(work.page, '保存');
  await shown(work.page, '保存成功').waitFor();

  const upload = 'HouseAcceptance/File/Upload';
  // Two pictures and the signature, one after the other.
  for (const file of [1, 2, 3])
    for (const isDone of [false, true]) {
      await work.endDuring(upload, '提交', isDone, { answered: file > 1 && !isDone ? 1 : 0 });
      await press(work.page, FLAT);
    }
  const submission = 'HouseDelivery/HouseDeliveryInspectApp/CallBackInspectHouseInfo';
  await work.endDuring(submission, '提交', false);
  await press(work.page, FLAT);
  await work.endDuring(submission, '提交', true);

  await shown(work.page, /1幢1单元302室/).waitFor();
  await press(work.page, '待上传');
  await shown(work.page, '暂无内容').waitFor();
  await press(work.page, '已完成');
  await shown(work.page, FLAT).waitFor();
  expect(await work.page.getByText(FLAT).count()).toBe(1);
  // Whatever the phone had no answer for went once more, and nothing else.
  const uploads = await work.server.serverLog(upload);
  expect(uploads.map(({ status }) => status)).toEqual([0, 200, 200, 0, 200, 200, 0, 200, 200]);
  const submissions = await work.server.serverLog(submission);
  expect(submissions.map(({ status }) => status)).toEqual([0, 200]);
  const { gasRead, spaceLayoutList } = submissions[1].body;
  expect(gasRead).toBe('34');
  expect(spaceLayoutList).toMatchObject([{ spaceLayName: '厨房', remark: `窗边 ${moments.at(-1)}` }]);
  const pictures = spaceLayoutList[0].imglist.map(({ fileRoot }: { fileRoot: string }) => fileRoot);
  expect([pictures.length, new Set(pictures).size]).toEqual([2, 2]);
  await work.end();
}, 600_000);

test.concurrent('a unit is kept and arrives once, whole, wherever its saving and its sending were ended', async ({
  expect,
}) => {
  const work = await startWork('交付验房', expect);
  const found = () => shown(work.page, '套内-客厅');
  /** It is saved, and listed under another tab, or still there as it was downloaded. */
  const open = async () => {
    // The list shows all of them at once.
    await button(work.page, /^(已)?下载$/).waitFor();
    if (!(await button(work.page, '已下载').isVisible())) await press(work.page, '待上传');
    await press(work.page, UNIT);
  };
  await press(work.page, UNIT);
  await findInUnit(work.page);
  let isStored = false;
  for (const moment of moments) {
    await endWhileSaving(work, moment);
    await press(work.page, UNIT);
    isStored = !(await isOffered(work.page, ''));
    if (isStored) {
      await press(work.page, '问题清单');
      await found().tap();
    }
    await seesWhole(work.page, moment, expect);
  }
  await keep(work.page, isStored);
  await sign(work.page, '业主签署验房单');
  const reading = () => work.page.getByLabel('表底读数').first();
  await reading().fill('34');
  await press(work.page, '暂存');
  await work.restart();
  await open();
  await expect.poll(() => reading().inputValue(), { timeout: PATIENCE }).toBe('34');

  const upload = 'DeliveryRectification/FileAcceptance/UploadFile';
  // Its two pictures and the signature go together.
  for (const isDone of [false, true]) {
    await work.endDuring(upload, '验收完成', isDone, { struck: 3 });
    await open();
  }
  const submission = 'DeliveryRectification/AcceptanceHousingApi/CallBackInspectHouseInfo';
  await work.endDuring(submission, '验收完成', false);
  await press(work.page, '待上传');
  await shown(work.page, UNIT).waitFor();
  await work.endDuring(submission, '全部上传', true);
  await press(work.page, '待上传');
  await shown(work.page, UNIT).waitFor();
  await press(work.page, '全部上传');
  await shown(work.page, '暂无内容').waitFor();
  await press(work.page, '已完成');
  await press(work.page, UNIT);
  await shown(work.page, '34吨').waitFor();
  await press(work.page, '问题清单');
  await found().waitFor();
  expect(await work.page.getByText('套内-客厅', { exact: true }).count()).toBe(1);
  const uploads = await work.server.serverLog(upload);
  expect(uploads.map(({ status }) => status)).toEqual([0, 0, 0, 200, 200, 200, 200, 200, 200]);
  await work.end();
}, 600_000);

test.concurrent('units open at the next tap after a line on which the database did not come', async ({
  expect,
}) => {
  const work = await startWork('交付验房', expect);
  const context = work.page.context();
  await context.route('**/*.wasm', (route) => route.abort());
  await work.restart();
  await shown(work.page, /离线数据库加载失败/).waitFor();
  await context.unroute('**/*.wasm');
  await press(work.page.locator('[data-scene]').last(), '交付验房');
  await button(work.page, '下载').waitFor();
  await work.end();
}, 200_000);
