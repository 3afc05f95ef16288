/*
 * Pins the layout numbers of the category strip, and the grouping and shortening of links.
 */
import { expect, test } from 'vitest';
import { type CategoryTab, layoutStrip, scrollFor, sectionsOf, shortTitle, underlineAt } from './strip';

const tabs = (...names: string[]): CategoryTab[] => names.map((name) => ({ name, keys: name }));

test('few categories share the width with the line centred under each, many scroll', () => {
  const few = layoutStrip(tabs('办公', '工程', '常用'), 360);
  // Three tabs of 56 leave 360 - 168 = 192, which is 64 for each; the line starts at half of that,
  // 32, and moves by 56 + 64 = 120 per tab.
  expect(few).toEqual({ widths: [56, 56, 56], share: 64 });
  expect([0, 1, 2].map((index) => underlineAt(few, index))).toEqual([32, 152, 272]);
  const many = layoutStrip(tabs('办公系统', '工程管理', '财务税务', '行政后勤', '人事服务'), 360);
  expect(many.share).toBe(0);
  expect([0, 1, 2, 4].map((index) => scrollFor(many, index, 360))).toEqual([0, 0, 'end', 'end']);
});

test('links stand under their letters, the rest at the end, in the order of the server', () => {
  const link = (cnName: string, index: string) => ({ code: cnName, cnName, index, url: '' });
  const sections = sectionsOf([link('b1', 'B'), link('3D', '#'), link('a', 'A'), link('b2', 'B')]);
  expect(sections.map(({ pinYin, data }) => [pinYin, ...data.map(({ name }) => name)])).toEqual([
    ['A', 'a'],
    ['B', 'b1', 'b2'],
    ['#', '3D'],
  ]);
  // The first name has exactly 10 signs and stays whole; the second has 11 and keeps 9.
  expect(['岚峰集团采购协同平台', '岚峰集团采购协同平台二'].map(shortTitle)).toEqual([
    '岚峰集团采购协同平台',
    '岚峰集团采购协同平...',
  ]);
});
