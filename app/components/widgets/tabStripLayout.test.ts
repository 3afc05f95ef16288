import { expect, test } from 'vitest';
import { layoutStrip, type StripTab, scrollFor, underlineAt } from './tabStripLayout';

const tabs = (...names: string[]): StripTab[] => names.map((name) => ({ name, keys: name }));

test('few tabs share the width with the line centred under each, many scroll', () => {
  const few = layoutStrip(tabs('办公', '工程', '常用'), 360);
  expect(few).toEqual({ widths: [56, 56, 56], share: 64 });
  expect([0, 1, 2].map((index) => underlineAt(few, index))).toEqual([32, 152, 272]);
  const many = layoutStrip(tabs('办公系统', '工程管理', '财务税务', '行政后勤', '人事服务'), 360);
  expect(many.share).toBe(0);
  expect([0, 1, 2, 4].map((index) => scrollFor(many, index, 360))).toEqual([0, 0, 'end', 'end']);
});
