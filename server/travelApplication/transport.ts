/*
 * Lists the means of transport between two cities, with the berths that a grade may book.
 */
import type { City } from './cities';

interface Tool {
  code: string;
  name: string;
  /**
   * Numbered after the filter. The lists rise by grade, which keeps a code on its berth: plane-2
   * is 公务舱 for 9 and for 10. Empty for the coach.
   */
  berths: { code: string; name: string }[];
}

/** Each berth with the grade from which it may be booked. */
const tool = (code: string, name: string, grade: number, berths: [name: string, from: number][]): Tool => ({
  code,
  name,
  berths: berths
    .filter(([, from]) => grade >= from)
    .map(([berth], at) => ({ code: `${code}-${at + 1}`, name: berth })),
});

const plane = (grade: number) =>
  tool('plane', '飞机', grade, [
    ['经济舱', 0],
    ['公务舱', 9],
    ['头等舱', 10],
  ]);

/** The traveller of the lowest grade decides. */
export function domesticTools(from: City, to: City, grade: number) {
  // Within one province there is no plane, as from 杭州市 to 宁波市. 北京市 and 天津市 are roots of their own,
  // so between them there is.
  const isNear = from.rootID === to.rootID;
  return [
    tool('rail', '高铁', grade, [
      ['二等座', 0],
      ['一等座', 8],
      ['商务座', 10],
    ]),
    ...(isNear ? [] : [plane(grade)]),
    tool('train', '火车', grade, [
      ['硬卧', 0],
      ['软卧', 6],
    ]),
    tool('coach', '汽车', grade, []),
  ];
}

/**
 * The parent abroad is the country, so rail is offered from 东京 to 大阪 but not to 首尔.
 */
export const overseasTools = (from: City, to: City, grade: number) => [
  plane(grade),
  ...(from.parentID === to.parentID ? [tool('rail', '火车', grade, [['二等座', 0]])] : []),
  tool('ship', '轮船', grade, [['二等舱', 0]]),
];
