import { eventBus } from '@app/services/events';
import { globals, installGlobals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { createSceneRouter } from '@app/services/sceneRouter';
import type { SceneDefinition } from '@app/services/sceneRouter/types';
import { ColorData } from '@app/services/theme';
import { beforeEach, expect, test, vi } from 'vitest';
import { router } from '.';
import { rememberPage, rememberPages } from './rememberPage';
import { paletteOf } from './sceneLook';

const component = async () => () => null;
const page = (key: string) => ({ key, component });
const scenes: SceneDefinition[] = [
  { key: 'EIPScene', type: 'reset', tabs: ['workPass', 'home', 'email'].map(page) },
  ...['meeting', 'seePhotoBrowser', 'flowDetail', 'CropPage'].map(page),
  { ...page('login'), type: 'reset' },
];
const { DAYDATA, NIGHTDATA } = ColorData;
const isNight = () => paletteOf() === NIGHTDATA;

beforeEach(() => {
  installGlobals({ myActions: createSceneRouter(scenes).actions, styleModel: 2 });
});

test('only some scenes follow the night mode, and the bar follows the scene on top', () => {
  const renewed = vi.fn();
  const listener = eventBus.addListener('RefreshRouterContainer', renewed);
  router.jumpToPage('meeting');
  expect([isNight(), renewed.mock.calls.length]).toEqual([false, 0]);
  expect(host.StatusBar.state).toMatchObject({
    backgroundColor: DAYDATA.container,
    barStyle: 'dark-content',
  });
  router.jumpPop();
  expect([isNight(), renewed.mock.calls.length]).toEqual([true, 1]);
  expect(host.StatusBar.state).toMatchObject({
    backgroundColor: 'rgba(0,0,0,0.0)',
    barStyle: 'light-content',
    translucent: true,
  });
  router.jumpPop();
  expect(renewed).toHaveBeenCalledTimes(1);
  router.jumpToPage('flowDetail');
  expect(host.StatusBar.state.backgroundColor).toBe(NIGHTDATA.container);
  router.jumpToPage('CropPage');
  expect(host.StatusBar.state.backgroundColor).toBe('rgba(0,0,0,1.0)');
  router.replace('meeting');
  expect(host.StatusBar.state.backgroundColor).toBe('rgba(0,0,0,1.0)');
  router.jumpPopTo('EIPScene');
  expect(isNight()).toBe(true);
  router.jumpToPage('login');
  expect(host.StatusBar.state.hidden).toBe(true);
  listener.remove();
});

test('a tab that is opened by its name has the look of its page, and a way back to nowhere changes none', () => {
  router.jumpToPage('meeting');
  router.jumpToPage('email');
  expect([isNight(), host.StatusBar.state.backgroundColor]).toEqual([true, NIGHTDATA.container]);
  router.jumpPopTo('meeting');
  expect([isNight(), host.StatusBar.state.backgroundColor]).toEqual([true, NIGHTDATA.container]);
  router.jumpToPage('workPass');
  expect([isNight(), host.StatusBar.state.backgroundColor]).toEqual([true, 'rgba(0,0,0,0.0)']);
  router.jumpToPage('meeting');
  router.replace('EIPScene');
  expect(isNight()).toBe(true);
});

test('the photo browser puts its own bar away before the next one comes', async () => {
  router.jumpToPage('meeting');
  router.jumpToPage('seePhotoBrowser');
  host.StatusBar.setBackgroundColor('black');
  router.jumpPop();
  expect(host.StatusBar.state.backgroundColor).toBe('black');
  await vi.waitFor(() => expect(host.StatusBar.state.backgroundColor).toBe(DAYDATA.container));
});

test('a voice command waits for the next scene that there is', () => {
  globals.vcData = { key: 'voice' };
  expect(() => router.jumpToPage('nowhere', { callBack: true })).toThrow();
  expect([globals.vcData, globals.pop_callBack]).toEqual([{ key: 'voice' }, true]);
  router.jumpToPage('meeting', { room: 1 });
  expect(globals.myActions.currentParams).toMatchObject({ room: 1, vcData: { key: 'voice' } });
  expect(globals.vcData).toBeUndefined();
});

test('who has gone on is called nowhere; what came by itself opens unless something was opened since', () => {
  globals.userInfo = { open_id: 'u1' } as typeof globals.userInfo;
  router.jumpToPage('meeting');
  const free = [rememberPage(), rememberPages()];
  const after = (step: () => void) => {
    step();
    return free.map((isFree) => isFree());
  };
  const open = (key: string) => () => router.jumpToPage(key);
  expect(
    [open('flowDetail'), () => router.jumpPop(), () => router.jumpPop(), open('EIPScene')].map(after),
  ).toEqual([
    [false, false],
    [true, true],
    [false, true],
    [false, true],
  ]);
  // The next one who signs in has not asked for it.
  globals.userInfo = { open_id: 'u2' } as typeof globals.userInfo;
  expect(free.map((isFree) => isFree())).toEqual([false, false]);
  globals.userInfo = undefined;
});
