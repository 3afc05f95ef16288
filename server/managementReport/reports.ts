import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { othersOf } from '../company/accounts';
import { findEmployee } from '../company/employees';
import type { World } from '../types';

export interface Report {
  id: string;
  title: string;
  /** YYYY-MM-DD */
  date: string;
  /** YYYY-MM-DD HH:mm:ss; the next page begins after it. */
  dateFull: string;
  author: string;
  source: string;
  summary: string;
  /** HTML; "{chart}" stands for the address of the drawing. */
  content: string;
  /** What the drawing shows. */
  values: number[];
  viewCount: number;
}

interface ReportComment {
  id: string;
  reportId: string;
  userId: string;
  time: string;
  content: string;
}

interface ReportStore {
  /** Newest first. */
  reports: Report[];
  /** Newest first. */
  comments: ReportComment[];
  /** Who praises a report or a comment, by its id. */
  praises: Map<string, Set<string>>;
}

/** Goes up and down over the months, the same in each start. */
const wave = (month: number, at: number, size: number) => Math.round(size * Math.sin(month * 1.7 + at * 2.3));
const sum = (numbers: number[]) => numbers.reduce((all, each) => all + each, 0);

const table = (head: string[], rows: Array<Array<string | number>>) => {
  const cell = 'style="border:1px solid #dde3ea;padding:6px;text-align:center"';
  const line = (cells: Array<string | number>, tag: string) =>
    `<tr>${cells.map((text) => `<${tag} ${cell}>${text}</${tag}>`).join('')}</tr>`;
  return `<table style="width:100%;border-collapse:collapse;font-size:14px">${line(head, 'th')}${rows.map((row) => line(row, 'td')).join('')}</table>`;
};
const chart =
  '<p style="text-align:center"><img src="{chart}" width="640" height="320" alt="近六个月走势"></p>';

type Draft = Omit<Report, 'id' | 'date' | 'dateFull' | 'viewCount'>;

function salesReport(name: string, month: number): Draft {
  const units = ['杭州公司', '苏州公司', '广州公司', '岚峰商业'];
  const signed = (ago: number) => units.map((_, at) => 96 - at * 18 + wave(month - ago, at, 9));
  const now = signed(0);
  const total = sum(now) / 10;
  const change = (sum(now) / sum(signed(1)) - 1) * 100;
  const paid = now.map((value, at) => Math.round(value * (0.93 - at * 0.02)));
  const rate = Math.round((sum(paid) / sum(now)) * 100);
  const trend = `${change < 0 ? '下降' : '增长'} ${Math.abs(change).toFixed(1)}%`;
  const summary = `${name}集团签约 ${total.toFixed(1)} 亿元，环比${trend}，回款率 ${rate}%。`;
  return {
    title: `${name}集团经营分析`,
    author: '郑国栋',
    source: '财务管理中心',
    summary,
    values: [5, 4, 3, 2, 1, 0].map((ago) => sum(signed(ago)) / 10),
    content: `<p>${summary}各单位完成情况如下（单位：亿元）。</p>
${table(
  ['单位', '签约', '回款', '回款率'],
  now.map((value, at) => [
    units[at],
    (value / 10).toFixed(1),
    (paid[at] / 10).toFixed(1),
    `${Math.round((paid[at] / value) * 100)}%`,
  ]),
)}
${chart}
<h3>需要关注</h3>
<p>一、岚峰商业回款率低于集团平均水平，主要是两个写字楼项目按揭放款延后，已约定在下月内分批到账。</p>
<p>二、杭州公司车位去化偏慢，建议把车位与交付活动放在一起安排。</p>
<p>三、管理费用控制在预算以内，差旅费用较去年同期减少一成。</p>`,
  };
}

function serviceReport(name: string, month: number): Draft {
  const parts = ['交付', '物业服务', '报修响应', '社区活动'];
  const score = (ago: number) => parts.map((_, at) => 92 - at * 2 + wave(month - ago, at, 3));
  const now = score(0);
  const mean = (scores: number[]) => sum(scores) / scores.length;
  const lowest = parts[now.indexOf(Math.min(...now))];
  const summary = `${name}客户满意度 ${mean(now).toFixed(1)} 分，得分最低的一项是${lowest}。`;
  return {
    title: `${name}客户满意度报告`,
    author: '孟晓春',
    source: '岚峰物业',
    summary,
    values: [5, 4, 3, 2, 1, 0].map((ago) => mean(score(ago))),
    content: `<p>${summary}本期共回收有效问卷 ${3200 + wave(month, 1, 400)} 份，覆盖二十个在管小区。</p>
${table(
  ['项目', '本月', '上月'],
  parts.map((part, at) => [part, now[at], score(1)[at]]),
)}
${chart}
<h3>业主说得最多的三件事</h3>
<p>一、希望报修后能看到工程师什么时候到。二、地下车库的指示牌不够清楚。三、周末的社区活动名额太少。</p>
<p>第一件已经在业主端上线，第二件将在下月完成十二个小区的更换。</p>`,
  };
}

const remarks = [
  'linshuyao 走势图很清楚，建议下期加上去年同期',
  'fangweimin 车位的方案我们下周提交',
  'gaoyuan 数据能否导出一份给营销条线？',
];

export const reportsOf = (world: World) =>
  world.slice<ReportStore>('managementReports', () => {
    const now = dayjs(world.now());
    const staff = othersOf(world);
    const praises = new Map<string, Set<string>>();
    const reports = Array.from({ length: 26 }, (_, at): Report => {
      const ago = Math.floor(at / 2) + 1;
      const about = now.subtract(ago, 'month');
      const made = now
        .subtract(ago - 1, 'month')
        .startOf('month')
        .add(at % 2 ? 9 : 34, 'hour');
      const draft = (at % 2 ? serviceReport : salesReport)(about.format('YYYY年M月'), -ago);
      const id = `report-${about.format('YYYYMM')}-${at % 2 ? 'service' : 'sales'}`;
      praises.set(id, new Set(staff.slice(0, (at * 7) % 23)));
      return {
        ...draft,
        id,
        date: made.format('YYYY-MM-DD'),
        dateFull: made.format('YYYY-MM-DD HH:mm:ss'),
        viewCount: 480 + ((at * 137) % 300),
      };
    });
    const comments = remarks.map((line, at): ReportComment => {
      const [, who, content] = /^(\S+) (.*)$/.exec(line)!;
      const time = dayjs(reports[0].dateFull).add(3 - at, 'hour');
      return {
        id: `remark-${at}`,
        reportId: reports[0].id,
        userId: findEmployee(world, who)!.id,
        time: time.format('YYYY-MM-DD HH:mm'),
        content,
      };
    });
    return { reports, comments, praises };
  });

export const praisesOf = (world: World, id: string) => reportsOf(world).praises.get(id) ?? new Set<string>();

/** Praises it, or takes that back. */
export function changePraise(world: World, id: string, userId: string) {
  const praises = new Set(praisesOf(world, id));
  if (!praises.delete(userId)) praises.add(userId);
  reportsOf(world).praises.set(id, praises);
}

export const addRemark = (world: World, reportId: string, userId: string, content: string) =>
  reportsOf(world).comments.unshift({
    id: randomUUID(),
    reportId,
    userId,
    time: dayjs(world.now()).format('YYYY-MM-DD HH:mm'),
    content,
  });

/** The last six months as a line. */
export function trendOf(values: number[]) {
  const low = Math.min(...values);
  const span = Math.max(...values) - low || 1;
  const points = values.map((value, at) => [60 + at * 104, 240 - ((value - low) / span) * 160]);
  const line = points.map(([x, y]) => `${x} ${y}`).join('L');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="320" viewBox="0 0 640 320"><rect width="640" height="320" rx="12" fill="#F4F8FD"/>
<path d="M40 270h560" stroke="#C9D6E4" stroke-width="2"/><path d="M${line}L580 270L60 270z" fill="#2F86EE" opacity=".12"/><path d="M${line}" fill="none" stroke="#2F86EE" stroke-width="5" stroke-linejoin="round"/>
<g font-family="sans-serif" font-size="20" fill="#4A5B6E" text-anchor="middle">${points.map(([x, y], at) => `<circle cx="${x}" cy="${y}" r="7" fill="#2F86EE"/><text x="${x}" y="${y - 18}">${values[at].toFixed(1)}</text>`).join('')}</g></svg>`;
}
