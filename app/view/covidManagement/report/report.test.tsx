import { CommonApi } from '@app/services/api/CommonApi';
import { globals } from '@app/services/globals';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import { afterEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import type { HealthQuestion } from '../records';
import { covidManagementScenes } from '../scenes';
import { castOf, choose, problemOf, takenOver } from './answers';

const options = (...chosen: number[]) =>
  ['a', 'b', 'c'].map((code, at) => ({ code, name: code, sort: at + 1, isChoice: chosen.includes(at) }));
const question = (questionType: number, more: Partial<HealthQuestion> = {}): HealthQuestion => ({
  code: 'q',
  title: '',
  sort: 2,
  questionType,
  ...more,
});

test.each<[string, HealthQuestion, string | undefined]>([
  ['one, none chosen', question(0, { minChoice: 0, option: options() }), '您尚未选择第2题的选项'],
  ['one', question(0, { minChoice: 1, option: options(1) }), undefined],
  ['several without a least', question(1, { option: options() }), undefined],
  ['several, none chosen', question(1, { minChoice: 2, option: options() }), '您尚未选择第2题的选项'],
  ['several, too few', question(1, { minChoice: 2, option: options(0) }), '第2题至少需要选择2项'],
  ['several', question(1, { minChoice: 2, option: options(0, 2) }), undefined],
  ['a text', question(2, { answer: '' }), '您尚未填写第2题'],
  ['a picture', question(3, { answer: '不算' }), '您尚未填写第2题'],
  ['a picture that is there', question(3, { imageUrl: 'x' }), undefined],
])('%s: %o', (_, asked, problem) => expect(problemOf(asked)).toBe(problem));

test('a tap takes one of several back, and never chooses more than allowed', () => {
  const chosen = (asked?: HealthQuestion) =>
    asked && castOf(asked).castOption.map(({ optionCode }) => optionCode);
  const several = question(1, { maxChoice: 2, option: options(0, 1) });
  expect(choose(several, 2)).toBeUndefined();
  expect(chosen(choose(choose(several, 0)!, 2))).toEqual(['b', 'c']);
  // A template without a most allows all.
  expect(chosen(choose(question(1, { maxChoice: 0, option: options() }), 1))).toEqual(['b']);
  const one = question(0, { maxChoice: 1, option: options(0) });
  expect([chosen(choose(one, 2)), chosen(choose(one, 0))]).toEqual([['c'], ['a']]);
});

test('answers of another day replace what stands there, as far as the template still has them', () => {
  const other = [...options(), { code: 'd', name: '其他', sort: 4, isFill: true }];
  const template = [
    question(1, { option: other }),
    question(2, { code: 't', answer: '旧' }),
    question(3, { code: 'p' }),
  ];
  const last = [
    { questionCode: 'q', optionCode: 'b', fillContent: '不是填空' },
    { questionCode: 'q', optionCode: 'd', fillContent: '头痛' },
    { questionCode: 'q', optionCode: 'gone' },
    { questionCode: 'gone', fillContent: '旧题' },
    { questionCode: 'p', optionCode: '', fillContent: 'https://a/1.jpg' },
  ];
  expect(takenOver(template, last).map(castOf)).toEqual([
    {
      code: 'q',
      castOption: [
        { optionCode: 'b', fillContent: '' },
        { optionCode: 'd', fillContent: '头痛' },
      ],
    },
    { code: 't', castOption: [{ optionCode: '', fillContent: '' }] },
    { code: 'p', castOption: [{ optionCode: '', fillContent: 'https://a/1.jpg' }] },
  ]);
});

const text = (words: string | RegExp) => page.getByText(words, { exact: true }).last();
const sees = (words: string | RegExp) => expect.element(text(words)).toBeVisible();
const press = (words: string) => text(words).click();
const scene = () => globals.myActions.currentScene;
const start = () =>
  showScenes([{ key: 'start', component: async () => () => null }, ...covidManagementScenes]);

afterEach(() => phoneControls.reset());

async function signInToDisk() {
  const { message } = await new Promise<any>((success) =>
    globals.requestUtils.get({ url: CommonApi.onlineDiskLogin, success }),
  );
  await globals.storageUtil.setKeyValue('netDiskLoginToken', JSON.parse(message).data.access_token);
}

/** A photo of 5 MB: whoever draws it stops at its end. */
async function photo() {
  const canvas = new OffscreenCanvas(40, 30);
  canvas.getContext('2d')!.fillRect(0, 0, 40, 30);
  const picture = await canvas.convertToBlob({ type: 'image/jpeg' });
  return new Blob([picture, new Uint8Array(5 * 1024 * 1024)], { type: 'image/jpeg' });
}

test('today’s report takes over the last one, gets a new photo, and is filed once the server has taken it', async () => {
  await start();
  await signInToDisk();
  await failNext('EmployeeHealth/GetCastTemplte', { status: 500 });
  globals.myActions.jump('staffHealth');
  await sees('问卷信息请求失败');
  await expect.element(text(/^今日/)).not.toBeInTheDocument();
  globals.myActions.pop();
  globals.myActions.jump('staffHealth');
  await sees('今日未填报');
  await press('健康报送');
  await press('提交');
  await sees(/您尚未选择第1题的选项\n.*第2题.*\n.*第3题.*\n您尚未填写第4题\n您尚未填写第5题/);
  await press('带入');
  await expect.element(text('带入')).not.toBeInTheDocument();
  await press('省外城市');
  const picture = page.getByRole('button', { name: '请上传今天的体温照片' });
  const address = () => picture.element().querySelector('img')?.getAttribute('src');
  phoneControls.album.answer([await photo()]);
  await clearServerLog();
  await failNext('api/file/need-upload-chunks', { isHeld: true });
  await picture.click();
  await expect.element(page.getByRole('status', { name: '正在上传' })).toBeVisible();
  await press('提交');
  await sees('第5题的图片正在上传，请稍候');
  await letGo();
  await expect.poll(address).toContain('neid=');
  const [asked, ...sent] = await serverLog();
  expect(asked.body.path).toMatch(
    /^\/移动办公prod\/员工健康\/\d{4}\/\d{1,2}\/\d{1,2}\/IMG_\d+_\d+_\d+\.jpg$/,
  );
  expect(sent.map(({ path }) => path.split('/').filter(Boolean).at(-1))).toEqual([
    'upload-chunk',
    'upload-chunk',
    'commit-chunk-upload',
    'GetImgUrl',
    // The picture itself.
    'content',
  ]);

  await failNext('EmployeeHealth/CastHealthReport', { body: { state: false, message: '系统维护中' } });
  await press('提交');
  await sees('系统维护中');
  expect(scene()).toBe('covidQuestionnaire');
  await press('提交');
  await sees('今日已填报');
  expect(await serverLog('GetCastTemplte')).toEqual([]);
  const [{ body }] = (await serverLog('CastHealthReport')).slice(-1);
  expect(body.VoteCode).toBe('1');
  expect(body.castQuestion.map(({ castOption }: any) => castOption.length)).toEqual([1, 2, 1, 1, 1]);
  expect(body.castQuestion[4].castOption[0].fillContent).toContain('neid=');
});

test('who has two templates chooses one; without any answer there is another try', async () => {
  await start();
  await signIn('bailu', 'lanfeng000');
  await failNext('EmployeeHealth/GetCastTemplteList', { status: 500 });
  globals.myActions.jump('covidQuestionnaireList');
  await sees('请求错误');
  await press('刷新');
  await sees(/截止时间： \d{4}-\d\d-\d\d 18:00/);
  await failNext('EmployeeHealth/GetCastTemplte', { body: { state: true, data: { templteID: 'HR-TRAIN' } } });
  await text('创建人： 许文静').click();
  await sees('返回数据结构错误');
  expect(scene()).toBe('covidQuestionnaireList');
  await text('创建人： 许文静').click();
  await sees(/从哪个城市前来/);
  expect(globals.myActions.currentParams).toMatchObject({ tid: 'HR-TRAIN', isGroup: false });
});

test('a photo that is on its way gives way to the one that is taken over', async () => {
  await start();
  await signInToDisk();
  globals.myActions.jump('staffHealth');
  await press('健康报送');
  const picture = page.getByRole('button', { name: '请上传今天的体温照片' });
  const address = () => picture.element().querySelector('img')?.src;
  const sending = page.getByRole('status', { name: '正在上传' });
  phoneControls.album.answer([await photo()]);
  await failNext('api/file/need-upload-chunks', { isHeld: true });
  await picture.click();
  await expect.element(sending).toBeVisible();
  await clearServerLog();
  await press('带入');
  await expect.element(sending).not.toBeInTheDocument();
  const former = address();
  await letGo();
  await expect.poll(() => serverLog('commit-chunk-upload')).toHaveLength(1);
  expect(await serverLog('api/file/upload-chunk')).toEqual([]);
  expect(address()).toBe(former);
});
