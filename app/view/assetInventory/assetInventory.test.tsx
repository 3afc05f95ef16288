/*
 * Plays the stock-taking feature through its screens in a browser: codes are held before a
 * simulated camera, buttons are pressed by their text, and the server's log shows what was really
 * sent. Showing the scenes a second time within a test stands for a restart of the app, so only
 * what was stored survives it. A failure is arranged before the step that sends the request, and
 * it hits one call, so pressing again succeeds. Two tables check the rules for surplus assets and
 * typed numbers without any screen.
 */
import { globals } from '@app/services/globals';
import { perhapsSentText } from '@app/services/request/texts';
import { pressBack } from '@phone/backKey';
import { phoneControls } from '@phone/controls';
import { show } from '@tests/kit/show';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { keptRun } from './assets';
import { numberProblem } from './rows/AssetFieldRow';
import { assetInventoryScenes } from './scenes';
import { newItem, surplusProblem } from './surplus/surplus';

/**
 * Even an exact text can occur several times in the document; the last occurrence is the one used.
 */
const shown = (text: string | RegExp) => page.getByText(text, { exact: true }).last();
const sees = (text: string | RegExp) => expect.element(shown(text)).toBeVisible();
const press = (text: string) => shown(text).click();
/**
 * Polls, because a change of page takes a while after the press that causes it.
 */
const scene = () => expect.poll(() => globals.myActions.currentScene);
/**
 * Bodies of the logged requests to one path, in order: index 1 is the second attempt, at(-1) the
 * latest.
 */
const sent = async (path: string) => (await serverLog(path)).map(({ body }) => body);

/** How a call of the feature fails once: without an answer, or with a refusal. */
const fail = (call: string, message?: string) =>
  failNext(`FixedAssetsNew/FixedAssetsCheckMoblieApi/${call}`, {
    ...(message ? { body: { state: false, message } } : { status: 500 }),
  });

/**
 * A plain page at the bottom of the stack, so that leaving the scanner has somewhere to arrive.
 */
const flow = { key: 'flowDetail', component: async () => () => <Text>流程</Text> };

/** Once the former scan page, if there was one, is gone. */
async function openScanner() {
  globals.myActions.jump('aIScanCode');
  await expect.poll(() => page.getByRole('tab', { name: '单扫' }).elements()).toHaveLength(1);
}

/**
 * Waiting for the reaction to each code keeps the scans of a test in order.
 */
async function scan(text: string, answer: string | RegExp) {
  phoneControls.showCode(text);
  await sees(answer);
}

/** Of the pages side by side, those after the shown one are there, too. */
async function choose(row: string, value: string, at = 0) {
  await page.getByRole('button', { name: row }).nth(at).click();
  const choice = page.getByRole('radio', { name: value });
  await choice.click();
  await press('确定');
  // The picker has to be gone before the next step, or a following choice could find the radio
  // buttons of this one.
  await expect.element(choice).not.toBeInTheDocument();
}

// The log starts empty, so the counts of requests below concern a single test. The camera
// permission is given after the reset, which could otherwise undo it.
beforeEach(async () => {
  phoneControls.reset();
  phoneControls.permissions.camera.answer('authorized');
  await clearServerLog();
});

test('three assets are scanned and counted together, over a restart of the app in between', async () => {
  await showScenes(assetInventoryScenes);
  await press('资产扫码');
  await press('连扫');
  await scan('LFZC00015', '1');
  // The scan of LFZC00016 fails and adds nothing to the run, which is why LFZC00017 further down
  // makes the count 2 and not 3.
  await fail('GetDataByScan');
  await scan('LFZC00016', '获取二维码相关信息失败请重试');
  await scan('LFZC00015', '当前页面，您已扫过此码');
  await press('单扫');
  await sees('您正在进行连扫操作，不可切换为单扫。');
  await scan('LFZC00017', '2');
  await press('确定');
  await sees('1/2');
  // Marking the first asset as missing also replaces its answers on idleness and damage, as the
  // sent body shows below.
  await choose('盘点状态', '盘亏');
  await page.getByRole('button', { name: '盘点状态' }).first().click();
  await expect.element(page.getByRole('radio', { name: '盘亏' })).toBeChecked();
  await press('取消');

  // The restart: the two assets are offered again, the first still marked as missing, and one more
  // scan makes three.
  await showScenes(assetInventoryScenes);
  await press('资产扫码');
  await sees('上次连扫的2个资产还未确认，是否继续？');
  await press('继续');
  await scan('LFZC00018', '3');
  await press('确定');
  await sees('1/3');
  await expect.element(page.getByRole('button', { name: '盘点状态' }).first()).toHaveTextContent('盘亏');
  await press('1/3');
  await page.getByRole('option', { name: '3' }).click();
  await sees('3/3');
  // Index 2 is the row of the third asset, since the rows of the other two are in the document as
  // well.
  await choose('存放地点是否相符', '否', 2);
  await press('全部确认');
  await sees('第3条中请填写新地址');
  await press('确定');
  await page.getByPlaceholder('请输入新地址').fill('5层会议室');
  // The first attempt fails and the second goes through, hence two bodies, of which the second is
  // compared.
  await fail('SaveDataByOperateCheck');
  await press('全部确认');
  await sees('提交发生问题请重试');
  await press('全部确认');
  await scene().toBe('AIHomeNew');

  const bodies = await sent('SaveDataByOperateCheck');
  expect(bodies).toHaveLength(2);
  // Status 2, missing, goes with isIdle 3 and isDamage 4; the two untouched assets carry the usual
  // 2 and 1. The mapping at the end adds what all three share and derives the printed code, for
  // example asset-15 to LFZC00015.
  expect(bodies[1]).toEqual({
    userCode: globals.userInfo?.id,
    checkData: [
      {
        code: 'asset-15',
        inventoryStatus: 2,
        isIdle: 3,
        isDamage: 4,
        addressIsConsistent: 1,
        newAddress: '',
      },
      {
        code: 'asset-17',
        inventoryStatus: 1,
        isIdle: 2,
        isDamage: 1,
        addressIsConsistent: 1,
        newAddress: '',
      },
      {
        code: 'asset-18',
        inventoryStatus: 1,
        isIdle: 2,
        isDamage: 1,
        addressIsConsistent: 2,
        newAddress: '5层会议室',
      },
    ].map((entry) => ({ ...entry, assetsCode: entry.code.replace('asset-', 'LFZC000'), noteInfo: '' })),
  });
  // Where they are now: the newest ones come first.
  for (const place of ['5层会议室', '岚峰大厦8层资料室', '岚峰大厦14层前台']) await sees(place);
});

test('one asset is counted at once; that of somebody else can only be looked at', async () => {
  await showScenes([flow, ...assetInventoryScenes]);
  await openScanner();
  await scan('LFZC99999', '扫描二维码出现问题请重试或退出当前页面');
  await press('重试');
  // This asset is not the user's to count, so its page has the title for information and no button
  // to confirm.
  await scan('LFZC00520', '资产信息');
  expect(page.getByText('确定', { exact: true }).elements()).toEqual([]);
  pressBack();
  await scene().toBe('flowDetail');

  await openScanner();
  await scan('LFZC00030', '确定');
  await page.getByPlaceholder(/请输入备注信息/).fill('铭牌脱落');
  await choose('存放地点是否相符', '否');
  await press('确定');
  await sees('请填写新地址');
  await page.getByPlaceholder('请输入新地址').fill('机房');

  // Without a network the page is left, and the asset scanned again later.
  await fail('SaveDataByOperateCheck');
  await press('确定');
  await sees('提交发生问题请重试');
  pressBack();
  await scene().toBe('flowDetail');
  // The failed count was kept for this asset: scanning it again brings back the remark and the
  // answer that it has moved, so the field for the address is there to fill.
  await openScanner();
  await scan('LFZC00030', '确定');
  await expect.element(page.getByPlaceholder(/请输入备注信息/)).toHaveValue('铭牌脱落');
  await page.getByPlaceholder('请输入新地址').fill('8层机房');
  // Going back to the matching address clears the typed one, so the last body has an empty
  // newAddress although 8层机房 was entered.
  await choose('存放地点是否相符', '是');
  // A refusal by the server shows the same text as no answer at all, and the page stays open for
  // another try.
  await fail('SaveDataByOperateCheck', '盘点已截止');
  await press('确定');
  await sees('提交发生问题请重试');
  await press('确定');
  await scene().toBe('flowDetail');
  expect((await sent('SaveDataByOperateCheck')).at(-1).checkData).toMatchObject([
    { code: 'asset-30', noteInfo: '铭牌脱落', addressIsConsistent: 1, newAddress: '' },
  ]);
});

test('assets taken out of a run can be scanned again; without any the run is over', async () => {
  await showScenes([flow, ...assetInventoryScenes]);
  await openScanner();
  await press('连扫');
  await press('确定');
  await sees('请至少扫描一个资产才能进行确认');
  // Both assets belong to somebody else: they can be scanned into a run, but confirming finds
  // nothing to send.
  await scan('LFZC00520', '1');
  await scan('LFZC00521', '2');
  await press('确定');
  await press('全部确认');
  await sees('无待确认的资产');
  await press('1/2');
  await page.getByRole('option', { name: '2' }).click();
  await sees('2/2');
  await press('删除');
  await sees('1/1');
  pressBack();
  // The deleted asset counts as new again and is not refused as already scanned.
  await scan('LFZC00521', '2');
  await press('确定');
  await page.getByText('删除', { exact: true }).first().click();
  await sees('1/1');
  // Removing the last asset leaves the run and the scanner behind, and nothing was ever sent.
  await press('删除');
  await scene().toBe('flowDetail');
  expect(await sent('SaveDataByOperateCheck')).toEqual([]);

  await openScanner();
  // No question about going on appears, and the scanner starts with single scans, so nothing of
  // the run was kept.
  await expect.element(page.getByRole('tab', { name: '单扫' })).toHaveAttribute('aria-selected', 'true');
});

test('a run takes 30 assets, and not one more', async () => {
  await showScenes([flow, ...assetInventoryScenes]);
  // Writes 29 assets straight into the stored run, so that one scan reaches the limit. Their texts
  // "0" to "28" cannot clash with the codes scanned below.
  keptRun().write(Array.from({ length: 29 }, (_, at) => ({ code: `asset-${at}`, rCode: `${at}` })));
  await openScanner();
  await press('继续');
  await scan('LFZC00030', '扫码成功 扫码个数已到上限');
  await sees('30');
  await scan('LFZC00031', '扫码个数已达上限');
  // One request for two scans: the code beyond the limit is turned away before the server is
  // asked.
  expect(await sent('GetDataByScan')).toHaveLength(1);
});

test('a run that is left while it is sent goes on without what was counted', async () => {
  await showScenes([flow, ...assetInventoryScenes]);
  await openScanner();
  await press('连扫');
  await scan('LFZC00015', '1');
  await press('确定');
  // The delay leaves time to go back and scan another asset while the first is still on its way.
  await failNext('FixedAssetsNew/FixedAssetsCheckMoblieApi/SaveDataByOperateCheck', { delay: 1500 });
  await press('全部确认');
  pressBack();
  await scan('LFZC00017', '2');
  // The count falls from 2 to 1 when the server has taken the first asset, and the stored run then
  // holds just the second, as the question after the restart confirms.
  await sees('1');
  await showScenes([flow, ...assetInventoryScenes]);
  await openScanner();
  await sees('上次连扫的1个资产还未确认，是否继续？');
  await press('重新开始');
});

test('a mini program gets the text of the first code', async () => {
  await showScenes([flow, ...assetInventoryScenes]);
  const resultCallback = vi.fn();
  phoneControls.showCode('随便什么');
  // With a callback the scanner hands over the bare text once and closes, without asking the
  // server about an asset.
  globals.myActions.jump('aIScanCode', { resultCallback });
  await expect.poll(() => resultCallback.mock.calls).toEqual([['随便什么']]);
  await scene().toBe('flowDetail');
  expect(await sent('GetDataByScan')).toEqual([]);
});

test('the lists of counted and uncounted assets, and who has none', async () => {
  // Arranged before the scenes are shown, because the home page asks for the tasks as soon as it
  // mounts.
  await fail('GetDataByUser', '盘点系统维护中');
  await showScenes(assetInventoryScenes);
  await sees('盘点系统维护中');
  await press('添加盘盈资产');
  await sees('无法获取到你是否有盘盈任务');
  await press('刷新');
  await sees('已盘');
  await fail('GetDataOfCheckState');
  await press('未盘');
  await sees('请求失败，请稍后再试');
  expect((await sent('GetDataOfCheckState')).at(-1)).toMatchObject({ listType: 2, pageIndex: 1 });
  await press('已盘');
  await page.getByText('台式电脑', { exact: true }).first().click();
  await sees('已盘-资产信息');
  await sees('5480');
  await sees(/^\d{4}年\d\d月\d\d日$/);

  await showScenes([flow, ...assetInventoryScenes]);
  await signIn('linshuyao', 'lanfeng456');
  globals.myActions.jump('AIHomeNew');
  // Third request for tasks: the refused one, the refresh, and this one for the other user.
  await expect.poll(() => sent('GetDataByUser')).toHaveLength(3);
  await press('添加盘盈资产');
  await sees('盘盈资产仅盘点人可添加');
  expect(page.getByText('已盘', { exact: true }).elements()).toEqual([]);
});

/**
 * An asset with nothing left to complain about; each case below spoils one field of a copy.
 */
const surplus = {
  ...newItem({ taskName: '', taskCode: '' }),
  assetsName: '椅子',
  number: '2',
  address: '3层',
};

test.each([
  [{}, undefined],
  [{ assetsName: ' ' }, '请填写资产盘盈2的物品名称'],
  [{ number: '' }, '请填写资产盘盈2的物品数量'],
  [{ number: '0' }, '资产盘盈2的物品数量不能为0'],
  [{ unitPrice: '0.0' }, '资产盘盈2的物品单价不能为0'],
  [{ netWorth: '0' }, '资产盘盈2的净值不能为0'],
  [{ depreciation: '0' }, undefined],
  [{ address: '' }, '请填写资产盘盈2的存放位置'],
])('a surplus asset with %o: %s', (changed, problem) => {
  // The changed asset comes second, behind a faultless one, which is why the messages speak of
  // number 2.
  expect(surplusProblem([surplus, { ...surplus, ...changed }])).toBe(problem);
});

// A number still being typed, such as "1.", passes, while letters do not, not even the exponent in
// "1e5".
test.each([
  ['', false, undefined],
  ['1.', false, undefined],
  ['1.5', false, undefined],
  ['1.5', true, '请输入一个整数'],
  ['1a', true, '请输入数字'],
  ['1e5', false, '请输入数字'],
])('the typed number "%s" (whole: %s): %s', (text, isInteger, problem) => {
  expect(numberProblem(text, isInteger)).toBe(problem);
});

test('surplus assets are entered, kept over a restart, and sent', async () => {
  await showScenes(assetInventoryScenes);
  await sees('已盘');
  await press('添加盘盈资产');
  await page.getByLabelText('物品名称').fill('折叠椅');
  await page.getByLabelText('数量').fill('4');
  await page.getByLabelText('购置单价').fill('129.5');
  await page.getByLabelText('购置单价').fill('12x');
  await sees('请输入数字');
  // One asset is there from the start, so four more make five, the most allowed; the next press is
  // refused. The loop then deletes numbers 5, 4 and 3, leaving two.
  for (let n = 0; n < 4; n++) await press('添加');
  await sees('资产盘盈5');
  await press('添加');
  await sees('最多只能添加五条盘盈资产');
  for (let n = 5; n > 2; n--) await page.getByRole('button', { name: `删除资产盘盈${n}` }).click();

  // The app ends: nobody leaves the page.
  Object.assign(globals, { userInfo: null });
  await show(null);
  await showScenes(assetInventoryScenes);
  await sees('已盘');
  await press('添加盘盈资产');
  await expect.element(page.getByLabelText('物品名称').first()).toHaveValue('折叠椅');
  // Only the first asset is completed, so confirming stops at the name of the second.
  for (const [label, typed] of [
    ['购置单价', '129.5'],
    ['折旧金额', '20.5'],
    ['净值', '109'],
    ['位置', '2层仓库'],
  ])
    await page.getByLabelText(label).first().fill(typed);
  await press('确认');
  await sees('请填写资产盘盈2的物品名称');
  await page.getByRole('button', { name: '删除资产盘盈2' }).click();
  await choose('所属任务', '杭州公司固定资产盘点2');
  await sees('杭州岚峰置业有限公司');
  // Two assets of one company stay two.
  await press('添加');
  await page.getByLabelText('物品名称').last().fill('白板');
  for (const at of [0, 1]) await choose('公司名称', '杭州岚峰置业有限公司', at);
  await page.getByLabelText('数量').last().fill('1');
  await page.getByLabelText('位置').last().fill('3层');
  // Entering and deleting the second asset must leave the first as it was, even with the same
  // company chosen for both.
  await expect.element(page.getByLabelText('物品名称').first()).toHaveValue('折叠椅');
  await page.getByRole('button', { name: '删除资产盘盈2' }).click();
  await fail('SaveDataBySurplus');
  await press('确认');
  await sees('提交失败请重试');
  await page.getByRole('button', { name: '返回' }).last().click();
  await scene().toBe('AIHomeNew');
  await press('添加盘盈资产');
  await expect.element(page.getByLabelText('物品名称').first()).toHaveValue('折叠椅');
  await press('确认');
  // The failed attempt might still have reached the server, so sending the same assets again asks
  // for confirmation first.
  await sees(perhapsSentText);
  await press('确定');
  await scene().toBe('AIHomeNew');
  // What was typed as text arrives as numbers, "129.5" as 129.5, and the task chosen above shows
  // in the ending of its code.
  expect((await sent('SaveDataBySurplus'))[1]).toEqual({
    userCode: globals.userInfo?.id,
    taskCode: expect.stringMatching(/-2$/),
    inventoryAssets: [
      {
        companyCode: 'company-杭州岚峰置业有限公司',
        companyName: '杭州岚峰置业有限公司',
        assetsName: '折叠椅',
        number: 4,
        unitPrice: 129.5,
        depreciation: 20.5,
        netWorth: 109,
        address: '2层仓库',
        status: 1,
      },
    ],
  });
});
