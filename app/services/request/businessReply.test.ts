import { expect, test } from 'vitest';
import { businessReply } from './businessReply';

test.each([
  ['data of an accepted reply', { state: true, data: [1], message: '' }, ['always', 'accepted', [1]]],
  ['state 1', { state: 1, data: 'x' }, ['always', 'accepted', 'x']],
  ['a reply that carries no state', { data: 7 }, ['always', 'accepted', 7]],
  [
    'a refusal with the text of the server',
    { state: false, message: '会议室已被预订' },
    ['always', 'refused', '会议室已被预订'],
  ],
  ['state 0 without a text', { state: 0, data: null, message: null }, ['always', 'refused', undefined]],
  ['an error page in place of JSON', '<html></html>', ['always', 'refused', '请求失败，请重试']],
  ['an empty body', null, ['always', 'refused', '请求失败，请重试']],
  ['an empty record', {}, ['always', 'refused', '请求失败，请重试']],
])('%s', (_, message, expected) => {
  const seen: unknown[] = [];
  businessReply({
    always: () => seen.push('always'),
    accepted: (data) => seen.push('accepted', data),
    refused: (text) => seen.push('refused', text),
  })({ code: 200, message });
  expect(seen).toEqual(expected);
});
