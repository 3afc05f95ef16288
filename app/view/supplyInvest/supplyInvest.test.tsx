import { globals } from '@app/services/globals';
import { phoneControls } from '@phone/controls';
import { show } from '@tests/kit/show';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext as failNextCall, letGo, serverLog } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { gapIn } from './hub/completeness';
import { GOODS, type InvestDetail, SERVICES, WORKS } from './records';
import { supplyInvestScenes } from './scenes';
import { numbered } from './wizard/entries';

const text = (wanted: string) => page.getByText(wanted, { exact: true }).last();
const sees = (wanted: string) => expect.element(text(wanted)).toBeVisible();
const press = (wanted: string) => text(wanted).click();
const isOn = (scene: string) => expect.poll(() => globals.myActions.currentScene).toBe(scene);
const bodies = async (path: string) => (await serverLog(path)).map(({ body }) => body);
const failNext = (path: string, fault: Parameters<typeof failNextCall>[1]) =>
  failNextCall(`SupplierV2/SupplierInspectForMobile/${path}`, fault);
const goBack = () => page.getByRole('button', { name: '返回' }).last().click();
const row = (title: string, at = 0) => page.getByRole('group', { name: title, exact: true }).nth(at);
const isSent = () => expect.poll(() => page.getByText('上传中', { exact: true }).elements().length).toBe(0);

async function photograph(title: string, at = 0) {
  const pictures = row(title, at).getByLabelText(/^图片/);
  const before = pictures.elements().length;
  await row(title, at).getByLabelText('添加图片').click();
  await expect.poll(() => pictures.elements().length).toBe(before + 1);
}

const type = (label: string, at: number, value: string) =>
  page.getByRole('textbox', { name: label, exact: true }).nth(at).fill(value);

async function fillContract(at: number, name: string) {
  await type('合同名称', at, name);
  await type('合同总价', at, '860.5');
  await type('项目名称', at, '望潮府');
  await type('项目规模', at, '8.6');
  await photograph('合同封面照片', at);
  await photograph('合同盖章页照片', at);
}

async function chooseContract(at: number, name?: string) {
  await page
    .getByRole('button', { name: /^合同名称/ })
    .nth(at)
    .click();
  if (name) await press(name);
  await press('确定');
}

async function fillVisit() {
  await chooseContract(0);
  for (const title of ['全景现场照片', '业绩细部照片', '考察人员业绩考察现场工作照片'])
    await photograph(title);
  await photograph('考察人员项目现场合照(体现项目标识)');
  await isSent();
}

beforeEach(async () => {
  phoneControls.album.answer(['IMG_20240318_101522.jpg']);
  phoneControls.position.answer({ latitude: 30.2741, longitude: 120.1551 });
  await clearServerLog();
});

test.each([
  ['A B A B C', 'A-1 B-3 A-2 B-4 C'],
  ['A-1 A-2', 'A-1 A-2'],
  ['A-1 B', 'A B'],
  ['合同-2020-015 合同-2020-016', '合同-2020-015 合同-2020-016'],
])('contracts named %s are saved as %s', (names, saved) => {
  const contracts = names.split(' ').map((contractName) => ({ contractName }));
  expect(numbered(contracts).map(({ contractName }) => contractName)).toEqual(saved.split(' '));
});

const some = [{ imgCode: '1', imgUrl: 'https://example.com/1.jpg' }];
const supplyBasicInfo = Object.fromEntries(
  'companyLogoPics companyEnvPics businessLicensePics workPics communicatePics groupPics'
    .split(' ')
    .map((group) => [group, some]),
);
const contract = {
  achievementCode: '1',
  contractName: 'A',
  projectName: 'B',
  contractCover: some,
  contractSealPics: some,
  contractTotalPrice: '1',
  projectScale: 2,
};
const visit = { achievementCode: '1', contractName: 'A' };
const result = { investResult: '合格' };

test.each<[string, InvestDetail, string | undefined]>([
  [WORKS, {}, '请先完善供应商基本信息'],
  [WORKS, { supplyBasicInfo }, undefined],
  [WORKS, { supplyBasicInfo, supplyKPIContract: { completeAchievements: [contract] } }, undefined],
  [
    WORKS,
    {
      supplyBasicInfo,
      supplyKPIContract: { constructionAchievements: [contract, { ...contract, projectScale: 0 }] },
    },
    '请先完善供应商业绩合同信息',
  ],
  [WORKS, { supplyBasicInfo, constructionAchievementsKPIList: [visit] }, '请先完善在建业绩现场考察信息'],
  [GOODS, { supplyBasicInfo, completeAchievementsKPIList: [visit] }, '请先完善已完成业绩现场考察信息'],
  [SERVICES, { supplyBasicInfo, constructionAchievementsKPIList: [visit] }, undefined],
  [GOODS, { supplyBasicInfo, productFactoryInvest: {} }, '请先完善生产工厂考察信息'],
  [WORKS, { supplyBasicInfo, productFactoryInvest: {} }, undefined],
  [WORKS, { supplyBasicInfo, inspectEvalute: result }, '请先完善考察评价汇总信息'],
  [SERVICES, { supplyBasicInfo, inspectEvalute: result }, undefined],
])('%s with %o: %s', (category, detail, gap) => {
  expect(gapIn(detail, category)).toBe(gap);
});

test('a supplier is looked into step by step, submitted, and stands under the processed ones', async () => {
  await showScenes(supplyInvestScenes);
  await press('浙江砺川幕墙工程有限公司');
  await press('完成');
  await sees('请先进行定位');
  await press('考察地点');
  await press('确定');
  await press('预览');
  await isOn('previewPage');
  await expect.element(page.getByText(/^考察地点.*杭州((?!定位).)*$/)).toBeVisible();
  await goBack();
  await press('完成');
  await sees('请先完善供应商基本信息');

  await press('供应商基本信息');
  for (const title of [
    '公司全景照片(含公司logo)',
    '公司内部环境照片',
    '营业执照、组织机构代码证、税务登记证',
    '考察人员现场核对"证照"、"合同"的工作照片',
    '面谈全景照片',
  ])
    await photograph(title);
  await isSent();
  await press('保存');
  await sees('请上传双方合影照片');
  await photograph('双方合影照片*（在有供应商明显标识处合影）');
  await isSent();
  await press('保存');
  await sees('安全许可证或无证原因至少填写一项');
  await page.getByPlaceholder('如无生产许可证请说明原因').fill('新成立，正在办理');
  await press('保存');
  await expect.element(page.getByLabelText('已完成')).toBeVisible();

  await press('供应商业绩合同');
  await fillContract(0, '幕墙合同');
  await fillContract(1, '幕墙合同');
  await fillContract(2, '门窗合同');
  await isSent();
  await press('下一步');
  await sees('在建业绩考察');
  await fillVisit();
  await press('下一步');
  await sees('已完成业绩考察');
  await fillVisit();
  await press('下一步');
  await type('在建业绩考察简要评价', 0, '现场有序');
  await press('保存');
  await sees('请填写已完业绩考察简要评价');
  await type('已完业绩考察简要评价', 0, '观感良好');
  await type('本次考察综合结论', 0, '合格');
  await press('保存');
  await expect.poll(() => page.getByLabelText('已完成').elements().length).toBe(5);

  await press('完成');
  await isOn('supplyInvestList');
  await expect.element(page.getByText('待考察')).not.toBeInTheDocument();
  await press('已处理');
  await press('浙江砺川幕墙工程有限公司');
  await sees('幕墙合同-2');
  await sees('新成立，正在办理');
  expect(globals.myActions.currentScene).toBe('previewPage');

  expect(await bodies('uploadPic')).toHaveLength(20);
  const [supplier] = await bodies('supplyBasicInfo_submit');
  for (const group of Object.keys(supplyBasicInfo)) expect(supplier[group], group).toHaveLength(1);
  const [contracts] = await bodies('supplyKPIContract_submit');
  const picture = { imgCode: expect.any(String) };
  expect(contracts.constructionAchievements[1]).toMatchObject({
    contractTotalPrice: '860.5',
    projectName: '望潮府',
    projectScale: '8.6',
    contractCover: [picture],
    contractSealPics: [picture],
  });
  expect(contracts.constructionAchievements.map((each: any) => each.contractName)).toEqual([
    '幕墙合同-1',
    '幕墙合同-2',
  ]);
  expect(contracts.completeAchievements[0]).toMatchObject({
    contractTotalPrice: '860.5',
    firstCooperationAgreement: {},
    secondCooperationAgreement: {},
  });
  const [visits] = await bodies('constructionAchievementsKPI_submit');
  expect(visits.data[0]).toMatchObject({
    contractName: '幕墙合同-1',
    pickedValue: ['幕墙合同-1'],
    fullScenePics: [picture],
    kpiDetailPICS: [picture],
    kpiWorkingPics: [picture],
    kpiInvestWorkingTogetherPics: [picture],
  });
  expect(await bodies('investmentComment_submit')).toMatchObject([
    { constructionKPIComment: '现场有序', completeKPIComment: '观感良好', investResult: '合格' },
  ]);
  expect(await bodies('/submit')).toEqual([{ code: contracts.code, address: expect.stringMatching(/杭州/) }]);
}, 90_000);

test('nothing entered is lost: without a network, after the end of the app, when a visit is deleted', async () => {
  await showScenes(supplyInvestScenes);
  await press('杭州澄屿景观园林有限公司');
  await press('供应商业绩合同');
  await fillContract(0, '乔木合同');
  await fillContract(1, '草坪合同');
  await isSent();
  await failNext('uploadPic', { status: 500 });
  await photograph('合同封面照片');
  await sees('未上传');
  await press('下一步');
  await sees('图片上传中');
  await isSent();

  // The app ends: nobody leaves the page.
  globals.userInfo = null;
  await show(null);
  await showScenes(supplyInvestScenes);
  await sees('请继续填写上次未保存的内容');
  await expect.element(page.getByRole('textbox', { name: '合同名称' }).nth(1)).toHaveValue('草坪合同');
  expect(row('合同封面照片').getByLabelText(/^图片/).elements()).toHaveLength(2);
  await failNext('addPerformanceInfo', { kind: 'lost' });
  await press('添加在建业绩');
  await sees('在建业绩2');
  await fillContract(1, '灌木合同');
  await isSent();
  await press('下一步');

  await chooseContract(0);
  await press('添加考察业绩');
  await sees('考察业绩2');
  await chooseContract(1);
  await press('添加考察业绩');
  await sees('考察业绩数量不能超过合同数量，请先添加业绩合同');
  await press('下一步');
  await sees('不同考察业绩的合同名称不能重复');
  await photograph('业绩细部照片');
  await isSent();
  await press('删除');
  await expect.element(text('考察业绩2')).not.toBeInTheDocument();
  expect(row('业绩细部照片').getByLabelText(/^图片/).elements()).toHaveLength(1);
  await chooseContract(0, '灌木合同');
  await press('添加考察业绩');
  await sees('考察业绩2');

  // A contract stays as long as a visit names it.
  await press('上一步');
  await press('返回');
  await press('删除');
  await sees('请先在现场考察中解除关联的考察，再删除此合同');
  await goBack();
  await press('不返回');
  await goBack();
  await press('返回');
  await isOn('supplyInvestInfo');
}, 90_000);

test('a record that did not come is not written over, and one picture on its way holds the form back', async () => {
  await failNext('todoList', { kind: 'empty' });
  await showScenes(supplyInvestScenes);
  await sees('数据错误，请稍后重试');
  await press('刷新');
  await press('上海衡知工程咨询有限公司');
  await failNext('investmentComment', { status: 500 });
  await press('考察评价汇总');
  await sees('刷新');
  await press('保存');
  await type('本次考察综合结论', 0, '建议入库');
  await failNext('investmentComment_submit', { body: { state: false, message: '考察已被锁定' } });
  await press('保存');
  await sees('考察已被锁定');
  await press('保存');
  await isOn('supplyInvestInfo');
  const saved = await bodies('investmentComment_submit');
  expect(saved).toHaveLength(2);
  expect(saved[1]).toMatchObject({ industryCode: expect.any(String), investResult: '建议入库' });

  await failNext('supplyKPIContract', { body: { state: false, message: '系统繁忙' } });
  await press('供应商业绩合同');
  await sees('系统繁忙');
  await press('下一步');
  await sees('在建业绩考察');
  expect(await bodies('supplyKPIContract_submit')).toEqual([]);
  await goBack();
  await press('返回');

  await press('供应商基本信息');
  await failNext('uploadPic', { isHeld: true });
  await photograph('资质证书');
  await press('保存');
  await sees('资质证书图片上传中');
  await letGo();
  await isSent();
  await page.getByLabelText('删除图片').click();
  await expect.element(page.getByLabelText('删除图片')).not.toBeInTheDocument();
  expect(await bodies('deletPic')).toEqual([{ id: expect.any(String) }]);
  expect(await bodies('supplyBasicInfo_submit')).toEqual([]);
  await goBack();
  await press('返回');

  // All industries must have been seen.
  await failNext('loadInspectSummary', { body: { state: false, message: '系统繁忙' } });
  await press('完成');
  await sees('系统繁忙');
  expect(await bodies('/submit')).toEqual([]);
});
