import type { CardLists, CardOffer } from '@app/components/workbench/workCards';
import { beforeEach, expect, test } from 'vitest';
import { cardCatalog, markOutdated, mergeCards, usableOffers } from './cardLists';

const offer = (
  keyValue: string,
  operations: object = { canUse: true, isDefaultAdd: true },
  more = {},
): CardOffer => ({
  keyValue,
  operations: JSON.stringify(operations),
  ...more,
});
const away = { canUse: true, isDefaultAdd: false };
const own = (code: string, name: string) => offer('otherCard', undefined, { code, name });
const entry = (appKey: string, more = {}) => ({
  ...cardCatalog.find((each) => each.appKey === appKey)!,
  ...more,
});
const names = ({ chosenData, excludedData }: CardLists) => [
  chosenData.map(({ name }) => name).join(),
  excludedData.map(({ name }) => name).join(),
];

const offers = [offer('newsKey'), own('a', '党建'), offer('taskManage', away), offer('processKey')];

test.each<[string, CardOffer[], any, string[]]>([
  ['nothing stored', offers, undefined, ['资讯,党建,流程审批', '任务管理']],
  ['a stored value that is no choice', offers, { chosenData: 'x' }, ['资讯,党建,流程审批', '任务管理']],
  [
    'no right, no default, an unknown card',
    [
      offer('newsKey', { canUse: false, isDefaultAdd: true }),
      offer('learnKey', { canUse: true }),
      offer('chat'),
    ],
    undefined,
    ['', ''],
  ],
  [
    'the own order, new offers behind it, withdrawn ones gone',
    offers,
    { chosenData: [entry('taskManage'), entry('workReport')], excludedData: [entry('newsKey')] },
    ['任务管理,党建,流程审批', '资讯'],
  ],
  [
    'a server card is the newest, a built-in one as it was stored',
    offers,
    { chosenData: [own('a', '旧名'), own('b', '停用'), entry('newsKey', { name: '新闻' })] },
    ['党建,新闻,流程审批', '任务管理'],
  ],
  [
    'all removed by the user',
    [offer('newsKey')],
    { chosenData: [], excludedData: [entry('newsKey')] },
    ['', '资讯'],
  ],
])('cards with %s', (_, records, stored, expected) => {
  expect(names(mergeCards(usableOffers(records), stored))).toEqual(expected);
});

test('rules that cannot be read spoil the whole offer', () => {
  expect(() => usableOffers([...offers, { keyValue: 'newsKey', operations: '{canUse' }])).toThrow();
});

beforeEach(() => {
  for (const each of cardCatalog) delete each.outDate;
});

test('a card whose app is hidden or changed is marked, and stays so without its menu', () => {
  const outdated = () => cardCatalog.filter(({ outDate }) => outDate).map(({ appKey }) => appKey);
  markOutdated([
    { appKey: 'taskManage', event: 'taskManage', visible: false },
    { appKey: 'workReport', event: 'workReport2', visible: true },
    { appKey: 'ConferenceList', event: 'ConferenceList', visible: true },
  ]);
  expect(outdated()).toEqual(['workReport', 'taskManage']);
  markOutdated([{ appKey: 'taskManage', event: 'taskManage', visible: true }]);
  expect(outdated()).toEqual(['workReport']);
  // What was stored says nothing about the version of today.
  const stored = {
    chosenData: [entry('taskManage', { outDate: true }), entry('workReport', { outDate: false })],
  };
  const { chosenData } = mergeCards(usableOffers([offer('taskManage'), offer('workReport')]), stored);
  expect(chosenData).toMatchObject([{ outDate: false }, { outDate: true }]);
});
