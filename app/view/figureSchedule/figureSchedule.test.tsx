import { globals } from '@app/services/globals';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { placeOf } from './reports';
import { figureScheduleScenes } from './scenes';

const text = (wanted: string | RegExp) => page.getByText(wanted, { exact: true }).last();
const sees = (wanted: string | RegExp) => expect.element(text(wanted)).toBeVisible();
const press = (wanted: string | RegExp) => text(wanted).click();
const button = (name: string) => page.getByRole('button', { name, exact: true });
const goBack = () => button('返回').last().click();
const marks = () =>
  page
    .getByText(/^(已|未|等待|正在)上传$/)
    .elements()
    .map(({ textContent }) => textContent);
const isOn = (scene: string) => expect.poll(() => globals.myActions.currentScene).toBe(scene);
const bodies = async (path: string) => (await serverLog(path)).map(({ body }) => body);

async function addImages(...names: string[]) {
  phoneControls.album.answer(names);
  await button('添加图片').click();
}

async function choosePlace(...names: string[]) {
  await press('选择项目');
  for (const name of names) await press(name);
}

const uploads = 'PlanManageV2/Material/SaveFileByStream';
const progress = 'PlanManageV2/GraphicProgressMobile';
const site = 'IMG_20240318_101522.jpg';
const flat = 'IMG_20240402_143007.jpg';
const today = dayjs().format('YYYY.MM.DD');

test.each([
  ['A-B-C-D', 'D', 'A-B-C'],
  ['A - B - C - D', 'D', 'A - B - C'],
  ['A-B- D', 'D', 'A-B'],
  ['A-B-C', 'X', 'A-B-C'],
  ['A-B-C', undefined, 'A-B-C'],
])('%s in building %s belongs to %s', (reportProject, buildingName, place) => {
  expect(placeOf({ reportProject, buildingName })).toBe(place);
});

test('a report is filed, changed, found by its month and deleted', async () => {
  await showScenes(figureScheduleScenes);
  await button('新增报告').click();
  await press('完成');
  await sees('请选择城市、项目、期区后再尝试提交');
  await choosePlace('杭州', '望潮府', '二期');
  await sees('6#楼');
  await press('完成');
  await sees('请至少选择一份附件');
  await addImages(site, flat);
  await expect.poll(() => button('删除图片').elements().length).toBe(2);
  await page.getByLabelText('报告描述').fill('三层梁板浇筑完成 ');

  // The note is written where the picture is looked at.
  await page
    .getByRole('button')
    .filter({ has: page.getByRole('img') })
    .elements();
  await button('图片1').click();
  await page.getByLabelText('图片描述').fill('东立面');
  await goBack();

  await failNext(uploads, { body: { state: false, message: '磁盘已满' } });
  await press('完成');
  await sees('附件上传失败请重试！');
  expect(marks()).toEqual(['未上传']);
  expect(await bodies(`${progress}/Create`)).toEqual([]);
  await failNext(`${progress}/Create`, { body: { state: false, message: '系统繁忙' } });
  await press('完成');
  await sees('提交失败请重试');
  await press('完成');
  await isOn('figureSchedule');

  const [refused, report] = await bodies(`${progress}/Create`);
  expect(report).toEqual(refused);
  expect(report).toMatchObject({
    CnName: `${today}形象进度报告`,
    CityName: '杭州',
    ProjectName: '望潮府',
    StageAreaName: '二期',
    imageInfos: [{ buildingName: '6#楼', imageDesc: '东立面' }, { imageDesc: '' }],
  });
  expect(report.Code).toMatch(/^[0-9A-F]{8}-[0-9A-F]{4}-4[0-9A-F]{3}-[89AB][0-9A-F]{3}-[0-9A-F]{12}$/);
  const sent = await bodies(uploads);
  expect(sent).toHaveLength(6);
  expect(new Set(sent.map(({ ResourceId }) => ResourceId))).toEqual(new Set([report.Code]));
  const fileIds = report.imageInfos.map(({ fileId }: { fileId: string }) => fileId);
  expect(new Set(sent.map(({ FileId }) => FileId))).toEqual(new Set(fileIds));

  await press('三层梁板浇筑完成');
  await sees('东立面');
  await press('编辑');
  await sees('杭州-望潮府-二期');
  await press('完成');
  await sees('请对附件或报告描述进行修改方可提交');
  await button('删除图片').nth(1).click();
  await button('图片1').click();
  await page.getByLabelText('图片描述').fill('东立面，三层');
  await goBack();
  await press('完成');
  await isOn('figureSchedule');
  expect(await bodies(`${progress}/Update`)).toEqual([
    {
      reportCode: report.Code,
      OverallDesc: '三层梁板浇筑完成 ',
      delImageInfos: [fileIds[1]],
      newImageInfos: [],
      updateImageDescs: [{ code: fileIds[0], imageDesc: '东立面，三层' }],
    },
  ]);

  await clearServerLog();
  await press('时间');
  await press('确认');
  await sees('三层梁板浇筑完成');
  const now = new Date();
  expect(await bodies(`${progress}/Get`)).toEqual([{ year: now.getFullYear(), month: now.getMonth() + 1 }]);
  await button('删除').first().click();
  await press('确定');
  await sees('删除成功');
  await expect.element(text('三层梁板浇筑完成')).not.toBeInTheDocument();
});

test('a report whose pictures stay behind is kept, with its place, until it is sent', async () => {
  await showScenes(figureScheduleScenes);
  await button('新增报告').click();
  await choosePlace('杭州', '望潮府', '二期');
  await sees('6#楼');
  await press('6#楼');
  await press('8#楼');
  await press('确定');
  await addImages(site);
  await expect.element(button('图片1')).toBeVisible();

  // Another place has other buildings, also when they can't be had.
  await failNext(`${progress}/GetResource`, { kind: 'cut' });
  await press('杭州-望潮府-二期');
  await press('一期');
  await sees('杭州-望潮府-一期');
  await press('完成');
  await sees('请选择楼栋后再尝试提交');
  await press('选择楼栋');
  await sees('暂无楼栋可选');
  await sees('1#楼');

  await failNext(uploads, { kind: 'cut' });
  await press('完成');
  await sees('附件上传失败请重试！');
  await goBack();
  await press('保存');
  await button('新增报告').click();
  await sees('杭州-望潮府-一期');
  await sees('1#楼');
  // The server has it, and the phone does not hear so.
  await failNext(`${progress}/Create`, { kind: 'lost' });
  await press('完成');
  await sees('提交失败请重试');
  await press('完成');
  await isOn('figureSchedule');
  const reports = () => page.getByText('杭州-望潮府-一期-1#楼').elements().length;
  await expect.poll(reports).toBe(1);

  // What is written over a report that was sent from an earlier page is another one.
  await button('新增报告').click();
  await choosePlace('杭州', '望潮府', '一期');
  await sees('1#楼');
  await addImages(site);
  await expect.element(button('图片1')).toBeVisible();
  await failNext(`${progress}/Create`, { kind: 'lost' });
  await press('完成');
  await sees('提交失败请重试');
  await page.getByLabelText('报告描述').fill('砌体完成');
  await goBack();
  await press('保存');
  await button('新增报告').click();
  await sees('上次提交的内容已成功保存，再次提交会另存一份');
  await press('完成');
  await isOn('figureSchedule');
  await expect.poll(reports).toBe(3);
});

test('the list is narrowed to a stage area, whose project may take no reports', async () => {
  let resets = 0;
  await showScenes([{ key: 'home', component: async () => () => null }, ...figureScheduleScenes]);
  await failNext(`${progress}/GetResource`, { kind: 'cut' });
  globals.myActions.jump('figureSchedule', { resetTabView: () => (resets += 1) });
  await press('项目');
  // Whose projects come first are not shown under the other city.
  await failNext(`${progress}/GetResource`, { isHeld: true });
  await press('苏州');
  await press('广州');
  await sees('岚汇中心');
  await letGo();
  await press('确认');
  await sees('请选择项目、期区后再点击确认');
  await press('岚汇中心');
  await press('一期');
  await clearServerLog();
  await press('确认');
  await sees('广州-岚汇中心-一期-1#楼');
  expect(await bodies(`${progress}/Get`)).toEqual([{ projectCode: 'PJ0020-1', areaCode: 'PJ0020-1-Q1' }]);
  await expect.element(button('新增报告')).not.toBeInTheDocument();

  await failNext(`${progress}/Get`, { body: { code: 500, msg: '系统繁忙' } });
  await press('项目');
  await press('重置');
  await sees('系统繁忙');
  await failNext(`${progress}/Get`, { kind: 'cut' });
  await press('刷新');
  await sees('获取报告失败');
  await press('刷新');
  await sees('杭州-望潮府-二期-8#楼');
  await expect.element(button('新增报告')).toBeVisible();
  phoneControls.pressBack();
  await isOn('home');
  expect(resets).toBe(1);
});
