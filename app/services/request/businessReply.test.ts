import { expect, test } from 'vitest';
import { businessReply, refusalIn } from './businessReply';

test.each([
  ['data of an accepted reply', { state: true, data: [1], message: '' }, ['always', 'accepted', [1]]],
  ['state 1', { state: 1, data: 'x' }, ['always', 'accepted', 'x']],
  ['nothing there', { state: true }, ['always', 'accepted', undefined]],
  ['a record that says neither yes nor no', { data: 7 }, ['always', 'refused', undefined]],
  ['one that only tells an error', { code: 500, msg: '系统繁忙' }, ['always', 'refused', '系统繁忙']],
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

const error = { code: 500, msg: '系统繁忙' };
test.each([
  ['an answer that need not say its state', { data: [1] }, { mayLackState: true }, false],
  ['a no of such a service', { state: false }, { mayLackState: true }, true],
  ['its error', error, { mayLackState: true }, true],
  ['a record without an envelope', { code: '10015', message: '甲', name: '乙' }, { isBare: true }, false],
  ['an error in its place', error, { isBare: true }, true],
])('%s', (_, body, form, isRefused) => {
  expect(!!refusalIn(body, form)).toBe(isRefused);
});
