import type { AppMenuCategory } from '@app/services/appMenus';
import { phoneControls } from '@phone/controls';
import { expect, test } from 'vitest';
import { nextUse } from './appUse';
import { headerAt, pullHints, zoneAt } from './pullRules';
import { foldedBox, grabAt, sideAt, unfoldedBox } from './shortcutLayout';
import { mergeMenus } from './workData';

test.each([
  ['android', [1, 80, 81, 160, 161]],
  ['ios', [1, 50, 51, 100, 101]],
] as const)('a pull on %s means what its length says', (platform, ways) => {
  phoneControls.changePhone(platform);
  const hints = ways.map((way) => pullHints[zoneAt(way)]);
  phoneControls.changePhone('android');
  expect(hints).toEqual(['下拉刷新', '下拉刷新', '松开刷新', '松开刷新', '下拉进入负一屏']);
});

test('the header makes room for a pull, and turns light or dark without flickering', () => {
  const looks = [{ isShown: true, isLight: true }];
  for (const offset of [-11, -10, 50, 56, 50, 44]) looks.push(headerAt(offset, looks.at(-1)!));
  expect(looks.map(({ isShown }) => isShown)).toEqual([true, false, true, true, true, true, true]);
  expect(looks.map(({ isLight }) => isLight)).toEqual([true, true, true, true, false, false, true]);
});

const app = (code: string, more = {}) => ({ code, name: code, event: code, visible: true, ...more });
const category = (categoryName: string, codes: string[], more = {}): AppMenuCategory => ({
  categoryName,
  menus: codes.map((code) => app(code, { event: `${code}2` })),
  ...more,
});
const offer = [
  category('推荐', ['x'], { isRecommend: true }),
  category('常用应用', ['a', 'b']),
  category('其他', ['c']),
  // An empty one may come without a list.
  { categoryName: '空', menus: null } as never,
];

test.each([
  ['no list: the server has its own', undefined, ['a2', 'b2'], false],
  ['an empty list: the same', [], ['a2', 'b2'], false],
  ['its order and its names stay, its launcher keys follow', ['c', 'a'], ['c2', 'a2'], false],
  ['what is no longer offered goes', ['c', 'gone', 'x', 'b'], ['c2', 'b2'], true],
])("the user's apps: %s", (_, own, events, isPruned) => {
  const { lists } = mergeMenus(
    offer,
    own?.map((code) => app(code)),
  );
  expect(lists!.standingMenu.map(({ event }) => event)).toEqual(events);
  expect(lists!.isPruned).toBe(isPruned);
});

test('without common apps of the server nothing but the categories is known', () => {
  expect(mergeMenus([category('其他', ['c'])], [app('c')]).lists).toBeUndefined();
});

test('minutes of use count by the day', () => {
  const today = '2026-12-23';
  expect(nextUse(undefined, today)).toBe(`{"time":"${today}","time_length":0}`);
  expect(nextUse(`{"time":"${today}","time_length":60000}`, today)).toContain('120000');
  expect(nextUse('{"time":"2026-12-22","time_length":900000}', today)).toContain('60000');
  expect(nextUse('no json', today)).toBeUndefined();
});

test('the shortcut button docks at the nearer edge, and its panel stays on the screen', () => {
  expect([155, 156].map((left) => sideAt(left, 360))).toEqual(['left', 'right']);
  // Docked at the left its visible half lies far into it.
  expect([grabAt(345, 'right', 360), grabAt(20, 'left', 360)]).toEqual([35, 20]);
  expect(foldedBox('left', 400, 360)).toMatchObject({ left: -50, top: 400 });
  const panel = (y: number, entries: number) => unfoldedBox('right', y, 360, entries, 683);
  expect(panel(300, 3)).toEqual({ left: 210, top: 300, width: 215, height: 138 });
  expect([panel(683, 6).top, panel(683, 1).height]).toEqual([457, 51]);
});
