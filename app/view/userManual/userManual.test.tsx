/*
 * Checks the table and pictures of the built-in manual, then both manual pages as they are drawn,
 * with server replies put in place by failNext.
 */
import { Images } from '@app/components/images';
import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { failNext } from '@tests/server';
import { sees } from '@tests/user';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { userManualScenes } from './scenes';
import { manualSectionTable, screenshot } from './sections';

test('every page of the built-in manual has its picture', async () => {
  const sections = [...manualSectionTable.values()].flat();
  const keys = sections.flatMap(({ content }) => content.flatMap(({ images }) => images));
  // The set counts distinct keys, so a picture number repeated by mistake within a feature lowers
  // the 82 and fails here.
  expect([manualSectionTable.size, sections.length, new Set(keys).size]).toEqual([18, 41, 82]);
  const answers = await Promise.all(keys.map((key) => fetch(screenshot(key).uri)));
  // Judged by content type, so an answer that is no PNG fails even if its status is good.
  expect(answers.filter(({ headers }) => headers.get('content-type') !== 'image/png')).toEqual([]);
});

test('steps are counted anew in each section; one without a sentence shows its pictures alone', async () => {
  await showScenes(userManualScenes);
  globals.myActions.jump('userManualItem', { title: '签到', pageName: 'um_attendance' });
  await sees('二、我的考勤');
  await sees('2.有异常时，点击异常一行填写原因');
  globals.myActions.jump('userManualItem', { title: '会议', pageName: 'um_meeting' });
  await sees('三、更多会议功能请在会议详情中查看');
  // All four come from um_attendance, whose sections each begin at 1 and whose page is still
  // mounted; the steps of um_meeting have no sentence.
  expect(page.getByText(/^1\./).elements().length).toBe(4);
});

test('a topic of the group opens as a page that fits the screen; after a refusal it can be asked for again', async () => {
  const htmlPage = { key: 'htmlViewContainer', component: async () => () => null };
  await failNext('Manual/GetList', { body: { state: false, message: '手册维护中' } });
  await showScenes([...userManualScenes, htmlPage]);
  await sees('手册维护中');
  // A reply whose data is null still succeeds: read makes it an empty list.
  await failNext('Manual/GetList', { body: { state: true, data: null } });
  await page.getByText('刷新').click();
  await sees('暂无数据');
  const data = {
    data: [{ name: '签到', icon: Images.ic_set.source.uri, content: '<p>到公司后</p>' }, { name: '无' }],
  };
  await failNext('Manual/GetList', { body: { state: true, data } });
  // Opens the list anew, which asks for the reply prepared above.
  globals.myActions.jump('userManual');
  await page.getByRole('button', { name: '签到' }).click();
  await expect.poll(() => globals.myActions.currentScene).toBe('htmlViewContainer');
  // "." does not match a line break, so the header that is put before the content has to stay on
  // one line.
  expect(globals.myActions.currentParams).toMatchObject({
    title: '签到',
    data: expect.stringMatching(/^<header><meta name='viewport'.*<\/header><p>到公司后<\/p>$/),
  });
});
