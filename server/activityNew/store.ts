import dayjs from 'dayjs';
import { othersOf } from '../company/accounts';
import { employeesOf, findEmployee } from '../company/employees';
import { pictureOf } from '../enterpriseCircle/pictures';
import { filesOf } from '../fileStore/store';
import type { World } from '../types';
import texts from './activities.txt?raw';

/** One person who takes part; companions from outside have no user code. */
export interface Enrolment {
  code: string;
  userCode: string;
  userName: string;
  phone: string;
  /** Whoever enrolled later has a higher one. */
  number: number;
}

export interface Activity {
  code: string;
  title: string;
  cover: string;
  startTime: string;
  endTime: string;
  isOffline: boolean;
  offlineAddress: string;
  description: string;
  contact: string;
  applyEndTime: string;
  categoryCodeList: string[];
  /** Who may enrol; nobody named: everyone. */
  applySetList: { code: string; type: string }[];
  creator: string;
  created: string;
  viewers: Set<string>;
  followers: Set<string>;
  enrolments: Enrolment[];
}

let enrolled = 0;

export const MINUTE = 'YYYY-MM-DD HH:mm';

export const enrolmentOf = (world: World, name: string, phone = ''): Enrolment => {
  const known = employeesOf(world).find((each) => each.id === name || each.displayName === name);
  enrolled += 1;
  return {
    number: enrolled,
    code: crypto.randomUUID(),
    userCode: known?.id ?? '',
    userName: known?.displayName ?? name,
    phone: phone || (known?.mobile ?? ''),
  };
};

function keepCover(world: World, name: string) {
  const id = `activity-${name}.svg`;
  const content = new TextEncoder().encode(pictureOf(name));
  filesOf(world).set(id, { id, name: id, type: 'image/svg+xml', content });
  return id;
}

function firstActivities(world: World): Activity[] {
  const staff = othersOf(world);
  const now = dayjs(world.now());
  const lines = texts.split('\n').filter((line) => line && !line.startsWith('#'));
  return lines
    .map((line, place): Activity => {
      const [code, creator, ago, from, begins, hours, address, picture, categories, who, scope, title, text] =
        line.split(' | ');
      const [hour, minute] = begins.split(':');
      const start = now.startOf('day').add(Number(from), 'day').hour(Number(hour)).minute(Number(minute));
      const endTime = start.add(Number(hours) * 60, 'minute').format(MINUTE);
      const some = (count: number) => staff.filter((_, at) => (at * 7 + place * 5) % staff.length < count);
      const people = Number(who)
        ? some(Number(who))
        : who.split(' ').map((name) => findEmployee(world, name)!.id);
      return {
        code,
        title,
        cover: keepCover(world, picture),
        startTime: start.format(MINUTE),
        endTime,
        isOffline: address !== '-',
        offlineAddress: address === '-' ? '' : address,
        description: text
          .split('// ')
          .map((part) => `<p>${part}</p>`)
          .join(''),
        contact: findEmployee(world, creator)!.mobile,
        applyEndTime: endTime,
        categoryCodeList: categories.split(' '),
        applySetList:
          scope === 'all' ? [] : scope.split(' ').map((id) => ({ code: id, type: 'Organizations' })),
        creator: findEmployee(world, creator)!.id,
        created: now.subtract(Number(ago) * 24 + place, 'hour').format(MINUTE),
        viewers: new Set([...people, ...some(people.length + 9 + place)]),
        followers: new Set(some(3 + ((place * 5) % 11))),
        enrolments: people.map((id) => enrolmentOf(world, id)),
      };
    })
    .sort((a, b) => b.created.localeCompare(a.created));
}

/** The newest comes first. */
export const activitiesOf = (world: World) => world.slice('activities', firstActivities);
