import dayjs from 'dayjs';
import type { World } from '../types';

export interface Conference {
  code: string;
  name: string;
  /** Name of its cover, or empty. */
  cover: string;
  startDate: string;
  endDate: string;
  city: string;
  /** Only those who are invited have it in their own list. */
  isForAll: boolean;
  /** From today on. */
  firstDay: number;
  days: number;
}

/** Name, cover, days from today, how many days, city; "*" invites everybody. */
const table = `岚峰集团年度经营大会 venue 0 3 杭州 *
区域公司营销研讨会 - 20 2 苏州 *
智慧物业服务创新论坛 skyline 34 1 广州 *
绿色建造与低碳城市高峰论坛暨集团工程管理经验交流大会（华东、华南区域联合专场） leaves 48 2 南京 *
财务共享中心建设推进会 charts 9 1 杭州
商业运营年中复盘会 - 13 2 杭州
项目总经理训练营 skyline 16 3 嘉兴
法务与合规年度培训 charts 24 1 杭州
安全生产工作会议 leaves 27 1 苏州
招采供应商大会 stage 31 1 杭州
设计中心产品发布会 skyline 38 1 上海
人力资源年度规划会 charts 41 2 杭州
华南区域经营分析会 - -12 1 广州
客户满意度提升专题会 leaves -19 1 杭州
数字化建设成果交流会 charts -26 1 杭州
新员工入职典礼 stage -33 1 杭州
产业园招商推介会 skyline -47 2 嘉兴
春季土地投资研判会 - -61 1 上海
酒店业务筹备会 skyline -75 1 杭州
品牌升级启动会 stage -90 1 杭州
集团半年度工作会议 charts -120 2 杭州
物业管家技能大赛 leaves -134 2 苏州
青年干部座谈会 - -150 1 杭州`;

export const conferencesOf = (world: World) =>
  world.slice('conferences', () =>
    table.split('\n').map((line, at): Conference => {
      const [name, cover, firstDay, days, city, invited] = line.split(' ');
      const first = dayjs(world.now()).add(Number(firstDay), 'day');
      return {
        code: `C-${2001 + at}`,
        name,
        cover: cover === '-' ? '' : cover,
        startDate: first.format('YYYY.MM.DD'),
        endDate: first.add(Number(days) - 1, 'day').format('YYYY.MM.DD'),
        city,
        isForAll: invited === '*',
        firstDay: Number(firstDay),
        days: Number(days),
      };
    }),
  );
