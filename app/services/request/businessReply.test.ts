import { expect, test } from 'vitest';
import { type AnswerForm, businessReply, refusalIn } from './businessReply';

test.each([
  ['data of an accepted reply', { state: true, data: [1], message: '' }, ['always', 'accepted', [1]]],
  ['state 1', { state: 1, data: 'x' }, ['always', 'accepted', 'x']],
  ['nothing there', { state: true }, ['always', 'accepted', undefined]],
  ['a record that says neither yes nor no', { total: 7 }, ['always', 'refused', undefined]],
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
const read = {};
const changed = { changes: true };
const silent = { changes: true, mayLackState: true };
test.each<[string, unknown, AnswerForm, boolean]>([
  ['what was read, without a state', { data: [1] }, read, true],
  ['nothing that was read', { data: null }, read, true],
  ['neither data nor a state', { message: '成功' }, read, false],
  ['data beside a no of another kind', { success: false, data: [] }, read, false],
  ['data beside an error', { ...error, data: {} }, read, false],
  ['what stands beside the state', { total: 7 }, { isWhole: true }, true],
  ['a text in place of an envelope', 'OK', read, false],
  ['a change without a yes', { data: '10015' }, changed, false],
  ['one whose service has no word for it', { data: '10015' }, silent, true],
  ['the same with an empty answer', '', silent, true],
  ['a no of such a service', { state: false }, silent, false],
  ['its error', { ...error, data: {} }, silent, false],
  ['a yes as a text', { state: 'true' }, changed, true],
  ['a no as a text', { state: 'false' }, changed, false],
  ['a state that is a code', { state: 500 }, changed, false],
  ['a record without an envelope', { code: '10015', message: '甲', name: '乙' }, { isBare: true }, true],
  ['one that was cut off', '{ "code": "10015", "na', { isBare: true }, false],
  ['a text that is JSON', '[1, 2]', { isBare: true }, true],
  ['one with a page behind it', '{ "state": true }<!DOCTYPE html><html></html>', { isBare: true }, true],
  ['an error in its place', error, { isBare: true }, false],
  ['the same with a record that holds nothing', { ...error, data: {} }, { isBare: true }, false],
  ['an error without a word', { code: 500 }, { isBare: true }, false],
  ['a record that is all code', { code: '500' }, { isBare: true }, true],
  ['a no in its place', { success: false, message: '系统繁忙' }, { isBare: true }, false],
  ['a record whose list is not valid', { isSucceed: false, projects: null }, { isBare: true }, true],
])('%s', (_, body, form, isGood) => {
  expect(!refusalIn(body, form)).toBe(isGood);
});
