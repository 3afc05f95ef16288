import dayjs from 'dayjs';
import { employeesOf } from '../company/employees';
import type { World } from '../types';
import { sampleFiles } from './files';

/** 0 not started, 1 in progress, 2 finished, 9 expected to be late. */
type Status = 0 | 1 | 2 | 9;

export interface Node {
  id: string;
  name: string;
  owner: string;
  status: Status;
  start: string;
  end: string;
  realStart?: string;
  realEnd?: string;
  /** When it is expected to end after all. */
  expected?: string;
  /** 1 and 2, or 4 for a milestone. */
  level: number;
  buildings: string[];
  /** Of the newest report. */
  words?: string;
  reportedAt?: string;
  files?: string;
  /** The report that it is finished waits for an approval. */
  isAwaiting?: boolean;
}

export interface Plan {
  code: string;
  name: string;
  version: string;
  buildings: string[];
  nodes: Node[];
}

export const timeText = (date: dayjs.ConfigType) => dayjs(date).format('YYYY-MM-DDTHH:mm:ss');
export const NO_DATE = '0001-01-01T00:00:00';

export const site = (
  '桩基工程施工 基坑支护与土方开挖 地下室底板浇筑 地下室顶板封闭 主体结构施工至正负零 主体结构封顶 二次结构砌筑 屋面防水施工 外墙保温与涂料 铝合金门窗安装 ' +
  '电梯安装与验收 给排水立管安装 强弱电桥架敷设 消防联动调试 公共区域精装修 室外综合管网施工 园林景观施工 供配电工程送电 燃气工程通气 竣工预验收 竣工备案 交付前评估'
).split(' ');

const works = ['主体结构', '二次结构', '机电安装', '室内装修'];
/** A tower plan, floor by floor. */
export const floors = Array.from({ length: 10 }, (_, building) =>
  Array.from({ length: 25 }, (_, floor) => works.map((work) => `${building + 1}#楼${floor + 1}层${work}`)),
).flat(2);

const words = [
  '已按计划完成，现场验收合格，资料同步归档。',
  '本周完成钢筋绑扎与模板安装，周五前浇筑完毕。',
  '受连续降雨影响，工期顺延三天，已增加夜间施工班组。',
];

/** So many are under way at a time: two are late, and one is going to be. */
const UNDER_WAY = 7;

interface PlanSeed {
  code: string;
  name: string;
  works: readonly string[];
  /** Share of the nodes that are finished. */
  done: number;
  /** Days from one node to the next. */
  step?: number;
  buildings?: string[];
}

export function newPlan(
  world: World,
  { code, name, works, done, step = 12, buildings = [] }: PlanSeed,
): Plan {
  const team = employeesOf(world).filter(({ organizationId }) => organizationId === '2011');
  const day = dayjs(world.now()).startOf('day');
  const finished = Math.round(works.length * done);
  const nodes = works.map((work, at): Node => {
    const place = at - finished;
    const status = place < 0 ? 2 : place < UNDER_WAY ? (place === 4 ? 9 : 1) : 0;
    const length = 20 + ((at * 7) % 25);
    // Under way: from a week over time to some weeks ahead.
    const end = day.add(place < 0 || place >= UNDER_WAY ? place * step + 20 : place * 4 - 7, 'day');
    const start = end.subtract(length, 'day');
    const isBegun = status !== 0;
    const realEnd = end.add(at % 6 === 2 ? 3 : 0, 'day');
    return {
      id: `${code}-${at + 1}`,
      name: work,
      owner: team[at % team.length].displayName,
      status,
      start: timeText(start),
      end: timeText(place < 0 && end.isAfter(day) ? day.subtract(2, 'day') : end),
      realStart: isBegun ? timeText(start.add(at % 3, 'day')) : undefined,
      realEnd: status === 2 ? timeText(realEnd.isAfter(day) ? day.subtract(1, 'day') : realEnd) : undefined,
      expected: status === 9 ? timeText(end.add(6, 'day')) : undefined,
      level: at % 5 === 0 ? 4 : at % 2 ? 1 : 2,
      buildings: at % 3 ? buildings.slice(0, 1 + (at % Math.max(1, buildings.length))) : buildings,
      words: status === 2 || place % 3 === 2 ? words[at % words.length] : undefined,
      reportedAt: status === 2 ? timeText(realEnd) : undefined,
      files: status === 2 && at % 2 === 0 ? sampleFiles(world, 2 + (at % 4)) : undefined,
    };
  });
  return { code, name, version: timeText(day.subtract(200, 'day')), buildings, nodes };
}

interface Report {
  type: unknown;
  words: unknown;
  realStart?: string;
  expected?: string;
  files?: string;
}

/** Why the report is refused, or nothing. */
export function report(world: World, node: Node | undefined, told: Report): string | undefined {
  if (!node) return '任务不存在或已调整，请刷新后重试';
  if (node.isAwaiting) return '该任务的汇报正在审批中';
  if (!told.words) return '请填写情况说明';
  if (![0, 1, 2].includes(Number(told.type))) return '请选择任务状态';
  const isLate = Number(told.type) === 1;
  if (isLate && !(told.expected && dayjs(told.expected).isAfter(node.end, 'day')))
    return '预计完成时间需大于计划完成时间';
  Object.assign(node, {
    status: isLate ? 9 : 1,
    isAwaiting: Number(told.type) === 2,
    words: String(told.words),
    reportedAt: timeText(world.now()),
    realStart: told.realStart ? timeText(told.realStart) : node.realStart,
    expected: isLate ? timeText(told.expected) : undefined,
    files: told.files || undefined,
  });
  return undefined;
}

export const receiptOf = ({ isAwaiting, id }: Node) => (isAwaiting ? `receipt-${id}` : '');
