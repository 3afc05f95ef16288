/*
 * Provides three sample news items as one list held in the world. Times are counted back from the
 * world's clock, so the items look recent at the moment the list is made.
 */
import dayjs from 'dayjs';
import type { World } from '../types';

export interface News {
  id: string;
  webId: string;
  listId: string;
  title: string;
  source: string;
  /** Name of its picture on this server, or empty. */
  imageUrl: string;
  created: string;
  releaseTime: string;
}

/** Newest first. */
export const newsOf = (world: World) =>
  world.slice<News[]>('news', () => {
    const now = dayjs(world.now());
    const item = (id: string, hoursAgo: number, title: string, source: string, imageUrl = ''): News => {
      const time = now.subtract(hoursAgo, 'hour').format('YYYY-MM-DD HH:mm:ss');
      return {
        id,
        webId: 'group',
        listId: 'news',
        title,
        source,
        imageUrl,
        created: time,
        releaseTime: time,
      };
    };
    // The hours must grow from item to item (3, 26, 50), since nothing sorts the list afterwards.
    return [
      item('N-301', 3, '滨江云麓二期主体封顶，提前十二天完成年度节点', '集团品牌中心', 'news'),
      item('N-300', 26, '移动办公新版上线：一个工作台看完一天的事', '信息技术中心'),
      item('N-299', 50, '物业服务月启动，二十个小区同步开放', '岚峰物业'),
    ];
  });
