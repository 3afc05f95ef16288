/*
 * Answers requests about customer records: a list grouped by letter, the details of one, saving
 * and deleting, beside the fixed word lists. The handlers read the shared list through customersOf
 * and change it in place, so that a later request finds what an earlier one left. Details are open
 * to the creator, to colleagues in shares and to rights '*'; changing and deleting need the
 * creator. Saving is exported because shared links use it too, with the link's user put into the
 * call.
 */
import { type Call, ok, type Routes, refuse } from '../types';
import {
  type Customer,
  customerRow,
  customersOf,
  findCustomer,
  isOwn,
  isSharedWith,
  letterOf,
  nowText,
  type Person,
  tagsOf,
  visitsOf,
} from './store';
import { childProperties, levels, properties, tagGroups } from './tables';

/** Letters in their order, and what has none at the end. */
function byLetter(customers: Customer[]) {
  // A Map keeps one list for each letter, and inside a letter the customers stay in the order they
  // came in.
  const groups = new Map<string, Customer[]>();
  for (const customer of customers) {
    const { nameFirstChar } = customer;
    const members = groups.get(nameFirstChar) ?? [];
    members.push(customer);
    groups.set(nameFirstChar, members);
  }
  // The first difference is 1 when just a is '#', which sends it to the end; two letters give 0
  // and fall through to localeCompare. So '#', 'B', 'A' becomes 'A', 'B', '#'.
  return [...groups]
    .sort(([a], [b]) => Number(a === '#') - Number(b === '#') || a.localeCompare(b))
    .map(([label, members]) => ({ label, customers: members.map(customerRow) }));
}

/** The customers that somebody keeps (type 1), or sees by a colleague (type 2), narrowed by their tags and kind. */
function list({ world, user, body }: Call) {
  const { type, tag, customerPropertyCode, customerPropertyChildCode } = body?.condition ?? {};
  // "T101,T301" asks for customers that carry both tags; without a tag the list is empty and
  // every() lets everybody pass.
  const tags: string[] = tag ? tag.split(',') : [];
  const found = customersOf(world).filter(
    (customer) =>
      (Number(type) === 2 ? isSharedWith(user!, customer) : isOwn(user!, customer)) &&
      tags.every((code) => customer.tags.includes(code)) &&
      (!customerPropertyCode || customer.customerProperties === customerPropertyCode) &&
      (!customerPropertyChildCode || customer.customerChildProperties === customerPropertyChildCode),
  );
  return ok(byLetter(found));
}

function detail({ world, user, body }: Call) {
  const customer = findCustomer(world, body?.condition?.customerCode);
  if (!customer) return refuse('该客户已被删除');
  const mayRead = isOwn(user!, customer) || isSharedWith(user!, customer) || user!.rights === '*';
  if (!mayRead) return refuse('您没有查看该客户的权限');
  // The bare tag codes give way to full tags with name and colours, and shares stay out of the
  // answer.
  const { tags, shares, ...record } = customer;
  return ok({ ...record, customerTags: tagsOf(customer) });
}

export function save({ world, user, body }: Call) {
  const { customerCode, customerTags, customerShares, ...record } = body ?? {};
  const name = record.name || record.englishName;
  if (!name || !record.mobilePhone) return refuse('客户姓名和手机号不能为空');
  const customers = customersOf(world);
  const known = customerCode ? findCustomer(world, customerCode) : undefined;
  if (customerCode && !known) return refuse('该客户已被删除');
  if (known && !isOwn(user!, known)) return refuse('只有创建人可以修改客户');
  // Tags and shares are replaced as a whole: a body without them empties both, so a caller who
  // wants to keep them must send them again.
  const lists = {
    tags: (customerTags ?? []).map(({ code }: Person) => code),
    shares: customerShares ?? [],
    nameFirstChar: letterOf(name),
  };
  if (known) Object.assign(known, record, lists);
  else {
    // The sent fields come first, so that the new code, the creator and the time win over fields
    // of the same name.
    customers.push({
      ...record,
      ...lists,
      customerCode: `C${crypto.randomUUID().slice(0, 8)}`,
      creatorCode: user!.id,
      creatorName: user!.displayName,
      createTime: nowText(world),
    });
  }
  return ok(null, '保存成功');
}

function remove({ world, user, query }: Call) {
  const customer = findCustomer(world, query.customerCode);
  if (!customer) return refuse('该客户已被删除');
  if (!isOwn(user!, customer)) return refuse('只有创建人可以删除客户');
  const customers = customersOf(world);
  customers.splice(customers.indexOf(customer), 1);
  const visits = visitsOf(world);
  const others = visits.filter(({ customerCode }) => customerCode !== customer.customerCode);
  // Visits go with their customer. The same array is refilled, because a new one would not reach
  // the world's slice.
  visits.splice(0, visits.length, ...others);
  return ok();
}

/** The records of the customers and the words that they are sorted by. */
export function customerRoutes({ on }: Routes) {
  const at = (name: string) => `Capital/CustomerMgmt/${name}`;
  on('BrantelGroupWebApi', `GET ${at('GetCustomerProperties')}`, ({ query }) =>
    ok(query.includeAll === 'true' ? [{ code: '', name: '全部' }, ...properties] : properties),
  );
  on('BrantelGroupWebApi', `GET ${at('GetCustomerChildProperties')}`, () => ok(childProperties));
  on('BrantelGroupWebApi', `GET ${at('GetEstablishmentLevels')}`, () => ok(levels));
  on('BrantelGroupWebApi', `GET ${at('GetCustomerTags')}`, () => ok(tagGroups));
  on('BrantelGroupWebApi', `POST ${at('GetCustomersByCondition')}`, list);
  on('BrantelGroupWebApi', `POST ${at('GetCustomerDetail')}`, detail);
  on('BrantelGroupWebApi', `GET ${at('GetCustomerShares')}`, ({ world, query }) =>
    ok(findCustomer(world, query.customerCode)?.shares ?? []),
  );
  on('BrantelGroupWebApi', `GET ${at('DeleteCustomer')}`, remove);
}
