/*
 * Keeps the work reports of a world in one array, seeded from the samples when it is first asked
 * for. Sending, changing and forwarding all end in `add`, which puts the report in front and
 * writes to its readers. The lists filter that same array for a user, and `rowOf` turns a report
 * into what the app gets. Persons are kept as ids and become names only in the row.
 */
import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { sendMessage } from '../message/store';
import type { Account, World } from '../types';
import { sitePictures } from './pictures';
import { fieldsOf, samples } from './samples';

interface Content {
  title: string;
  /** User codes, like all persons here. */
  receivers: string[];
  copied: string[];
  /** The filled fields in the order of the template. */
  childList: Array<{ title: string; content: string }>;
  mark: string;
  imageList: string[];
  /** Set on a follow-up of a project's investment. */
  projectCode?: string;
  investReportCode?: string;
}

/**
 * A copy is a report with `forwardedTo` set. It keeps the receivers and copied persons of its
 * original for display, but they no longer decide who can read it.
 */
export interface Report extends Content {
  code: string;
  /** Of a copy: who passed it on. */
  sender: string;
  /** Only of a copy. */
  forwardedTo?: string[];
  /**
   * Written as `TIME` says, also by the seeding. With fixed widths and the largest unit first,
   * comparing the texts compares the times.
   */
  createTime: string;
  readBy: Set<string>;
  /** Who has deleted it. */
  hiddenFrom: Set<string>;
}

export const INVESTMENT = '投资进度跟进';
const TIME = 'YYYY-MM-DD HH:mm:ss';

/** Newest first. */
const allReports = (world: World) =>
  world.slice('workReports', () => {
    // Read once, when the slice is seeded: moving the clock later does not move these reports. On
    // the 10th, `[2, '18:32']` becomes the 8th at 18:32:00.
    const now = dayjs(world.now());
    // A name without an employee drops out, because `flatMap` flattens the empty array away.
    const idsOf = (names = '') => names.split(' ').flatMap((name) => findEmployee(world, name)?.id ?? []);
    return samples
      .map(([code, [days, time], title, sender, receivers, contents, more = {}]): Report => {
        const day = now.subtract(days, 'day').format('YYYY-MM-DD');
        const { copied, mark = '', pictures = 0, readBy, forwardedTo, ...project } = more;
        return {
          code,
          title,
          sender: idsOf(sender)[0],
          receivers: idsOf(receivers),
          copied: idsOf(copied),
          forwardedTo: forwardedTo ? idsOf(forwardedTo) : undefined,
          createTime: `${day} ${time}:00`,
          // The dates among the fields are those of the report.
          childList: fieldsOf[title].map((field, at) => ({
            title: field,
            content: contents[at] || (field === '创建时间' ? `${day}T${time}:00` : day),
          })),
          mark,
          imageList: sitePictures(world, pictures),
          readBy: new Set(idsOf(readBy)),
          hiddenFrom: new Set(),
          ...project,
        };
      })
      .sort((a, b) => b.createTime.localeCompare(a.createTime));
  });

/**
 * An empty `forwardedTo` still replaces the original's readers, as `??` gives way only to null and
 * undefined.
 */
const readersOf = ({ receivers, copied, forwardedTo }: Report) => forwardedTo ?? [...receivers, ...copied];

/**
 * Deleting hides a report from one person only; the others still find it, so the record stays in
 * the array.
 */
export const sentBy = (world: World, id: string) =>
  allReports(world).filter(({ sender, hiddenFrom }) => sender === id && !hiddenFrom.has(id));

export const receivedBy = (world: World, id: string) =>
  allReports(world).filter((report) => readersOf(report).includes(id) && !report.hiddenFrom.has(id));

/**
 * Gives undefined for a report that the user neither sent nor receives, or has deleted, even if
 * the code exists.
 */
export const findReport = (world: World, id: string, code: string) =>
  [...sentBy(world, id), ...receivedBy(world, id)].find((report) => report.code === code);

export const nameOf = (world: World, id: string) => findEmployee(world, id)?.displayName ?? '';

/** A report as one of the two lists shows it to a user. */
export function rowOf(world: World, report: Report, userId: string, isSender = report.sender === userId) {
  // The sets are taken out here because JSON would turn them into empty objects. `isSender` can be
  // passed for someone who stands on both sides of a report, where comparing ids cannot tell which
  // list is meant.
  const { sender, receivers, copied, forwardedTo, readBy, hiddenFrom: _, ...row } = report;
  const names = (ids: string[] = []) => ids.map((id) => nameOf(world, id)).join('、');
  return {
    ...row,
    senderCode: sender,
    senderName: nameOf(world, sender),
    receiverDetails: names(receivers),
    copyDetails: names(copied),
    forwardDetails: names(forwardedTo),
    isOriginal: !forwardedTo,
    isSender,
    isRead: isSender || readBy.has(userId),
  };
}

/** Sends a report, or changes the one with this code. */
export function sendReport(world: World, user: Account, content: Content, code?: string) {
  const all = allReports(world);
  // The sender has to match as well: with the code of somebody else's report this stays -1, and a
  // new report with a new code is added.
  const known = code ? all.findIndex((each) => each.code === code && each.sender === user.id) : -1;
  // The changed report is built anew, so it moves to the front with a new time, is unread again
  // and is no longer hidden from anybody.
  if (known >= 0) all.splice(known, 1);
  add(world, user, { ...content, code: known < 0 ? crypto.randomUUID() : code! });
}

export const forwardReport = (world: World, user: Account, report: Report, forwardedTo: string[]) =>
  add(world, user, { ...report, code: crypto.randomUUID(), forwardedTo });

function add(world: World, user: Account, sent: Content & Pick<Report, 'code' | 'forwardedTo'>) {
  // The spread has to come first. `forwardReport` passes a whole report, and the fields below must
  // replace the original's sender, time and sets, or the copy would share its readers.
  const report: Report = {
    ...sent,
    sender: user.id,
    createTime: dayjs(world.now()).format(TIME),
    readBy: new Set(),
    hiddenFrom: new Set(),
  };
  allReports(world).unshift(report);
  // The set gives one message to somebody who is both receiver and copied.
  for (const id of new Set(readersOf(report))) {
    if (id === user.id) continue;
    sendMessage(world, id, {
      moduleType: 'WorkReport',
      messageTypeCode: 2,
      messageTitleName: '工作汇报',
      messageContent: `${user.displayName}向您${sent.forwardedTo ? '转发' : '提交'}了“${report.title}”，请查阅。`,
      meetingCode: report.code,
      creator: user.id,
      creatorName: user.displayName,
    });
  }
}
