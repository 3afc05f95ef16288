import { installServices } from '@app/services/compose';
import { globals } from '@app/services/globals';
import { createSceneRouter } from '@app/services/sceneRouter';
import { signIn } from '@tests/server';
import { beforeAll, expect, test, vi } from 'vitest';
import { lastLook } from '../lastLook';
import { recall } from './recall';

beforeAll(async () => {
  installServices(createSceneRouter([{ key: 'start', component: async () => () => null }]).actions, 800);
  await signIn();
});

test('a card begins with its last answer and is drawn again only for another one', () => {
  const take = vi.fn();
  recall('list', {}, take)(undefined);
  recall('list', {}, take)(['a']);
  expect(take.mock.calls).toEqual([[undefined], [['a']]]);
  take.mockClear();
  recall('list', {}, take)(['a']);
  expect(take.mock.calls).toEqual([[['a']]]);
  take.mockClear();
  // What has changed in a list since it was begun is not undone before the server has answered.
  const answered = recall('list', {}, take, true);
  expect(take).not.toHaveBeenCalled();
  answered(['a']);
  expect(take.mock.calls).toEqual([[['a']]]);
});

test('an answer for somebody who has signed out is not kept for the next user', async () => {
  const answered = recall('letters', {}, () => {});
  await signIn('bailu', 'lanfeng000');
  answered(['private']);
  const take = vi.fn();
  recall('letters', {}, take);
  expect(take).not.toHaveBeenCalled();
});

test('users whose names the store takes for one never see the look of the other', async () => {
  globals.userInfo!.logonName = 'li_ming';
  lastLook.keep({ adData: [] });
  await expect.poll(() => globals.storageUtil.getPersonalValue('workPassLook').catch(() => {})).toBeDefined();
  globals.userInfo!.logonName = 'liming';
  await lastLook.read();
  expect(lastLook.get()).toEqual({});
});
