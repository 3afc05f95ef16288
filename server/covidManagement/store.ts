import dayjs from 'dayjs';
import { employeesOf } from '../company/employees';
import { pathOf } from '../company/organizations';
import type { Account, World } from '../types';
import { customTemplates, firstEvents, firstReports, groupQuestions } from './samples';

export interface Question {
  code?: string;
  title: string;
  /** 0 one of the options, 1 several, 2 a text, 3 a picture. */
  questionType: number;
  sort: number;
  minChoice: number;
  maxChoice: number;
  option?: { code?: string; name: string; sort: number; isFill?: boolean }[];
}

export interface TemplatePerson {
  userCode: string;
  userName: string;
  schemaType: string;
  /** 0 fills it in, 1 may have the data. */
  flag: string;
}

export interface Template {
  templteID: string;
  creator: string;
  creatorName: string;
  question: Question[];
  endTime: string;
  person: TemplatePerson[];
  /** HH:mm; empty: nobody is reminded. */
  reminder: string;
}

export interface HealthEvent {
  code: string;
  creator: string;
  creatorId: string;
  createTime: string;
  happenTime: string;
  receivePerson: { id: string; name: string }[];
  [field: string]: unknown;
}

export interface Report {
  userId: string;
  templteID: string;
  day: string;
  answers: { code: string; castOption: { optionCode: string; fillContent: string }[] }[];
}

interface Health {
  group: Template;
  custom: Template[];
  reports: Report[];
  /** Ids of the group template's administrators, of those who make custom ones, and of who hears of every event. */
  roles: string[][];
  events: HealthEvent[];
  /** What was mailed. */
  outbox: { to: string; types: string; templteID: string; by: string }[];
}

const roles = [
  'guchengyuan luoyiming kongfanxing',
  'guchengyuan fangweimin xuwenjing',
  'luoyiming shenjiahe',
];

export const healthOf = (world: World) =>
  world.slice<Health>('covidManagement', () => ({
    group: {
      templteID: '1',
      creator: '',
      creatorName: '',
      question: groupQuestions(),
      endTime: '',
      person: [],
      reminder: '09:00',
    },
    custom: customTemplates(world),
    reports: firstReports(world),
    roles: roles.map((names) =>
      employeesOf(world)
        .filter(({ logonName }) => names.split(' ').includes(logonName))
        .map(({ id }) => id),
    ),
    events: firstEvents(world),
    outbox: [],
  }));

export const dayOf = (world: World) => dayjs(world.now()).format('YYYY-MM-DD');

export const hasRole = (world: World, { id }: Pick<Account, 'id'>, flag: number) =>
  !!healthOf(world).roles[flag]?.includes(id);

type Person = Pick<Account, 'id' | 'organizationId'>;

/** Whether the template names the person, or an organisation that they belong to. */
export const isNamed = ({ person }: Template, { id, organizationId }: Person, flag: 0 | 1) => {
  const codes = [id, ...pathOf(organizationId).map((organization) => organization.id)];
  return person.some(({ userCode, flag: own }) => Number(own) === flag && codes.includes(userCode));
};

const isOver = (world: World, { endTime }: Template) => !!endTime && dayjs(endTime).isBefore(world.now());

/** Those that the person has to fill in. */
export const templatesFor = (world: World, person: Person) =>
  healthOf(world).custom.filter((template) => isNamed(template, person, 0) && !isOver(world, template));

/** Who has to file it: the group's own is for everybody without another. */
export const fillersOf = (world: World, template: Template) =>
  employeesOf(world).filter((person) =>
    template === healthOf(world).group ? !templatesFor(world, person).length : isNamed(template, person, 0),
  );

export const reportsOf = (world: World, userId: string, templteID: string) =>
  healthOf(world).reports.filter((report) => report.userId === userId && report.templteID === templteID);

export const hasFiled = (world: World, userId: string, templteID: string) =>
  reportsOf(world, userId, templteID).some(({ day }) => day === dayOf(world));
