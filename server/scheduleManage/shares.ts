import { findEmployee } from '../company/employees';
import type { World } from '../types';

/** A colleague who may see somebody's calendar. */
export interface Grant {
  shareUserCode: string;
  shareUserName: string;
  sharedUserCode: string;
  sharedUserName: string;
  /** The colleague has its entries in the own calendar, too. */
  isShow: boolean;
  /** 0 busy or free, 1 everything, 2 the title. */
  powerType: number;
}

export const powerNames = ['允许查看忙闲', '允许查看详情', '允许查看标题'];

const samples: Array<[from: string, to: string, powerType: number, isShow: boolean]> = [
  ['linshuyao', 'zhouyu', 1, true],
  ['jiangxiaowen', 'zhouyu', 0, true],
  ['handongsheng', 'zhouyu', 2, true],
  ['zhouyu', 'linshuyao', 1, true],
  ['zhouyu', 'tangziang', 2, true],
  ['zhengguodong', 'guchengyuan', 1, false],
];

export const grantsOf = (world: World) =>
  world.slice('scheduleShares', () =>
    samples.map(([from, to, powerType, isShow]): Grant => {
      const [owner, colleague] = [findEmployee(world, from)!, findEmployee(world, to)!];
      return {
        shareUserCode: owner.id,
        shareUserName: owner.displayName,
        sharedUserCode: colleague.id,
        sharedUserName: colleague.displayName,
        isShow,
        powerType,
      };
    }),
  );

/** Puts a list in place of all that somebody has granted before. */
export function grant(world: World, owner: string, wanted: Array<Partial<Grant>>) {
  const all = grantsOf(world);
  const before = all.filter(({ shareUserCode }) => shareUserCode === owner);
  const kept = wanted.flatMap(({ sharedUserCode = '', powerType }): Grant[] => {
    const colleague = findEmployee(world, sharedUserCode);
    if (!colleague || colleague.id === owner) return [];
    const known = before.find((each) => each.sharedUserCode === colleague.id);
    return [
      {
        shareUserCode: owner,
        shareUserName: findEmployee(world, owner)!.displayName,
        sharedUserCode: colleague.id,
        sharedUserName: colleague.displayName,
        // Whether to see it is up to the colleague.
        isShow: known?.isShow ?? true,
        powerType: Number(powerType),
      },
    ];
  });
  all.splice(0, all.length, ...all.filter((each) => !before.includes(each)), ...kept);
}
