import { globals } from '@app/services/globals';
import { pressBack } from '@phone/backKey';
import { businessControls } from '@phone/business/controls';
import { failNext, letGo } from '@tests/server';
import { open, startWebApps, webApp } from '@tests/webApps';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { _onJumpAd } from './bannerTargets';
import { workPassScenes } from './scenes';

const blank = (key: string) => ({ key, component: async () => () => null });
const targets = ['appWebBanner', 'newsDetail', 'voterCheckQuestionnaire', 'ConferenceList'].map(blank);
const scene = () => globals.myActions.currentScene;

beforeEach(() => startWebApps([...workPassScenes, ...targets]));

const tap = (newLink: string | object, link?: string) =>
  _onJumpAd(
    { title: '通知', link, newLink: typeof newLink === 'string' ? newLink : JSON.stringify(newLink) },
    {},
  );
const to = (key: string, target: unknown) => ({ key, parameters: [{ key: target }] });
const answered = { releaseStatus: 2, commitTimes: 1, serialNumber: 's1' };

test.each<[string, string | object, string | undefined, string, object, string?, object?]>([
  [
    'an address wins',
    to('EipNews', 'n1'),
    'https://a.example/',
    'appWebBanner',
    { url: 'https://a.example/' },
  ],
  ['a scene', { key: 'ConferenceList' }, undefined, 'ConferenceList', {}],
  [
    'a course',
    to('learn', 'course?id=1&from=app'),
    undefined,
    'webViewContainer',
    { url: expect.stringMatching(/returnurl=course%3Fid%3D1%26from%3Dapp$/) },
  ],
  [
    'news',
    to('EipNews', 'n1'),
    undefined,
    'newsDetail',
    { listItemId: 'n1', newtitle: '封顶' },
    'News/GetNewsDetail',
    { state: true, data: { id: 'n1', title: '封顶' } },
  ],
  [
    'an answered questionnaire',
    to('VoteNew', 'q1'),
    undefined,
    'voterCheckQuestionnaire',
    { messageMark: true, data: { serialNumber: 's1', code: 'q1' } },
    'Questionnaire/ReleaseManage/GetUserQuestionnaireState',
    answered,
  ],
])('a banner leads to %s', async (_, newLink, link, target, params, path, body) => {
  if (path) await failNext(path, { body });
  tap(newLink, link);
  await expect.poll(scene).toBe(target);
  expect(globals.myActions.currentParams).toMatchObject(params);
});

const notHere = '当前版本不支持该功能，请更新后查看';
test.each<[string, string | object, string, string?, object?]>([
  ['no description', 'guide', notHere],
  ['an unknown scene', { key: 'constructor' }, notHere],
  ['news without an id', { key: 'EipNews', parameters: [] }, notHere],
  ['a vote without a code', { key: 'Vote' }, '未能成功获取旧投票问卷'],
  [
    'refused news',
    to('EipNews', 'n1'),
    '新闻已撤回',
    'News/GetNewsDetail',
    { state: 0, message: '新闻已撤回' },
  ],
  [
    'a closed questionnaire',
    to('VoteNew', 'q1'),
    '问卷未在运行状态',
    'Questionnaire/ReleaseManage/GetUserQuestionnaireState',
    { ...answered, releaseStatus: 3 },
  ],
])('a banner with %s says so', async (_, newLink, text, path, body) => {
  if (path) await failNext(path, { body });
  tap(newLink);
  await expect.element(page.getByText(text)).toBeVisible();
  expect(scene()).toBe('_workPass');
});

test.each([
  ['EipNews', 'News/GetNewsDetail', { state: true, data: {} }],
  ['VoteNew', 'Questionnaire/ReleaseManage/GetUserQuestionnaireState', answered],
])('a banner of %s that answers late opens nothing over another page', async (key, path, body) => {
  await failNext(path, { body, isHeld: true });
  tap(to(key, 'n1'));
  open('ConferenceList');
  await letGo();
  expect(scene()).toBe('ConferenceList');
});

test('a banner starts a mini program on the page that it names', () => {
  const program = { miniApp: true, appID: 'ecology', page: '/apps/a?b=c', appName: '生态' };
  tap(to('program', JSON.stringify(program)));
  expect(businessControls.miniProgram.running).toMatchObject({
    appId: 'ecology',
    params: { page: '/apps/a?b=c' },
  });
  businessControls.reset();
});

test('the stock page walks back through the web page, and can be loaded again', async () => {
  await failNext('News/article.htm', { status: 500 });
  open('stock', { stockUrl: webApp('News/article.htm') });
  await page.getByText('刷新').click();
  const web = page.frameLocator(page.getByTitle('网页'));
  await web.getByText('附件').hover();
  await expect.element(page.getByText('岚峰集团')).toBeVisible();
  pressBack();
  await expect.poll(scene).toBe('_workPass');
});
