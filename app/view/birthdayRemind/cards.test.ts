import { plainName } from '@app/services/tools/plainName';
import { expect, test } from 'vitest';
import { designOf } from './anniversaryDesigns';
import { seasonPicture } from './BirthdayModal';

test.each([
  ['v-王小明3（杭州）', '王小明'],
  ['S-I-李雷10', '李雷0'],
  ['周宇(集团)总部(二)', '周宇'],
  ['欧阳（未完', '欧阳（未完'],
  ['Anna-Maria', 'AnnMaria'],
])('%s is greeted as %s', (name, greeted) => {
  expect(plainName(name)).toBe(greeted);
});

const numberOf = (uri?: string) => uri && Number(/_(\d)\.png$/.exec(uri)![1]);

test('each span of service has its card, and each quarter its picture', () => {
  const years = ['', 0, '3', 4, '6', 7, 10, 11, 15, 16, 20, 21, 40, 'unknown'];
  const cards = years.map((count) => numberOf(designOf(count)?.picture.source.uri));
  expect(cards).toEqual([undefined, undefined, undefined, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 5]);
  expect([0, 2, 3, 8, 9, 11].map((month) => numberOf(seasonPicture(month).uri))).toEqual([1, 1, 2, 3, 4, 4]);
});
