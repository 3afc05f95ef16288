/*
 * Runs the search pages in a browser against a test server, from the typed word to the page that a
 * result opens. Before each test the real search scenes are mounted beside blank ones, which stand
 * at the start and at the ends of the way. The tests then drive the pages by their visible texts
 * and check the current scene, its parameters, the stored history and the requests that the server
 * logged.
 */
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { press } from '@tests/user';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { forgetAll, readHistory, recordWord } from './history';
import { searchScenes } from './scenes';

/**
 * The last match is taken because a text may be on the screen several times, as the searched word
 * is in the first test.
 */
const sees = (text: string | RegExp) => expect.element(page.getByText(text).last()).toBeVisible();
const button = (name: string | RegExp) => page.getByRole('button', { name }).last();
const field = () => page.getByPlaceholder('请输入搜索内容');
const scene = () => globals.myActions.currentScene;
const words = async () => (await readHistory()).map(({ record }) => record);

async function begin() {
  globals.myActions.jump('informationSearch');
  await expect.element(field()).toBeVisible();
  await sees('历史记录');
}

/**
 * Waits for the scene to change, since the next step would otherwise act on the page that is being
 * left.
 */
async function back(to: string) {
  globals.myActions.pop();
  await expect.poll(scene).toBe(to);
}

beforeEach(async () => {
  // A blank scene draws nothing. For the pages that results lead to, the tests look only at the
  // scene's name and parameters.
  const blank = { component: async () => () => null };
  const others = ['importDispatchDetails', 'newsDetail', 'accessoryFileView'];
  await showScenes([
    { key: 'start', ...blank },
    ...searchScenes,
    ...others.map((key) => ({ key, ...blank })),
  ]);
  globals.accountInfo = { userName: 'zhouyu', password: 'lanfeng123' };
  // The tests compare the whole history and the whole log, so leftovers of an earlier test would
  // break them.
  await forgetAll();
  await clearServerLog();
});

test('a word is looked for whole in all categories and in one, and remembered until it is deleted', async () => {
  await begin();
  await field().fill('A&B');
  await button('搜索').click();
  await sees('部门通知');
  // Only elements whose full text is the word are counted; a notice title that merely contains it
  // is not.
  expect(page.getByText('A&B', { exact: true }).elements()).toHaveLength(4);
  await press('查看更多');
  await sees('关于A&B座公共区域空调检修的通知');
  await sees('没有更多了');
  // The overview asks for three items per category, the page of one category sends its `type` and
  // no count. The ampersand shows that the word is encoded: sent raw, `A&B` would arrive as the
  // keyword `A` and a second field `B`.
  const asked = [...(await serverLog('News/Search')), ...(await serverLog('GetNoticeList'))];
  expect(asked.map(({ query }) => query)).toEqual([
    { count: '3', keyword: 'A&B' },
    { keyword: 'A&B', type: 'NOTICE' },
  ]);

  await back('informationSearch');
  await back('start');
  // The search is opened anew from the start, so the word has to come from the stored history.
  await begin();
  await expect.element(button('A&B').first()).toBeVisible();
  await button('删除A&B').click();
  await expect.element(page.getByText('A&B')).not.toBeInTheDocument();
  expect(await words()).toEqual([]);
});

test('the ten newest words are kept in the order of their first search', async () => {
  // Neither entry has a string as its `record`, so both must be dropped when the first word is
  // recorded.
  await globals.storageUtil.setKeyValue('BrowsingHistory', [null, { record: {} }]);
  // Eleven words are one more than the history holds, so 词1 falls out. Searching 词5 again must not
  // move it: it stays between 词6 and 词4. Each write is awaited, as the order of the words is what
  // is tested.
  for (let at = 1; at <= 11; at += 1) await recordWord(`词${at}`);
  await recordWord('词5');
  expect(await words()).toEqual([11, 10, 9, 8, 7, 6, 5, 4, 3, 2].map((at) => `词${at}`));
  await begin();
  await sees('词11');
  await button('清空历史记录').click();
  await expect.element(page.getByText('词11')).not.toBeInTheDocument();
  expect(await words()).toEqual([]);
});

test('a company shows what it has published; a row opens what it is', async () => {
  // The answer names the company once as an object and once as a plain string, and its button must
  // still appear.
  await failNext('GetCompanyList', { body: { state: true, data: [{ name: '杭州公司' }, '杭州公司'] } });
  await begin();
  await button('杭州公司').click();
  await press('杭州公司关于成立滨江云麓交付工作组的通知');
  expect([scene(), globals.myActions.currentParams]).toMatchObject([
    'importDispatchDetails',
    { title: '单位通知', detailData: { webId: 'group', listId: 'dispatch', id: 'F-226', type: 'Unit' } },
  ]);
  await back('informationSearchResult');
  await press('滨江项目党支部：把会开在工地上');
  // Party news takes the other opener: its id arrives as `listItemId`, and `newtime` has to begin
  // with a four-digit year.
  expect([scene(), globals.myActions.currentParams]).toMatchObject([
    'newsDetail',
    {
      className: 'PartyNew',
      title: '党建新闻',
      listItemId: 'P-119',
      newtime: expect.stringMatching(/^\d{4}-/),
    },
  ]);
});

test('a daily pick opens its first attachment', async () => {
  const opened = vi.spyOn(host.RNDocViewer, 'openDoc').mockImplementation((_, callback) => callback(null));
  globals.myActions.jump('informationSearchMore', { params: { company: '集团总部' }, typeName: '每日精选' });
  await press('一张图看懂新版差旅标准');
  // This reads the first document in the first argument of the first call. Until there is a call
  // it is undefined, and polling goes on.
  await expect
    .poll(() => opened.mock.calls[0]?.[0][0])
    .toMatchObject({ fileName: '一图看懂', fileType: 'PDF' });
  await press('周末去哪儿：A&B座周边的五家小馆子');
  await sees('当前精选无附件可以查看！');
  // Here the request gets through, but the answer carries a code of 500, which must also count as
  // a failure.
  await failNext('News/GetInformationDetail', { body: { code: 500, msg: '系统繁忙' } });
  await press('三分钟读懂下半年的楼市信号');
  await sees('获取详情失败');

  await back('start');
  // The attachment of this pick is a docx, and it leads to a scene of the app instead of the
  // document viewer.
  globals.myActions.jump('informationSearchMore', { params: { company: '岚峰物业' }, typeName: '每日精选' });
  await press('好服务是怎么被记住的：十个物业小故事');
  await expect.poll(scene).toBe('accessoryFileView');
  expect(globals.myActions.currentParams).toMatchObject({ name: '十个小故事.docx', url: /_0\.docx/ });
  opened.mockRestore();
});

test('a search that fails says so and keeps what was found; one without results says that', async () => {
  await begin();
  // The first failure is an HTTP status, after which 刷新 repeats the search for the same word. The
  // second is an answer that refuses, whose own message is shown while the results for 体检 stay. An
  // empty result is no failure and has its own text.
  await failNext('News/Search', { status: 500 });
  await field().fill('体检');
  await button('搜索').click();
  await page.getByText('刷新').click();
  await sees('预约的通知');
  await failNext('News/Search', { body: { state: false, message: '搜索服务维护中' } });
  await field().fill('食堂');
  await button('搜索').click();
  await sees('搜索服务维护中');
  await sees('预约的通知');
  await field().fill('没有这个词');
  await button('搜索').click();
  await sees('没有找到相关内容');
});

test('a word that was spoken is looked for at once', async () => {
  // The word lies deep in the parameters of the jump. No button is pressed: results must come by
  // themselves, and the field must show the word.
  const vcData = { assistantParam: { data: { keyword: { normValue: '班车' } } } };
  globals.myActions.jump('informationSearch', { vcData });
  await sees('线路优化的通知');
  await expect.element(field()).toHaveValue('班车');
});

test('companies that did not come can be asked for again', async () => {
  await failNext('News/GetCompanyList', { kind: 'cut' });
  await begin();
  await button('点击重新加载').click();
  await expect.element(button('杭州公司')).toBeVisible();
});
