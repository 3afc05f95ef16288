import type { CardEntry, CardLists } from '@app/components/workbench/workCards';
import { expect, test } from 'vitest';
import { addCard, inOrder, removeCard } from './choice';
import { barLengths, monthPanel, rate } from './panels';
import { findProjects, groupProjects, isCurrent, projectLabel } from './projects';

const builtIn = (funName: string, name = funName) => ({ funName, name }) as CardEntry;
const server = (code: string) => ({ keyValue: 'otherCard', code, name: '同名' }) as CardEntry;
const names = ({ chosenData, excludedData }: CardLists) =>
  [chosenData, excludedData].map((list) => list.map((card: any) => card.code ?? card.name).join(' '));

test('cards move between the lists in the order that the user dragged', () => {
  const chosenData = inOrder([builtIn('a'), server('1'), server('2')], ['2', '0', '1']);
  const removed = removeCard(
    { chosenData, excludedData: [builtIn('goal', '每日目标快捷入口')] },
    server('2'),
  );
  expect(names(removed)).toEqual(['a 1', '每日目标快捷入口 2']);
  const back = addCard(removed, server('2'));
  expect(names(addCard(back, back.excludedData[0]))).toEqual(['每日目标快捷入口 a 1 2', '']);
});

const project = (oguCode: string, mergeProjectCode: string, mergeProjectName?: string, minLevel = 2) => ({
  oguCode,
  oguName: `${oguCode}公司`,
  mergeProjectCode,
  mergeProjectName,
  minLevel,
});

test('projects stand under their organisation; a search finds projects and no summaries', () => {
  const groups = groupProjects([
    project('杭州', '1', '滨江', 1),
    project('南京', '2', '滨江南'),
    project('杭州', '3', '云栖'),
    project('南京', '4'),
  ]);
  const found = (text: string, code = '') =>
    findProjects(groups, text, code).map((each) => each.mergeProjectName);
  expect(found('', '杭州')).toEqual(['杭州公司汇总', '滨江', '云栖']);
  expect(found('滨江')).toEqual(['滨江', '滨江南']);
  expect(found('汇总')).toEqual([]);
  expect(isCurrent(groups[0].children[0], groups[1].children[0])).toBe(false);
  const first = groups[0].children[1];
  expect([projectLabel(first, true), projectLabel(first, false)]).toEqual(['杭州公司', '滨江']);
});

test('an unknown rate shows as such, and bars keep within their room', () => {
  expect([rate(0, 5), rate(0, 0), rate(0.824, 5)]).toEqual(['-', '0%', '82%']);
  const panel = monthPanel({ mSubscribeAmount: 342_000_000, mSignAmount: -5 });
  const [longest, , negative] = barLengths(panel, 360);
  expect(longest).toBeCloseTo(0.8 * 360 - 115 - 8 * 3.5 + 4);
  expect(negative).toBe(4);
});
