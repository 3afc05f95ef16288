/** What somebody is called for the points collected so far. */
export const pointLevels = [
  { name: '青铜', image: 'today_qingtong', first: 0, last: 1000 },
  { name: '白银', image: 'today_baiying', first: 1001, last: 2500 },
  { name: '黄金', image: 'today_huangjin', first: 2501, last: 4500 },
  { name: '铂金', image: 'today_buojin', first: 4501, last: 7000 },
  { name: '钻石', image: 'today_zhaunshi', first: 7001, last: Number.POSITIVE_INFINITY },
] as const;

type PointLevel = (typeof pointLevels)[number];

/** Nothing as long as the points are not known. */
export const levelWith = (points: unknown): PointLevel | undefined =>
  pointLevels.find(({ last }) => Number(points) < last + 1);
