/*
 * Counts customers and visits over several periods and serves the paged lists behind those
 * numbers. What a user may count is settled in one place, counted, which the numbers and the lists
 * both go through. The lists then filter by time or words, sort the newest first and cut out a
 * page last, so that the total covers the rows of the other pages too. Times are compared as text,
 * which works because they are written from the year down.
 */
import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { companyOf } from '../company/organizations';
import { type Call, ok, type Routes, type World } from '../types';
import {
  additionRow,
  type Customer,
  customerRow,
  customersOf,
  findCustomer,
  tagsOf,
  teamOf,
  visitRow,
  visitsOf,
} from './store';
import { allTags } from './tables';

/** What the numbers count: from the first to the last day. */
function periods(world: World) {
  const today = dayjs(world.now()).startOf('day');
  // In dayjs Sunday is 0, so adding 6 modulo 7 gives the days since Monday: Wednesday (3) goes
  // back 2, Sunday goes back 6.
  const monday = today.subtract((today.day() + 6) % 7, 'day');
  // Months count from 0: May is 4, less 4 % 3 = 1 is 3, so the quarter starts in April.
  const quarter = today.month(today.month() - (today.month() % 3)).startOf('month');
  return {
    currDay: [today, today],
    currWeek: [monday, monday.add(6, 'day')],
    currMonth: [today.startOf('month'), today.endOf('month')],
    currQuarter: [quarter, quarter.add(2, 'month').endOf('month')],
    currYear: [today.startOf('year'), today.endOf('year')],
  };
}

/** The group is the head of the numbers, and each company a branch of it. */
const GROUP = 'group';
/**
 * The creator must be a known employee, as the result of the lookup is used unchecked.
 */
const companyCodeOf = (world: World, creatorCode: string) =>
  companyOf(findEmployee(world, creatorCode)!.organizationId).id;

/**
 * What a request may narrow by. The code can be GROUP, the id of a company or the id of an
 * employee; a field left out narrows nothing.
 */
interface Asked {
  code?: string;
  customerProperties?: string;
  beginTime?: string;
  endTime?: string;
}

/** What of the customers and their visits somebody may count. */
function counted({ world, user }: Call, { code, customerProperties }: Asked) {
  const team = teamOf(world, user!);
  // The team is checked first, so asking for the code of somebody outside it finds nothing instead
  // of widening the view.
  const isWithin = ({ creatorCode }: { creatorCode: string }) =>
    team.includes(creatorCode) &&
    (!code || code === GROUP || code === creatorCode || code === companyCodeOf(world, creatorCode));
  // A visit has no kind of its own and takes that of its customer; if the customer is not found,
  // the visit counts just when no kind was asked for.
  const isOfKind = (customer?: Customer) =>
    !customerProperties || customer?.customerProperties === customerProperties;
  return {
    customers: customersOf(world).filter((customer) => isWithin(customer) && isOfKind(customer)),
    visits: visitsOf(world).filter(
      (visit) => isWithin(visit) && isOfKind(findCustomer(world, visit.customerCode)),
    ),
  };
}

function numbers(call: Call, code: string, customerProperties?: string) {
  const { customers, visits } = counted(call, { code, customerProperties });
  const count: Record<string, number> = {
    totalCustomerCount: customers.length,
    totalVisitCount: visits.length,
  };
  for (const [period, days] of Object.entries(periods(call.world))) {
    const [first, last] = days.map((day) => day.format('YYYY-MM-DD'));
    // Cutting to ten characters leaves the day, so both the first and the last day count in full,
    // whether the time has seconds or not.
    const isWithin = (time: string) => time.slice(0, 10) >= first && time.slice(0, 10) <= last;
    count[`${period}CustomerCount`] = customers.filter(({ createTime }) => isWithin(createTime)).length;
    count[`${period}VisitCount`] = visits.filter(({ visitTime }) => isWithin(visitTime)).length;
  }
  return count;
}

function statistics(call: Call) {
  const { world, user, body } = call;
  const kind = body?.customerProperties;
  // Without rights '*' there is a single row, the user's own, and no group above it in the answer.
  if (user!.rights !== '*') {
    const { id: code, displayName: name } = user!;
    return ok([{ code, name, parentCode: GROUP, hasChildren: false, ...numbers(call, code, kind) }]);
  }
  // The Map keeps one entry for each company that has a customer. The asked kind is not applied
  // here, so a company without customers of that kind still gets its row, with zeros.
  const companies = new Map(
    customersOf(world).map(({ creatorCode }) => {
      const { id, name } = companyOf(findEmployee(world, creatorCode)!.organizationId);
      return [id, name];
    }),
  );
  return ok([
    { code: GROUP, name: '岚峰集团', parentCode: '', hasChildren: true, ...numbers(call, GROUP, kind) },
    ...[...companies].map(([code, name]) => ({
      code,
      name,
      parentCode: GROUP,
      hasChildren: false,
      ...numbers(call, code, kind),
    })),
  ]);
}

/**
 * Both bounds are included and a missing one is open. A bound with just the day sorts before the
 * times on that day, so as endTime it leaves that day out.
 */
const isBetween = (time: string, { beginTime, endTime }: Asked) =>
  (!beginTime || time >= beginTime) && (!endTime || time <= endTime);

function onePage<T>(rows: T[], { pageIndex = 1, pageSize = 10 }: { pageIndex?: number; pageSize?: number }) {
  // Pages count from 1: page 2 of size 10 starts at row 10. A page past the end is empty but still
  // tells the total.
  const from = (pageIndex - 1) * pageSize;
  return { ...ok(rows.slice(from, from + pageSize)), totalItems: rows.length };
}

const newestFirst = (a: Customer, b: Customer) => b.createTime.localeCompare(a.createTime);

function customerList(call: Call) {
  const asked = call.body ?? {};
  const keyword = String(asked.keyword ?? '').toLowerCase();
  const rows = counted(call, asked)
    .customers.filter(
      ({ createTime, name, englishName, companyName, mobilePhone }) =>
        isBetween(createTime, asked) &&
        `${name} ${englishName} ${companyName} ${mobilePhone}`.toLowerCase().includes(keyword),
    )
    .sort(newestFirst)
    .map((customer) => {
      // In these rows the tags go out as one text of names with spaces between, and customerTags
      // is an empty list.
      const { customerTags, ...row } = customerRow(customer);
      return { ...row, tags: customerTags.map(({ name }) => name).join(' '), customerTags: [] };
    });
  return onePage(rows, asked);
}

/** By the names of their tags. */
function taggedList(call: Call) {
  const asked = call.body ?? {};
  // Names become codes here. A name that is not in the tables yields nothing and drops out, so it
  // does not narrow the list.
  const wanted = String(asked.tag ?? '')
    .split(',')
    .flatMap((name) => allTags.find((tag) => tag.name === name)?.code ?? []);
  const rows = counted(call, {})
    .customers.filter(
      ({ createTime, tags }) => isBetween(createTime, asked) && wanted.every((code) => tags.includes(code)),
    )
    .sort(newestFirst)
    .map((customer) => ({ ...customerRow(customer), customerTags: tagsOf(customer) }));
  return onePage(rows, asked);
}

/** Visits, and the customers that were added meanwhile. */
function visitList(call: Call) {
  const asked = call.body ?? {};
  const { customers, visits } = counted(call, asked);
  // Both kinds become log rows with times down to the second, so they can be sorted together.
  const rows = [
    ...visits.map((visit) => visitRow(visit, findCustomer(call.world, visit.customerCode))),
    ...customers.map(additionRow),
  ]
    .filter(({ time }) => isBetween(time, asked))
    .sort((a, b) => b.time.localeCompare(a.time));
  return onePage(rows, asked);
}

/** The numbers of the start page and the lists behind them. */
export function statisticsRoutes({ on }: Routes) {
  on('BrantelGroupWebApi', 'POST Capital/CustomerStatis/GetCustomerStatisForApp', statistics);
  on('BrantelGroupWebApi', 'POST Capital/CustomerStatis/GetCustomerDetail', customerList);
  on('BrantelGroupWebApi', 'POST Capital/CustomerStatis/GetVisitDetail', visitList);
  on('BrantelGroupWebApi', 'POST Capital/CustomerMgmtForPc/GetCustomers', taggedList);
}
