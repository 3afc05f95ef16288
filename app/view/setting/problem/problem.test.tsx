/*
 * Checks the question tables against the answers, then walks from a category to an answer in the
 * browser. The first test needs no page; the second follows the link in the answer to another
 * scene.
 */
import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { answerOf } from './answers';
import { problemEntryList, problemList } from './questions';
import { problemScenes } from './scenes';

test('each question has one answer, and stands in a category', () => {
  const all = problemEntryList.flatMap(({ data }) => data);
  // Counted as a set, so a question listed twice under one type would leave the size short.
  expect(new Set(all.map(({ type }) => type)).size).toBe(19);
  expect(all.filter(({ type }) => !answerOf(type).length)).toEqual([]);
  expect(all).toEqual(expect.arrayContaining(problemList));
});

test('an answer is reached by its category, and leads to a new password', async () => {
  // An empty scene gives the link somewhere to land.
  const blank = { component: async () => () => null };
  await showScenes([...problemScenes, { key: 'changePassword', ...blank }]);
  await expect.element(page.getByRole('button', { name: '意见反馈' })).not.toBeInTheDocument();
  await page.getByRole('button', { name: '账号与登陆' }).click();
  await page.getByRole('button', { name: '4、如何修改密码？' }).click();
  await page.getByRole('link', { name: '【点击此处】' }).click();
  await expect.poll(() => globals.myActions.currentScene).toBe('changePassword');
  expect(globals.myActions.currentParams.scenes).toBe('about');
});
