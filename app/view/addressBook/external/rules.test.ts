import { problemOf } from '@app/components/form';
import { emptyContact, tellsNothing } from '@app/components/scanner/records';
import { expect, test, vi } from 'vitest';
import { contactOf, fromPhone, storedPhoto } from './contacts';
import { contactRows } from './form/contactRows';
import { choiceOf, joined, nameProblem, sortedChoice, withLabel, withoutLabel } from './labels/labels';

const names = (labels: readonly { name: string }[]) => labels.map(({ name }) => name).join(' ');
const namesOf = ({ chosen, fixed, own }: ReturnType<typeof choiceOf>) => [chosen, fixed, own].map(names);

test('labels are told apart by name: own ones first, those that are gone dropped', () => {
  const labels = [
    { code: '1', name: '招商' },
    { code: '2', name: '投标' },
  ];
  const choice = sortedChoice(['客户', '旧标签', '投标'], labels);
  expect(namesOf(choice)).toEqual(['投标 客户', '供应商 合作方', '招商']);

  const [bid, customer] = choice.chosen;
  const emptied = withoutLabel(withoutLabel(choice, customer), bid);
  expect(namesOf(emptied)).toEqual(['', '供应商 合作方 客户', '招商 投标']);
  expect(joined(withLabel(emptied, emptied.fixed[2]).chosen)).toBe('客户');
});

test('without the list of labels a name that stands twice is saved once', () => {
  const choice = choiceOf('客户,投标');
  expect(namesOf(choice)).toEqual(['客户 投标', '客户 供应商 合作方', '']);
  expect(joined(withLabel(choice, choice.fixed[0]).chosen)).toBe('客户,投标');
  expect(namesOf(withoutLabel(choice, choice.chosen[0]))).toEqual(['投标', '客户 供应商 合作方', '']);
});

test.each([
  ['', '请输入标签名称'],
  ['一二三四五六七八九十', undefined],
  ['一二三四五六七八九十一', '您输入的名称太长'],
  ['甲,乙', '标签名称不能包含逗号'],
])('a label named "%s": %s', (name, problem) => expect(nameProblem(name)).toBe(problem));

test.each([
  [{ name: '' }, '请输入联系人姓名'],
  [{ name: '长'.repeat(31), phones: [''] }, '您输入的联系人姓名太长'],
  [{ name: '长'.repeat(30) }, undefined],
  [{ name: '李', phones: ['13800000000', ''] }, '请输入正确的手机号'],
  [{ name: '李', phones: ['x', '0571-1234 5678'] }, undefined],
  [{ name: '李', phones: ['13800000000'], emails: ['li@'] }, '请输入正确的邮箱'],
])('%j: %s', (contact, problem) => {
  const filled = { ...contactOf(contact), type: false, completeType: false };
  expect(problemOf(contactRows(vi.fn()), filled)).toBe(problem);
});

test('a contact of the phone brings its full name and the filled ones of its first six numbers', () => {
  const contact = fromPhone({
    recordID: '1',
    familyName: '张',
    givenName: '三',
    phoneNumbers: ['1', '2', '', '4', '5', '6', '7', '8'].map((number) => ({ label: '', number })),
    emailAddresses: [],
    postalAddresses: [],
  });
  expect(contact).toMatchObject({ name: '张三', phones: ['1', '2', '4', '5', '6'], emails: [], company: '' });
  expect(contact).not.toHaveProperty('code');
});

test('a photographed card tells something as soon as one field was read', () => {
  const nothing = { ...emptyContact(), photo: '/card.jpg', type: true, completeType: true };
  expect([nothing, { ...nothing, company: '远洲设计' }].map(tellsNothing)).toEqual([true, false]);
});

test('a stored picture is known by the end of its address', () => {
  expect(storedPhoto('https://files.example/down?size=2&parment=a=b.jpg')).toBe('a=b.jpg');
});
