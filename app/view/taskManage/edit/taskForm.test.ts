import { globals } from '@app/services/globals';
import dayjs from 'dayjs';
import { beforeEach, expect, test } from 'vitest';
import { firstOffer, formOf, problemOfDates, requestOf, withStored } from './taskForm';

beforeEach(() => {
  globals.userInfo = { id: 'me' } as typeof globals.userInfo;
});

const now = dayjs('2025-03-10T10:00:30');
const [past, soon, later] = ['2025-03-10 09:00', '2025-03-10 11:00', '2025-03-11 09:00'];
const dates = (startline = '', deadline = '') => ({ startline, deadline });

test.each([
  ['a deadline alone', dates('', later), undefined, '请选择起始时间'],
  ['a start alone', dates(soon), undefined, '请选择截止时间'],
  ['both', dates(soon, later), undefined, undefined],
  ['this minute', dates(past, '2025-03-10 10:00'), undefined, undefined],
  ['a past deadline', dates(past, past), undefined, '截止时间必须大于当前时间,请重新选择'],
  ['no time between them', dates(later, `${later}:40`), undefined, '截止时间必须大于起始时间,请重新选择'],
  ['a deadline for a task without a start', dates('', later), dates(), undefined],
  ['past dates chosen as they were', dates(past, past), dates(`${past}:00`, past), undefined],
  [
    'a past deadline kept without a start',
    dates('', past),
    dates('', past),
    '截止时间必须大于当前时间,请重新选择',
  ],
])('dates: %s', (_, chosen, stored, problem) => {
  expect(problemOfDates(chosen, stored, now)).toBe(problem);
});

test.each([
  ['nothing chosen', '', '', '2025-03-10 10:30'],
  ['a start', '', later, '2025-03-11 09:30'],
  ['a start that has passed', '', past, '2025-03-10 10:30'],
  ['a deadline', later, soon, later],
  ['a deadline that has passed', past, '', '2025-03-10 10:30'],
])('with %s the first offer is a deadline that can be taken', (_, deadline, start, offered) => {
  expect(firstOffer(deadline, start, now).format('YYYY-MM-DD HH:mm')).toBe(offered);
});

const reader = { code: 'reader', name: '贺兰' };

test.each([
  ['who does it', { creator: 'boss', executor: 'me' }, ['reader', 'boss']],
  ['who made it for another', { creator: 'me', executor: 'other' }, ['reader', 'other']],
  ['who made it for themselves', { creator: 'me', executor: 'me' }, ['reader']],
  ['who made it for nobody', { creator: 'me', executor: '' }, ['reader']],
])('a task that is split by %s is copied to those around it', (_, { creator, executor }, copied) => {
  const data = { mainTaskCode: 'T', creator, executor, copyPersons: [reader] };
  expect(formOf(data).copyData.map(({ id }) => id)).toEqual(copied);
});

test('a changed task keeps its readers, and sends none who need no copy', () => {
  const data = { taskCode: 'T', titleContent: '旧', copyPersons: [reader], deadline: past };
  const form = formOf(data);
  const picked = ['me', 'doer', 'reader', 'new'].map((id) => ({ id, displayName: id }));
  const copyData = withStored(picked, form.copyData);
  expect(copyData[2]).toMatchObject({ name: '贺兰', deleteEnable: false });
  const executive = { id: 'doer', name: '唐子昂' };
  expect(requestOf({ ...form, copyData, executive }, data)).toEqual({
    code: 'T',
    TitleContent: '旧',
    Deadline: past,
    startTime: '0001/1/1 0:00:00',
    Priority: 0,
    Executor: 'doer',
    ExecutorName: '唐子昂',
    copyPersons: [
      { ...reader, id: 'reader', userCode: 'reader', deleteEnable: false },
      { id: 'new', displayName: 'new', userCode: 'new' },
    ],
  });
});
