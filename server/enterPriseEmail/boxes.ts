/*
 * Keeps one mailbox for each user and fills it with sample mails the first time it is asked for.
 * boxOf hands out the stored array, so whoever adds a mail or clears its unread mark changes the
 * box itself. Nothing sorts here: the order comes from the samples, and new mails have to be put
 * in front.
 */
import dayjs from 'dayjs';
import { employeesOf, findEmployee, mailDomain } from '../company/employees';
import type { Account, Call, World } from '../types';
import { sampleMails } from './samples';

interface Person {
  name: string;
  email: string;
  /** User code of a colleague. */
  code?: string;
}

export interface Mail {
  id: string;
  folder: 'inbox' | 'sent';
  from: Person;
  to: Person[];
  subject: string;
  text: string;
  at: string;
  unread: boolean;
  /** An attachment is a file of the store, or a page of the web apps. */
  files: Array<{ name: string; id?: string; page?: string }>;
}

const asPerson = ({ displayName, email, id }: Pick<Account, 'displayName' | 'email' | 'id'>): Person => ({
  name: displayName,
  email,
  code: id,
});

/**
 * The address asked for is lowered before the comparison, so the employees' addresses have to be
 * in lower case. For a stranger the part before the @ serves as name, and the missing code tells
 * that there is no colleague behind it.
 */
export function personAt(world: World, email: string): Person {
  const colleague = employeesOf(world).find((each) => each.email === email.toLowerCase());
  return colleague ? asPerson(colleague) : { name: email.split('@')[0], email };
}

function sampleBox(world: World, user: Account): Mail[] {
  const now = dayjs(world.now());
  return sampleMails.map(({ at, from, files = [], unread = false, subject, text }, index) => {
    const colleague = findEmployee(world, from);
    // A pair such as [1, '17:42'] becomes yesterday at 17:42, while a plain 18 becomes eighteen
    // minutes before now.
    const time = Array.isArray(at)
      ? dayjs(`${now.subtract(at[0], 'day').format('YYYY-MM-DD')} ${at[1]}`)
      : now.subtract(at, 'minute');
    return {
      id: `mail${index + 1}`,
      folder: 'inbox',
      from: colleague ? asPerson(colleague) : { name: from, email: `service@${mailDomain}` },
      to: [asPerson(user)],
      subject,
      text,
      at: time.toISOString(),
      unread,
      files,
    };
  });
}

/** Mails of a user, newest first. */
export function boxOf(world: World, user: Account): Mail[] {
  const boxes = world.slice('mail', () => new Map<string, Mail[]>());
  const box = boxes.get(user.id) ?? sampleBox(world, user);
  boxes.set(user.id, box);
  return box;
}

export const unreadMails = ({ world, user }: Call): number =>
  boxOf(world, user!).filter(({ unread }) => unread).length;
