import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { dueNotice, mergeNotices, type WorkPassNotice } from './noticeRecord';

const at = (minutes: number) => dayjs().add(minutes, 'minute').format('YYYY-MM-DD HH:mm:ss');
const notice = (id: string, more: Partial<WorkPassNotice> = {}): WorkPassNotice => ({
  id,
  startTime: at(-5),
  endTime: at(5),
  viewStyle: 1,
  ...more,
});
const seen = (id: string, more?: Partial<WorkPassNotice>) => notice(id, { show: true, ...more });

test.each<[string, WorkPassNotice[], WorkPassNotice[], Array<[id: unknown, image?: string, show?: boolean]>]>(
  [
    [
      'a seen notice stays seen and takes the new picture',
      [seen('a')],
      [notice('a', { image: 'new' })],
      [['a', 'new', true]],
    ],
    ['viewStyle 2 comes back', [seen('a')], [notice('a', { viewStyle: 2 })], [['a', undefined, false]]],
    [
      'neighbours that were taken back are both gone',
      [seen('a'), seen('b'), seen('c')],
      [notice('c')],
      [['c', undefined, true]],
    ],
    ['new ones come last', [seen('b')], [notice('a'), notice('b')], [['b', undefined, true], ['a']]],
    ['one that was gone is new', [], [notice('a')], [['a']]],
  ],
)('merge: %s', (_, stored, reply, merged) => {
  const record = mergeNotices(
    { isNew: true, updateType: 1, workPass: stored },
    { isNew: false, newVersionInfo: { description: 'x' }, updateType: 2, workPass: reply },
  );
  expect(record).toMatchObject({ isNew: false, newVersionInfo: { description: 'x' }, updateType: 1 });
  expect(record?.workPass?.map(({ id, image, show }) => [id, image, show])).toEqual(
    merged.map(([id, image, show]) => [id, image, show]),
  );
});

test.each([
  [null, { workPass: [] }],
  [{}, { workPass: [] }],
  [{ workPass: [] }, {}],
])('without both lists there is nothing to merge', (stored, reply) => {
  expect(mergeNotices(stored, reply)).toBeUndefined();
});

test('the first notice that is unseen, has begun and has not ended is due', () => {
  const notices = [
    seen('seen'),
    notice('future', { startTime: at(1) }),
    notice('past', { endTime: at(-1) }),
    notice('', {}),
    notice('due'),
    notice('later'),
  ];
  expect(dueNotice(notices)?.id).toBe('due');
  expect(dueNotice(notices.slice(0, 4))).toBeUndefined();
  expect(dueNotice(undefined)).toBeUndefined();
});
