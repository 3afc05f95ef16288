import { expect, test } from 'vitest';
import { badgeOf } from './ProfileCard';
import { presetOf } from './workCards';

test('cards that cannot be used, are unknown or say nothing are left out', () => {
  const offer = (keyValue: string, operations?: object | string) => ({
    keyValue,
    operations: typeof operations === 'string' ? operations : JSON.stringify(operations),
  });
  const own = offer('otherCard', { canUse: true, isDefaultAdd: false });
  const preset = presetOf([
    offer('taskManage', { canUse: true, isDefaultAdd: true }),
    own,
    offer('workReport', { canUse: false, isDefaultAdd: true }),
    offer('usageKey', { canUse: true }),
    offer('newKey', { canUse: true, isDefaultAdd: true }),
    offer('memorandumKey', '{broken'),
    offer('basementKey'),
  ]);
  expect(preset).toEqual({
    chosenData: [expect.objectContaining({ name: '任务管理' })],
    excludedData: [own],
  });
});

test.each([
  [undefined, 'today_qingtong'],
  [1000, 'today_qingtong'],
  [1001, 'today_baiying'],
  [4500, 'today_huangjin'],
  [7000, 'today_buojin'],
  [7001, 'today_zhaunshi'],
])('%s points: %s', (points, badge) => {
  expect(badgeOf(points)).toBe(badge);
});
