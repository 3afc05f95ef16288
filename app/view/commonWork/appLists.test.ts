/*
 * Checks the list functions, the layout of the grid rows and the counting of launches. Apps are
 * written as strings of one-letter codes, and `codes` and `shown` turn results back into such
 * strings, so a whole list is compared at a glance. `menus` and `three` are shared by several
 * steps, so a test that changes them affects what runs after it.
 */
import type { AppMenuCategory, AppMenuItem, LauncherStatus } from '@app/services/appMenus';
import { expect, test } from 'vitest';
import {
  byUse,
  inStoredOrder,
  rearranged,
  returned,
  stillOffered,
  topAppsBySort,
  withoutFrequent,
} from './appLists';
import { cellsOf, layOut } from './gridLayout';
import { countLaunch } from './launching';

/**
 * Each letter serves as code and as key: 'ab' gives two visible apps.
 */
const apps = (codes: string): AppMenuItem[] =>
  codes.split('').map((code) => ({ code, appKey: code, visible: true }));
/**
 * `more` is spread last and can therefore replace the other fields, as the test of the numeric
 * order does with `menus`.
 */
const category = (categoryName: string, codes: string, more: object = {}): AppMenuCategory => ({
  categoryName,
  categoryCode: categoryName,
  menus: apps(codes),
  ...more,
});
const codes = (items: AppMenuItem[]) => items.map(({ code }) => code).join('');
/**
 * Gives for example '一:ab 二:', which shows the order of the categories and their apps in one text.
 */
const shown = (categories: AppMenuCategory[]) =>
  categories.map(({ categoryName, menus }) => `${categoryName}:${codes(menus)}`).join(' ');

// One string is one row: '*' is an item without a code and '.' a place without an item. Beyond
// nine apps the '*' stays at the tenth place and the rest goes on after it. Of 25 apps 19 are
// drawn.
test.each([
  [0, ['*....']],
  [4, ['1234*']],
  [5, ['12345', '*....']],
  [9, ['12345', '6789*']],
  [10, ['12345', '6789*', '10....', '.....']],
  [25, ['12345', '6789*', '1011121314', '1516171819']],
])('%i frequent apps fill their rows', (count, rows) => {
  const items = Array.from({ length: count }, (_, at) => ({ code: String(at + 1) }));
  const drawn = layOut(cellsOf(items))
    .flat()
    .map((row) => row.map((item) => (item ? (item.code ?? '*') : '.')).join(''));
  expect(drawn).toEqual(rows);
});

const menus = [
  category('推荐', 'xa', { isRecommend: true }),
  category('常用应用', 'pa'),
  category('一', 'abc'),
];

test('the user keeps what any category still offers, also the common one alone', () => {
  // Hides b in the only category that has it. The change stays in `menus` for later tests.
  menus[2].menus[1].visible = false;
  // Of c, p, b, x, a the hidden b falls out, and so does x, which only the recommended category
  // has. p stays although only the common category offers it, and the user's order is kept.
  const frequent = stillOffered(apps('cpbxa'), menus);
  expect([codes(frequent), shown(withoutFrequent(menus, frequent))]).toEqual(['cpa', '一:']);
});

test('first frequent apps are ordered by numbers, not by texts', () => {
  // Compared as texts, '10' would come before 2 and '9'. The app `no` has the smallest number but
  // lacks `isTop`, so it does not appear.
  const sorted = ['10', '9', 2].map((sort) => ({ code: `${sort}`, sort, isTop: true }));
  const list = topAppsBySort([
    category('一', '', { menus: [...sorted, { code: 'no', isTop: false, sort: 1 }] }),
  ]);
  expect(list.map(({ code }) => code)).toEqual(['2', '9', '10']);
});

const three = [category('一', 'a'), category('二', ''), category('三', 'c')];
// A stored order applies when it names the same categories as the list. With one missing or
// unknown, the list keeps the order it came in.
test.each([
  ['the same names', ['三', '一', '二'], '三:c 一:a 二:'],
  ['one missing', ['三', '一'], '一:a 二: 三:c'],
  ['a strange one', ['三', '一', '四'], '一:a 二: 三:c'],
  ['nothing', undefined, '一:a 二: 三:c'],
])('stored order of categories with %s', (_, names, order) => {
  expect(shown(inStoredOrder(three, names))).toBe(order);
});

test('dragged cards change places around a category without apps', () => {
  // 二 has no card and so is not among the dragged names; it keeps the middle place while the
  // others swap.
  expect(shown(rearranged(three, ['三', '一']))).toBe('三:c 二: 一:a');
});

test('apps used last come first, and each key moves one app', () => {
  // Two apps share the key c, and the key brings only the first of them forward. 'gone' matches
  // nothing, b follows, and a and d keep their order: cbad.
  const twins = [...apps('abc'), { code: 'd', appKey: 'c' }];
  expect(codes(byUse(twins, ['c', 'gone', 'b']))).toBe('cbad');
});

test('a removed app returns to its own category', () => {
  expect(shown(returned(three, { code: 'z', categoryOldCode: '三' }))).toBe('一:a 二: 三:cz');
  // No category matches 四, so the app is added to none of them.
  expect(shown(returned(three, { code: 'z', categoryOldCode: '四' }))).toBe('一:a 二: 三:c');
});

// `now` is reported while the launcher runs, `later` after `countLaunch` has returned. Silence
// counts at once, whereas 'show' or 'delay' leaves the decision open. After that 'resolve' counts
// once, before or after 'dismiss', and 'dismiss' alone or 'reject' does not count.
test.each<[now: LauncherStatus[], later: LauncherStatus[], counts: number]>([
  [[], [], 1],
  [['reject'], [], 0],
  [['show'], ['dismiss'], 0],
  [['show'], ['dismiss', 'resolve'], 1],
  [['show'], ['resolve', 'dismiss'], 1],
  [['delay'], ['reject'], 0],
])('a launch that reports %j, later %j, counts %i times', (now, later, counts) => {
  let opened = 0;
  // Replaced by the real reporter during the call, which lets the test send the later words from
  // outside.
  let report = (_: LauncherStatus) => {};
  countLaunch(
    (status) => {
      report = status;
      for (const word of now) status(word);
    },
    () => {
      opened += 1;
    },
  );
  for (const word of later) report(word);
  expect(opened).toBe(counts);
});
