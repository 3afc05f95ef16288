/*
 * Reads a world's articles and remarks out of one text and holds them for the routes to change.
 * academyOf splits the text into groups and articles, readLesson turns an article into a lesson
 * and its remarks, and one Academy gathers both. Views, praise and new remarks are written
 * straight into that object, so the code counts on world.slice handing back the same one each
 * time.
 */
import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { othersOf } from '../company/accounts';
import { findEmployee } from '../company/employees';
import type { World } from '../types';
import texts from './lessons.txt?raw';

export interface Lesson {
  code: string;
  title: string;
  menuCode: string;
  cover: string;
  author: string;
  /** YYYY-MM-DD HH:mm:ss */
  time: string;
  summary: string;
  /** Paragraphs, and pictures as "![name] caption". */
  lines: string[];
  /** What the file says in place of a text. */
  paper?: string;
  views: number;
  praisedBy: Set<string>;
}

export interface Remark {
  code: string;
  lessonCode: string;
  /** Absent: a comment of its own. */
  commentCode?: string;
  from: string;
  to?: string;
  content: string;
  time: string;
}

interface Academy {
  /** Newest first. */
  groups: { code: string; time: string; lessons: Lesson[] }[];
  remarks: Remark[];
}

/**
 * The inner keys are the codes that a lesson's menuCode must equal to be found under that menu.
 */
export const menus = {
  案场接待: { visit: '接待与回访', show: '样板房与沙盘' },
  渠道线上: { channel: '渠道合作', online: '线上推广' },
  数据合规: { data: '读懂数据', rule: '营销合规' },
};

const SECOND = 'YYYY-MM-DD HH:mm:ss';

function readLesson(world: World, text: string, time: string, at: number) {
  const [title, about, summary, ...rest] = text.trim().split('\n');
  const [code, menuCode, cover, views, author] = about.split(' | ');
  const lines = rest.filter((line) => !line.startsWith('>'));
  // Praise is seeded by position: at 3 takes slice(3, 30), which is 27 people if there are that
  // many.
  const lesson: Lesson = {
    ...{ code, title, menuCode, cover, author, time, summary, lines },
    paper: lines[0]?.startsWith('PDF ') ? lines[0].slice(4) : undefined,
    views: Number(views),
    praisedBy: new Set(othersOf(world).slice(at % 5, (at % 5) + ((at * 7) % 31) + 6)),
  };
  const remarks: Remark[] = [];
  for (const [place, line] of rest.filter((each) => each.startsWith('>')).entries()) {
    // One ">" starts a comment and ">>" a reply to the last comment above it. The writer must be a
    // known employee. A first word of Latin letters or digits followed by a space is read as the
    // receiver, not as content.
    const [, reply, who, whom, content] = /^>(>?) (\w+) (?:(\w+) )?(.*)$/.exec(line)!;
    remarks.push({
      code: `${code}-${place}`,
      lessonCode: code,
      commentCode: reply && remarks.findLast(({ commentCode }) => !commentCode)?.code,
      from: findEmployee(world, who)!.id,
      to: whom && findEmployee(world, whom)?.id,
      content,
      time: dayjs(time)
        .add(40 + place * 37, 'minute')
        .format(SECOND),
    });
  }
  return { lesson, remarks };
}

export const academyOf = (world: World) =>
  world.slice<Academy>('marketingAlliance', () => {
    const academy: Academy = { groups: [], remarks: [] };
    const parts = texts.split(/^= /m).filter(Boolean);
    for (const part of parts) {
      // The number before the first article is its age in days. Groups keep the order of the text,
      // so it must list the youngest first, and each needs at least one article. Age 0 means five
      // hours ago, other ages 09:30 on that day.
      const [days, ...articles] = part.split(/^# /m);
      const now = dayjs(world.now()).subtract(Number(days), 'day');
      const time = (Number(days) ? now.hour(9).minute(30) : now.subtract(5, 'hour')).format(SECOND);
      const read = articles.map((text, at) => readLesson(world, text, time, academy.groups.length + at));
      academy.groups.push({
        code: `G-${read[0].lesson.code}`,
        time,
        lessons: read.map(({ lesson }) => lesson),
      });
      academy.remarks.push(...read.flatMap(({ remarks }) => remarks));
    }
    return academy;
  });

/**
 * The array is new but the lessons are the stored ones, so changing a lesson found here changes
 * the academy.
 */
export const lessonsOf = (world: World) => academyOf(world).groups.flatMap(({ lessons }) => lessons);

export function addRemark(world: World, remark: Omit<Remark, 'code' | 'time'>) {
  const added = { ...remark, code: randomUUID(), time: dayjs(world.now()).format(SECOND) };
  academyOf(world).remarks.push(added);
  return added;
}
