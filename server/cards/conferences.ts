import dayjs from 'dayjs';
import type { World } from '../types';

/** A large conference, which has its own mini program. */
export interface Conference {
  code: string;
  name: string;
  /** Address of the picture behind the one of this server, or empty. */
  image: string;
  startDate: string;
  endDate: string;
  city: string;
}

export const conferencesOf = (world: World) =>
  world.slice<Conference[]>('conferences', () => {
    const day = (days: number) => dayjs(world.now()).add(days, 'day').format('YYYY.MM.DD');
    return [
      {
        code: 'C-2001',
        name: '岚峰集团年度经营大会',
        image: 'conference',
        startDate: day(6),
        endDate: day(7),
        city: '杭州',
      },
      {
        code: 'C-2002',
        name: '区域公司营销研讨会',
        image: '',
        startDate: day(20),
        endDate: day(21),
        city: '苏州',
      },
    ];
  });
