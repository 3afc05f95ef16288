import { Component } from 'react';
import { expect, test, vi } from 'vitest';
import { eventBus } from '../events';
import { installGlobals } from '../globals';
import { createSceneRouter, scenesOf } from '.';
import type { RouteNode, SceneDefinition } from './types';

const component = async () => () => null;
const page = (key: string) => ({ key, component, moduleName: `${key}Module` });
const tab = (key: string) => ({ key, component, moduleName: 'main' });
const scenes: SceneDefinition[] = [
  { ...page('advert'), type: 'reset' },
  { key: 'tabs', type: 'reset', tabs: [tab('work'), tab('mail'), tab('home')] },
  { ...page('login'), type: 'reset' },
  page('list'),
  page('detail'),
  page('form'),
  page('detail'),
];

const name = (route: RouteNode): string =>
  route.routes ? `${route.routeName}:${route.routes[route.index ?? 0].routeName}` : route.routeName;
const stackOf = ({ state }: { state: { routes: RouteNode[] } }) => state.routes.map(name).join(' ');

function start(...keys: string[]) {
  const { actions } = createSceneRouter(scenes);
  for (const key of keys) actions[key]();
  return actions;
}
type Actions = ReturnType<typeof start>;

const inTabs = ['tabs', 'list', 'detail', 'form'];

test.each<[string, string[], (actions: Actions) => void, string, string, string]>([
  // what is done, scenes before, operation, stack after, current scene, previous scene
  ['a jump opens a scene on top', ['tabs'], (a) => a.jump('list'), 'tabs:work list', 'list', '_work'],
  ['a reset scene clears the stack', inTabs, (a) => a.jump('login'), 'login', 'login', 'form'],
  ['so does type reset', inTabs, (a) => a.list({ type: 'reset' }), 'list', 'list', 'form'],
  ['and a replace by the tabs', inTabs, (a) => a.replace('tabs'), 'tabs:work', '_work', 'form'],
  ['a tab key shows the tab', ['tabs'], (a) => a.mail(), 'tabs:mail', '_mail', '_work'],
  ['also from above', inTabs, (a) => a.mail(), 'tabs:mail', '_mail', 'form'],
  ['and from outside the tabs', ['login'], (a) => a.mail(), 'tabs:mail', '_mail', 'login'],
  ['a reset to a tab begins anew', inTabs, (a) => a.reset('work'), 'tabs:work', '_work', 'form'],
  ['replace swaps the scene', inTabs, (a) => a.replace('list'), 'tabs:work list detail list', 'list', 'form'],
  ['replace keeps the tabs below', ['tabs'], (a) => a.replace('list'), 'tabs:work list', 'list', '_work'],
  [
    'popAndReplace',
    inTabs,
    (a) => a.form({ type: 'popAndReplace' }),
    'tabs:work list detail form',
    'form',
    'form',
  ],
  ['pop closes one', inTabs, (a) => a.pop(), 'tabs:work list detail', 'detail', 'form'],
  [
    'pop takes a function for nothing',
    inTabs,
    (a) => a.pop(() => 1),
    'tabs:work list detail',
    'detail',
    'form',
  ],
  ['pop of three', inTabs, (a) => a.pop({ popNum: 3 }), 'tabs:work', '_work', 'form'],
  ['pop stops at the root', inTabs, (a) => a.pop({ popNum: 9 }), 'tabs:work', '_work', 'form'],
  ['nothing pops the root', ['tabs'], (a) => a.pop(), 'tabs:work', '_work', 'advert'],
  [
    'popTo the nearest of its key',
    [...inTabs, 'detail', 'list'],
    (a) => a.popTo('detail'),
    'tabs:work list detail form detail',
    'detail',
    'list',
  ],
  [
    'a page below closes itself alone',
    inTabs,
    (a) => a.pop({}, a.state.routes[1].key),
    'tabs:work detail form',
    'form',
    'detail',
  ],
  [
    'and what it closes on its way back',
    inTabs,
    (a) => a.popTo('tabs', a.state.routes[2].key),
    'tabs:work form',
    'form',
    'detail',
  ],
  [
    'a page that was closed closes none',
    inTabs,
    (a) => a.pop({}, 'scene0'),
    'tabs:work list detail form',
    'form',
    'detail',
  ],
  ['popTo a tab', inTabs, (a) => a.popTo('_home'), 'tabs:home', '_home', 'form'],
  [
    'popTo the container keeps its tab',
    ['tabs', 'mail', 'list'],
    (a) => a.popTo('tabs'),
    'tabs:mail',
    '_mail',
    'list',
  ],
  ['popTo an absent scene', ['tabs', 'list'], (a) => a.popTo('form'), 'tabs:work list', 'list', '_work'],
])('%s', (_, before, operation, stack, current, previous) => {
  const actions = start(...before);
  operation(actions);
  expect([stackOf(actions), actions.currentScene, actions.prevScene]).toEqual([stack, current, previous]);
});

test('parameters lie over the values of the scene and reach it by reference', () => {
  const onPick = () => {};
  const actions = start('tabs');
  expect(actions.currentParams.moduleName).toBe('main');
  actions.jump('list', { onPick, title: 'Rooms' });
  expect(actions.currentParams).toMatchObject({ moduleName: 'listModule', title: 'Rooms', onPick });
  actions.detail();
  actions.pop({ popNum: 1, picked: 7 });
  expect(actions.currentParams).toMatchObject({ title: 'Rooms', onPick, picked: 7 });
  expect(actions.currentParams.popNum).toBeUndefined();

  // A refresh is an update of the same scene, also with equal values.
  const before = actions.state.routes[1];
  actions.refresh({ picked: 7 });
  expect(actions.state.routes[1]).not.toBe(before);
  expect(actions.state.routes[1].key).toBe(before.key);
  actions.replace('list');
  expect(actions.state.routes[1].key).not.toBe(before.key);
});

test('from a lock only its exits open, until it is unlocked', () => {
  const lock: SceneDefinition = { ...page('lock'), type: 'reset', exits: ['login'] };
  const { actions } = createSceneRouter([...scenes, lock]);
  actions.lock();
  actions.list();
  actions.replace('tabs');
  actions.mail();
  expect(stackOf(actions)).toBe('lock');
  actions.refresh({ isUnlocked: true });
  actions.mail();
  expect(stackOf(actions)).toBe('tabs:mail');
  actions.lock();
  actions.login();
  expect(stackOf(actions)).toBe('login');
});

test('a tab stays open once it was shown, the first one from the start', () => {
  const actions = start('tabs', 'home');
  const opened = () => actions.state.routes[0].routes?.map((each) => !!each.opened);
  expect(opened()).toEqual([true, false, true]);
  actions.refresh({ hideTabBar: true });
  actions.work();
  expect(actions.currentParams.hideTabBar).toBeUndefined();
  actions.home();
  expect(actions.currentParams.hideTabBar).toBe(true);
});

test('every move is heard of twice, also when the next one comes early', () => {
  const router = createSceneRouter(scenes);
  const heard: string[] = [];
  router.subscribe((previous, next) =>
    heard.push(
      `${previous.index}${previous.isTransitioning ? '~' : ''} ${next.index}${next.isTransitioning ? '~' : ''}`,
    ),
  );
  router.actions.tabs();
  router.actions.list();
  router.finishMove();
  router.actions.popTo('form');
  router.actions.pop();
  router.finishMove();
  router.finishMove();
  expect(heard).toEqual(['0 0~', '0~ 0', '0 1~', '1~ 1', '1 0~', '0~ 0']);
  expect(() => router.actions.jump('nowhere')).toThrow('nowhere');
  expect(router.actions.nowhere).toBeUndefined();
});

class RoomPage extends Component {
  declare writtenFor?: (moduleName: 'bookMeeting') => void;
}

test('a page has the module of its list, and no other one', () => {
  const component = async () => RoomPage;
  const { actions } = createSceneRouter(scenesOf('bookMeeting', [{ key: 'rooms', component }]));
  expect(actions.currentParams.moduleName).toBe('bookMeeting');
  // @ts-expect-error The texts and addresses would be those of another feature.
  scenesOf('crm', [{ key: 'rooms', component }]);
});

test('a scene that the start did not wait for opens when it has come, also after a failed try', async () => {
  const messages: string[] = [];
  installGlobals({ publicToast: { showMessage: (text: string) => messages.push(text) } as any });
  const report = vi.spyOn(globalThis, 'reportError').mockImplementation(() => {});
  const load = vi.fn(async () => [page('late')]);
  load.mockRejectedValueOnce(new Error('no network'));
  const { actions } = createSceneRouter(scenes, load);
  expect(actions.hasScene('late')).toBe(true);
  actions.jump('late');
  await expect.poll(() => messages).toEqual(['页面加载失败，请检查网络后重试']);
  expect(actions.currentScene).toBe('advert');
  actions.jump('late');
  await expect.poll(() => actions.currentScene).toBe('late');
  expect([actions.hasScene('late'), actions.hasScene('nowhere')]).toEqual([true, false]);
  actions.late();
  expect(stackOf(actions)).toBe('advert late late');
  createSceneRouter(scenes, load).actions.jump('nowhere');
  await expect.poll(() => messages.at(-1)).toBe('当前版本不支持该功能，请更新后再试');
  report.mockRestore();
});

test.each<[string, string, (actions: Actions) => void]>([
  ['closes itself', 'form', (a) => a.pop()],
  ['closes others with it', 'form', (a) => a.pop({ popNum: 2 })],
  ['closes itself below another', 'detail', (a) => a.pop({}, a.state.routes[2].key)],
  ['goes back to an earlier one', 'form', (a) => a.popTo('list')],
  ['makes room for another', 'form', (a) => a.replace('tabs')],
  ['is covered', '', (a) => a.jump('list')],
  ['is taken away by a lock', '', (a) => a.login()],
  ['is taken away by a jump to a tab', '', (a) => a.mail()],
])('a page that %s: "%s" was left', (_, left, act) => {
  const actions = start(...inTabs);
  const names = new Map(actions.state.routes.map((route) => [route.key, route.routeName]));
  const heard: unknown[] = [];
  const { remove } = eventBus.addListener('pageLeft', (page) => heard.push(names.get(page)));
  act(actions);
  remove();
  expect(heard.join()).toBe(left);
});
