import { htmlLines } from '@app/components/widgets/HtmlLines';
import { globals } from '@app/services/globals';
import { voteScene } from '@app/view/questionnaire';
import { failNext, serverLog } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { openNotice } from './noticeTargets';

const Page = () => null;

beforeEach(() => showTabs({ appWebBanner: async () => Page, checkVoteSuccess: async () => Page }));

const tap = (link?: string | object) => {
  const notice = { id: 1, title: '通知', startTime: '', endTime: '' };
  openNotice({ ...notice, link: typeof link === 'object' ? JSON.stringify(link) : link });
};
const vote = { key: 'Vote', parameters: [{ key: 'a b' }] };

test('a web address opens as a page, a vote where its state leads', async () => {
  tap('see https://news.example/1');
  const { currentScene, currentParams } = globals.myActions;
  expect([currentScene, currentParams]).toMatchObject([
    'appWebBanner',
    { title: '通知', url: 'see https://news.example/1', callBack: true },
  ]);
  const data = { isCreator: false, isCast: true, voteType: 0 };
  await failNext('Vote/GetVoteDetails', { body: { state: true, data } });
  tap(vote);
  await expect.poll(() => globals.myActions.currentScene).toBe('checkVoteSuccess');
  expect(globals.myActions.currentParams).toMatchObject({ data, status: 1, callBack: true });
  expect((await serverLog('GetVoteDetails'))[0].query).toEqual({ voteCode: 'a b' });
});

test.each<[string, string | object, string, string?, object?]>([
  ['neither address nor JSON', 'guide', '当前版本不支持该功能，请更新后查看'],
  ['a vote without a code', { key: 'Vote', parameters: [] }, '当前版本不支持该功能，请更新后查看'],
  ['an unknown target', { key: 'constructor' }, '当前版本不支持该功能，请更新后查看'],
  ['a refused vote', vote, '投票已删除', 'Vote/GetVoteDetails', { state: false, message: '投票已删除' }],
  [
    'closed health pages',
    { key: 'employeeHealth' },
    '对不起，您没有权限',
    'EmployeeHealth/GetPer',
    { state: true, data: { isOpen: true } },
  ],
])('%s: a message', async (_, link, message, path, body) => {
  if (path) await failNext(path, { body });
  tap(link);
  await expect.element(page.getByText(message)).toBeVisible();
  expect(globals.myActions.currentScene).toBe('_workPass');
});

test.each([
  [
    { isCreator: true, isCast: true, voteType: 0 },
    { scene: 'checkVote', status: 0 },
  ],
  [
    { isCreator: true, isCast: true, voteType: 1 },
    { scene: 'checkQuestionnaire', status: 0 },
  ],
  [
    { isCreator: false, isCast: true, voteType: 2 },
    { scene: 'checkQuestionnaireSuccess', status: 1 },
  ],
  [{ isCreator: true, isCast: false, voteType: 0 }, { scene: 'ballotProgress' }],
  [{ isCreator: false, isCast: false, voteType: 1 }, { scene: 'questionnaireProgress' }],
])('%o opens %o', (state, scene) => {
  expect(voteScene(state)).toEqual(scene);
});

test('release notes: lines by paragraphs, styles from the outside in', () => {
  const lines = htmlLines(
    `<div style="font-size: large; color: red">新<b style="font-weight:bold;font-size:huge">功能</b></div>
     <p style="text-decoration:underline">a &amp; b</p>`,
  );
  expect(lines.filter((line) => line.some(({ text }) => text.trim()))).toEqual([
    [
      { text: '新', style: { fontSize: 15 } },
      { text: '功能', style: { fontSize: 14, fontWeight: 'bold' } },
    ],
    [{ text: 'a ', style: { textDecorationLine: 'underline' } }, expect.anything(), expect.anything()],
  ]);
});
