/*
 * Holds the customers and visits of a world and the helpers that find them, check who they belong
 * to and shape them into rows. Both lists are seeded from samples when first asked for and then
 * live in a slice of the world; handlers change these arrays in place. Visits are seeded by way of
 * customersOf, so the customers they point to exist by then. Dates hang on the world's clock,
 * which keeps the samples equally old whenever it runs.
 */
import dayjs from 'dayjs';
import { employeesOf, findEmployee } from '../company/employees';
import { syllablesOf } from '../company/letters';
import type { Account, World } from '../types';
import { controlsOf } from '../world';
import { inventedCustomer, samples, visitSamples } from './samples';
import { allTags, childProperties, interviewStyles, properties } from './tables';

/**
 * A reference to a colleague; the code is the employee's id, which isOwn and isSharedWith compare
 * with the user's.
 */
export interface Person {
  name: string;
  code: string;
}

/** A customer; what else the form knows is kept as it was sent. */
export interface Customer {
  customerCode: string;
  name: string;
  englishName: string;
  /**
   * Derived from the name by letterOf, a letter or '#', so it must be set again whenever the name
   * changes.
   */
  nameFirstChar: string;
  companyName: string;
  customerProperties: string;
  customerPropertiesName: string;
  customerChildProperties: string;
  customerChildPropertiesName: string;
  /**
   * Decides who may change or delete the customer and in whose numbers it counts.
   */
  creatorCode: string;
  creatorName: string;
  /** YYYY-MM-DD HH:mm:ss */
  createTime: string;
  /** Codes of tags. */
  tags: string[];
  shares: Person[];
  [field: string]: unknown;
}

export interface Visit {
  visitCode: string;
  customerCode: string;
  visitNumber: string;
  /** YYYY-MM-DD HH:mm */
  visitTime: string;
  /**
   * Written like visitTime, since the search for clashes compares the two as text.
   */
  visitEndTime: string;
  visitAddress: string;
  visitObject: string;
  interviewStyleCode: string;
  interviewStyleName: string;
  ourParts: Person[];
  recParts: Person[];
  visitShares: Person[];
  visitBackground: string;
  visitContent: string;
  followMatter: string;
  creatorCode: string;
  creatorName: string;
  /**
   * Missing until the visit is saved a second time.
   */
  modifyTime?: string;
}

const SECOND = 'YYYY-MM-DD HH:mm:ss';
const MINUTE = 'YYYY-MM-DD HH:mm';

const asPerson = ({ id, displayName }: { id: string; displayName: string }): Person => ({
  name: displayName,
  code: id,
});
/**
 * Turns logon names with spaces between into persons. Names that are not found are left out, so
 * the result can be shorter than the text; no names give an empty list.
 */
const colleagues = (world: World, logonNames = '') =>
  logonNames.split(' ').flatMap((logonName) => {
    const found = logonName && findEmployee(world, logonName);
    return found ? [asPerson(found)] : [];
  });

/** The letter that a name stands under. */
export const letterOf = (name: string) => {
  // Takes the start of the first syllable; a name that yields no letter from A to Z stands under
  // '#'.
  const first = syllablesOf(name)[0]?.[0]?.toUpperCase() ?? '';
  return /[A-Z]/.test(first) ? first : '#';
};

function seedCustomers(world: World, manyCustomers: number): Customer[] {
  const now = dayjs(world.now());
  // The samples come first, so their codes and phone numbers stay the same however many customers
  // are invented behind them.
  const all = [...samples, ...Array.from({ length: manyCustomers }, (_, at) => inventedCustomer(at))];
  return all.map(([name, companyName, position, property, tags, days, creator, shares], at) => {
    const [creatorPerson] = colleagues(world, creator);
    // "1.2" is kind 1 with child 2; a plain "3" has no child and so gets no child name.
    const [kind, child = ''] = property.split('.');
    // The creation time is spread over the working day by position: at 2 gives 540 + 74 = 614
    // minutes, 10:14, and the latest possible is 16:59. A customer of today (days 0) gets 00:01
    // instead, so that it does not lie ahead of the clock during the day.
    return {
      customerCode: `C${10001 + at}`,
      name,
      englishName: '',
      nameFirstChar: letterOf(name),
      companyName,
      position,
      mobilePhone: String(19900100000 + at),
      city: '杭州',
      // A reminder of two days ago tells of it.
      birthday: name === '白景山' ? now.subtract(1, 'day').year(1976).format('YYYY-MM-DD') : '',
      customerProperties: kind,
      customerPropertiesName: properties.find(({ code }) => code === kind)!.name,
      customerChildProperties: child,
      customerChildPropertiesName: childProperties.find(({ code }) => code === child)?.name ?? '',
      creatorCode: creatorPerson.code,
      creatorName: creatorPerson.name,
      createTime: now
        .subtract(days, 'day')
        .startOf('day')
        .add(days ? 9 * 60 + ((at * 37) % 480) : 1, 'minute')
        .format(SECOND),
      tags: tags.split(' ').map((tag) => `T${tag}`),
      shares: colleagues(world, shares),
    };
  });
}

/** The scenario `manyCustomers` adds so many to those of 周宇. */
export function customersOf(world: World) {
  const { manyCustomers = 0 } = controlsOf(world);
  // The number is part of the slice's name, so each setting has a list of its own; 0 uses the
  // plain name.
  return world.slice(`crmCustomers${manyCustomers || ''}`, () => seedCustomers(world, manyCustomers));
}

/**
 * Compares strictly, so a missing code or one of another type finds nothing and gives undefined.
 */
export const findCustomer = (world: World, code: unknown) =>
  customersOf(world).find(({ customerCode }) => customerCode === code);

function seedVisits(world: World): Visit[] {
  const now = dayjs(world.now());
  return visitSamples.map(
    ([customerName, days, from, to, style, address, background, content, follow], at) => {
      // The sample names its customer, so that name must occur among the customers; of several
      // with the same name the first is taken.
      const customer = customersOf(world).find(({ name }) => name === customerName)!;
      const day = now.subtract(days, 'day').format('YYYY-MM-DD');
      // A seeded visit belongs to the creator of its customer, who also stands as participant on
      // our side.
      const own = { name: customer.creatorName, code: customer.creatorCode };
      return {
        visitCode: `V${20001 + at}`,
        customerCode: customer.customerCode,
        visitNumber: visitNumber(day, at + 1),
        visitTime: `${day} ${from}`,
        visitEndTime: `${day} ${to}`,
        visitAddress: address,
        visitObject: customerName,
        interviewStyleCode: style,
        interviewStyleName: interviewStyles.find(({ code }) => code === style)!.name,
        ourParts: [own],
        recParts: [own],
        visitShares: customer.shares,
        visitBackground: background,
        visitContent: content,
        followMatter: follow,
        creatorCode: own.code,
        creatorName: own.name,
      };
    },
  );
}

/**
 * The day may carry a time, which is cut off: "2020-06-09 10:00" with 7 gives BF20200609007. From
 * 1000 on the number simply grows longer.
 */
export const visitNumber = (day: string, at: number) =>
  `BF${day.slice(0, 10).replaceAll('-', '')}${String(at).padStart(3, '0')}`;

export const visitsOf = (world: World) => world.slice('crmVisits', seedVisits);

/**
 * Asks for nothing but a creatorCode, so it serves customers and visits alike.
 */
export const isOwn = (user: Account, { creatorCode }: { creatorCode: string }) => creatorCode === user.id;
export const isSharedWith = (user: Account, { shares }: Customer) =>
  shares.some(({ code }) => code === user.id);

/** Whose customers and visits somebody counts: the own ones, and the president those of everybody. */
export const teamOf = (world: World, user: Account) =>
  user.rights === '*' ? employeesOf(world).map(({ id }) => id) : [user.id];

/**
 * The tags come in the order of the tables, not of the customer's codes, and a code that the
 * tables lack falls out.
 */
export const tagsOf = ({ tags }: Customer) => allTags.filter(({ code }) => tags.includes(code));

/** A row of the lists. */
export const customerRow = (customer: Customer) => {
  const { customerCode, name, englishName, nameFirstChar, companyName, creatorName } = customer;
  const customerTags = tagsOf(customer);
  return { customerCode, name, englishName, nameFirstChar, companyName, creatorName, customerTags };
};

/**
 * One shape for visits and additions, so that they can stand in one list; relatedCode leads to the
 * visit and is blank for an addition.
 */
interface LogRow {
  time: string;
  title: string;
  mainContent: string;
  relatedCode: string;
}

/**
 * The added seconds bring the time to the form of createTime, as both are sorted as text. If the
 * customer is gone or has no name, the title falls back on visitObject.
 */
export const visitRow = (visit: Visit, customer: Customer | undefined): LogRow => ({
  time: `${visit.visitTime}:00`,
  title: `${visit.creatorName}拜访了${customer?.name || customer?.englishName || visit.visitObject}`,
  mainContent: visit.visitContent,
  relatedCode: visit.visitCode,
});

export const additionRow = ({ createTime, creatorName, name, englishName }: Customer): LogRow => ({
  time: createTime,
  title: `${creatorName}将${name || englishName}添加为客户`,
  mainContent: '',
  relatedCode: '',
});

/** What happened with a customer: the newest first, and last that it was added. */
export const logOf = (world: World, customer: Customer) => [
  ...visitsOf(world)
    .filter(({ customerCode }) => customerCode === customer.customerCode)
    .sort((a, b) => b.visitTime.localeCompare(a.visitTime))
    .map((visit) => visitRow(visit, customer)),
  additionRow(customer),
];

export const nowText = (world: World) => dayjs(world.now()).format(SECOND);
/**
 * Brings a sent time to the minute form that stored visits use, which comparing them as text
 * depends on.
 */
export const minuteText = (time: string) => dayjs(time).format(MINUTE);
