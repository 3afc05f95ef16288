import { firstProblem } from '@app/components/form';
import { globals } from '@app/services/globals';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import dayjs from 'dayjs';
import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { logRows } from './communication/log';
import { type FilingForm, newFiling } from './form/filingForm';
import { filingRows } from './form/filingRows';
import { projectRecordScenes } from './scenes';

const text = (wanted: string | RegExp) => page.getByText(wanted, { exact: true }).last();
const sees = (wanted: string | RegExp) => expect.element(text(wanted)).toBeVisible();
const press = (wanted: string | RegExp) => text(wanted).click();
const button = (name: string | RegExp) => page.getByRole('button', { name }).last();
const write = (label: string, entry: string) =>
  page.getByLabelText(label, { exact: true }).last().fill(entry);
const scene = () => globals.myActions.currentScene;
const open = (key: string, params = {}) => globals.myActions.jump(key, params);

const answerNext = (operation: string, answer: Parameters<typeof failNext>[1]) =>
  failNext(`Capital/establishmentRecordMobile/${operation}`, answer);

async function start() {
  await clearServerLog();
  await showScenes([{ key: 'start', component: async () => () => null }, ...projectRecordScenes]);
}
afterEach(() => phoneControls.reset());

const rows = (isNew: boolean) => {
  const open = () => {};
  return filingRows({ origin: {}, isNew, codes: {}, openTypes: open, openStages: open, openPlaces: open });
};
const whole: FilingForm = {
  ...newFiling(),
  prjContactor: '郑海明',
  mobilePhone: '13857120436',
  projectName: '冷链物流园',
  businessType: { code: '0202', name: '物流地产-冷链物流' },
  stage: { code: 'S1', name: '初步接洽' },
  projectOfCity: '杭州市',
  projectDetailAddress: '临江大道',
  projectSize: 68000,
  investments: ['isDebtInvest'],
  communication: '首次沟通',
};
test.each<[Partial<FilingForm>, string | undefined, boolean?]>([
  [{}, undefined],
  [{ prjContactor: '', mobilePhone: '' }, '项目方联络人不能为空'],
  [{ prjContactor: ' ' }, undefined],
  [{ mobilePhone: '16857120436' }, '电话号码格式不正确'],
  [{ mobilePhone: '1385712043' }, '电话号码格式不正确'],
  [{ email: 'zheng@lengku' }, '邮箱格式不正确'],
  [{ email: '工作：zheng.hm@lengku.example（勿回）' }, undefined],
  [{ stage: undefined }, '项目阶段不能为空'],
  [{ projectOfCity: '' }, '项目所在城市不能为空'],
  [{ projectSize: '6.5' }, undefined],
  [{ projectSize: '6.' }, '项目规模格式不正确'],
  [{ projectSize: '68,000' }, '项目规模格式不正确'],
  [{ investments: [], communication: '' }, '请至少选择一种投资类型'],
  [{ communication: '' }, '项目沟通记录不能为空'],
  [{ communication: '' }, undefined, false],
])('with %j the form says: %s', (entries, problem, isNew = true) => {
  expect(firstProblem(rows(isNew), { ...whole, ...entries })?.text).toBe(problem);
});

test('a log names a year and a day only where they change', () => {
  const said = [{ ourPartName: '周宇' }, { ourPartName: '高远' }];
  const log = logRows([
    { year: 2026, dayCommunications: [{ day: '01月02日', communications: said }] },
    {
      year: 2025,
      dayCommunications: [
        { day: '01月02日', communications: [said[0]] },
        { day: '01月01日', communications: [said[0]] },
        { day: '01月01日', communications: null },
      ],
    },
  ]);
  expect(log.map(({ year, time, applicant }) => [year, time, applicant])).toEqual([
    ['2026', '01月02日', '周宇'],
    [undefined, undefined, '高远'],
    ['2025', '01月02日', '周宇'],
    [undefined, '01月01日', '周宇'],
  ]);
});

async function picture(color: string) {
  const canvas = new OffscreenCanvas(40, 40);
  const brush = canvas.getContext('2d')!;
  brush.fillStyle = color;
  brush.fillRect(0, 0, 40, 40);
  return canvas.convertToBlob({ type: 'image/png' });
}

async function addPictures(field: number, ...colors: string[]) {
  phoneControls.album.answer(await Promise.all(colors.map(picture)));
  await page.getByLabelText('添加图片').nth(field).click();
}
const isIdle = () => expect.element(page.getByText('加载中...')).not.toBeInTheDocument();
const saved = async () => (await serverLog('SaveEstabRecord')).map(({ body }) => body);

test('a filing is sent with its pictures, refused once, and changed without losing them', async () => {
  await start();
  open('projectRecordList');
  await sees('钱塘智慧港冷链物流园');
  // Once as the form opens, which can wait, and once when they are wanted.
  await answerNext('GetBusinessTypes', { status: 500, times: 2 });
  await button('新增').click();
  await write('项目方联络人', '郑海明');
  await write('电话号码', '13857120436');
  await write('邮箱地址', 'zheng@wangjiang.example');
  await addPictures(0, '#ff0000');
  await write('项目名称', '望江旧厂房');
  await button(/^业务类型/).click();
  await sees('请求失败，请重试');
  await press('返回');
  await button(/^业务类型/).click();
  await press('房地产开发');
  await press('产业园区');
  await press('返回');
  await press('返回');
  await press('城市更新');
  await press('旧厂房改造');
  await button(/^项目阶段/).click();
  await press('尽职调查');
  await button(/^项目所在城市/).click();
  for (const place of ['中国', '浙江省', '杭州市']) await press(place);
  await write('详细地址', '望江路 1 号');
  await write('项目规模', '6.5');
  await press('股');
  await write('项目基本情况', '五栋连片厂房');
  await write('项目沟通记录', '首次沟通');
  await addPictures(0, '#00ff00', '#0000ff');
  await expect.element(page.getByLabelText('删除图片').nth(2)).toBeVisible();

  await answerNext('SaveEstabRecord', { body: { result: false } });
  await press('保存');
  await sees('新增失败');
  // It arrives, and the phone does not hear so: the next try changes it.
  await answerNext('SaveEstabRecord', { kind: 'lost' });
  await press('保存');
  await expect.poll(async () => (await saved()).length).toBe(2);
  await isIdle();
  await answerNext('SaveEstabRecord', { body: { result: false, message: '项目名称重复' } });
  await press('保存');
  await sees('项目名称重复');
  await press('保存');
  await sees('新增成功');
  await expect.element(page.getByText('望江旧厂房', { exact: true })).toBeVisible();
  // The list has heard of it.
  await press('望江旧厂房');
  await sees('城市更新-旧厂房改造');
  await expect.element(page.getByLabelText('删除图片').nth(2)).toBeVisible();
  await page.getByLabelText('删除图片').nth(1).click();
  await write('项目名称', '望江旧厂房改造');
  await write('项目沟通记录', '约好踏勘');
  // What is said with a change is said once, too.
  await answerNext('SaveEstabRecord', { kind: 'lost' });
  await press('保存');
  await expect.poll(async () => (await saved()).length).toBe(5);
  await isIdle();
  await press('保存');
  await sees('修改成功');
  await sees('望江旧厂房改造');

  const [refused, added, , again, , changed] = await saved();
  expect(refused).toEqual(added);
  const { id, displayName } = globals.userInfo!;
  const today = dayjs().format('YYYY-MM-DD');
  const FileContent = expect.any(String);
  expect(added).toEqual({
    ApplicantCode: id,
    ApplicantName: displayName,
    BusiGroupName: '集团总部',
    BusiGroupCode: '1041',
    ApplyDate: today,
    PrjContactor: '郑海明',
    MobilePhone: '13857120436',
    Email: 'zheng@wangjiang.example',
    Card: { FileContent, FileName: '名片.png' },
    ProjectName: '望江旧厂房',
    BusinessTypeCode: '0301',
    BusinessTypeName: '城市更新-旧厂房改造',
    ProjectRecordStageCode: 'S3',
    ProjectRecordStageName: '尽职调查',
    ProjectOfProvince: '浙江省',
    ProjectOfCity: '杭州市',
    ProjectDetailAddress: '望江路 1 号',
    ProjectSize: '6.5',
    IsStockInvest: true,
    IsDebtInvest: false,
    BaseInformation: '五栋连片厂房',
    Attachments: [
      { FileName: '0.png', FileContent },
      { FileName: '1.png', FileContent },
    ],
    Communication: {
      CommunicationContent: '首次沟通',
      OurPartName: displayName,
      PrjContactorInfor: '郑海明',
      CommunicationTime: today,
    },
  });
  expect(again).toEqual({ ...added, EstablishmentRecordCode: expect.any(String), Communication: null });
  expect(changed).toMatchObject({
    Card: added.Card,
    Attachments: [{ FileName: '0.png', FileContent: added.Attachments[1].FileContent }],
    Communication: null,
  });
});

test('a filing of a colleague stays theirs; one that did not load cannot be saved', async () => {
  const code = 'BA1';
  const stored = {
    ...{ applicantCode: '77', applicantName: '高远', busiGroupCode: '9', busiGroupName: '杭州公司' },
    ...{
      prjContactor: '郑海明',
      mobilePhone: '13857120436',
      projectName: '冷库',
      applyDate: '2026-01-02T08:00:00',
    },
    ...{ businessTypeName: '冷链物流', projectRecordStageName: '投后管理', projectOfCity: '杭州市' },
    ...{
      projectDetailAddress: '临江大道',
      projectSize: 12,
      isStockInvest: true,
      card: null,
      attachments: null,
    },
  };
  await start();
  await answerNext('GetEstabRecord', { body: {} });
  open('projectFormEditor', { code });
  await sees('刷新');
  expect(text('保存').elements()).toHaveLength(0);
  await answerNext('GetEstabRecord', { body: stored });
  await press('刷新');
  await sees('高远');
  await write('项目沟通记录', '已通电');
  await answerNext('SaveEstabRecord', { body: { result: true } });
  await press('保存');
  await expect.poll(scene).toBe('start');
  const [body] = await saved();
  expect(body).toMatchObject({
    ApplicantCode: '77',
    ApplicantName: '高远',
    BusiGroupName: '杭州公司',
    ApplyDate: '2026-01-02',
    Card: {},
    ProjectSize: 12,
    Communication: { OurPartName: globals.userInfo!.displayName },
  });
});

test('a search asks for each page with the word that it began with', async () => {
  await start();
  open('searchForList');
  await button('搜索').click();
  await sees('请输入搜索内容');
  const full = Array.from({ length: 10 }, (_, at) => ({
    establishmentRecordCode: `${at}`,
    projectName: `冷库${at}`,
  }));
  await answerNext('GetEstabRecords', { body: full });
  await page.getByPlaceholder('请输入关键字').fill('A&B #1');
  await button('搜索').click();
  await sees('冷库0');
  await page.getByPlaceholder('请输入关键字').fill('别的');
  text('冷库9').element().scrollIntoView();
  await sees('已加载全部数据');
  const asked = (await serverLog('GetEstabRecords')).map(({ query }) => [query.keyword, query.startIndex]);
  expect(asked).toEqual([
    ['A&B #1', '1'],
    ['A&B #1', '11'],
  ]);
});

test('what was said is kept after a refusal, and stands in the log under its day', async () => {
  await start();
  open('projectRecordList');
  await press('钱塘智慧港冷链物流园');
  await press('沟通记录');
  await sees(/^首次沟通/);
  await button('新增').click();
  await write('项目方联络人信息', '\n');
  await press('提交');
  await sees('项目方联络人信息不能为空');
  await write('项目方联络人信息', '郑海明\n');
  await write('沟通内容', '约定下周签字');
  await answerNext('SaveCommunication', { body: { result: false } });
  await press('提交');
  await sees('保存失败');
  // It arrives, and the phone does not hear so.
  await answerNext('SaveCommunication', { kind: 'lost' });
  await press('提交');
  await expect.poll(async () => (await serverLog('SaveCommunication')).length).toBe(2);
  await isIdle();
  await press('提交');
  await sees('约定下周签字');
  const [, { body }, ...others] = await serverLog('SaveCommunication');
  expect(others).toEqual([]);
  expect(body.Communication.PrjContactorInfor).toBe('郑海明');
  expect(body.Communication.CommunicationTime).toMatch(/^\d{4}-\d\d-\d\d$/);
});

test('a place without finer ones ends the choice; one whose cities did not come can be tapped again', async () => {
  const selectAddress = vi.fn();
  await start();
  open('selectProjectAddress', { selectAddress });
  await press('英国');
  await answerNext('GetCitys', { status: 500 });
  await press('苏格兰');
  await answerNext('GetCitys', { body: [] });
  await press('苏格兰');
  await sees('数据不完整');
  expect(selectAddress.mock.calls).toEqual([[{ nation: '英国', province: '苏格兰', city: '' }]]);
  expect(scene()).toBe('start');
});
