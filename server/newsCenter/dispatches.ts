import dayjs, { type Dayjs } from 'dayjs';
import type { World } from '../types';
import texts from './dispatches.txt?raw';
import type { ItemKey } from './store';

/** "Daily" picks are read for pleasure and stand among the news; the others are dispatches of the group. */
export type DispatchType = 'Important' | 'Unit' | 'Department' | 'Meeting' | 'PartyNotice' | 'Daily';

export interface Paper {
  name: string;
  /** Paragraphs; rows with commas between their cells in a sheet; the name of a drawing in a picture. */
  lines: string[];
}

export interface Dispatch extends ItemKey {
  type: DispatchType;
  title: string;
  /** Who issued it. */
  source: string;
  company: string;
  /** YYYY-MM-DD HH:mm:ss */
  created: string;
  lines: string[];
  papers: Paper[];
}

const dishes = ['红烧狮子头、清炒时蔬', '孜然羊排、番茄炖牛腩', '葱油鲈鱼、麻婆豆腐', '盐水鸭、荷塘小炒'];
const topics = ['年度预算调整', '滨江云麓二期交付准备', '物业服务标准升级', '数字化工地试点', '校园招聘进展'];

/** Nobody issues anything at night, nor all at one minute. */
function atWork(time: Dayjs, minutes: number) {
  const issued = time.subtract(minutes % 47, 'minute');
  if (issued.hour() > 17) return issued.hour(17);
  return issued.hour() < 8 ? issued.subtract(1, 'day').hour(16) : issued;
}

const filledIn = (text: string, time: Dayjs, at: number) => {
  const monday = time.subtract((time.day() + 6) % 7, 'day');
  const values: Record<string, string> = {
    周一: monday.format('M月D日'),
    周五: monday.add(4, 'day').format('M月D日'),
    期: `${36 - at}`,
    菜: dishes[at % dishes.length],
    议题: topics[at % topics.length],
  };
  return text.replace(/\{(.+?)\}/g, (_, name) => values[name]);
};

/** One dispatch, or a row of them that come every week. */
function read(world: World, text: string): Dispatch[] {
  const [title, about, ...rest] = text.trim().split('\n');
  const [type, id, hours, source, company] = about.split(' | ');
  const [first, step = 0, count = 1] = hours.split(/ [+×] /).map(Number);
  return Array.from({ length: count }, (_, at) => {
    const time = atWork(dayjs(world.now()).subtract(first + at * step, 'hour'), first * 7 + at * 13);
    const lines = rest.map((line) => filledIn(line, time, at));
    return {
      webId: 'group',
      listId: type === 'Daily' ? 'daily' : 'dispatch',
      id: count > 1 ? `${id}-${36 - at}` : id,
      type: type as DispatchType,
      title: filledIn(title, time, at),
      source,
      company,
      created: time.format('YYYY-MM-DD HH:mm:ss'),
      lines: lines.filter((line) => !line.startsWith('+ ')),
      papers: lines
        .filter((line) => line.startsWith('+ '))
        .map((line) => line.slice(2).split(' | '))
        .map(([name, ...content]) => ({ name, lines: content })),
    };
  });
}

/** Newest first. */
export const dispatchesOf = (world: World) =>
  world.slice('dispatches', () =>
    texts
      .split(/^# /m)
      .filter(Boolean)
      .flatMap((text) => read(world, text))
      .sort((one, other) => other.created.localeCompare(one.created)),
  );
