import { findEmployee } from '../company/employees';
import { pathOf } from '../company/organizations';
import { type Account, type Feature, ok, refuse, type World } from '../types';
import { levelOf, membersBelow, membersOf, organizationEntry, personEntry } from './entries';
import { findColleagues } from './search';

/** Ids of the colleagues that a user keeps as frequent contacts. */
const contactsOf = (world: World, user: Account) =>
  world.slice('frequentContacts', () => new Map<string, string[]>()).get(user.id) ??
  setContacts(world, user, startingContacts(world, user));

function setContacts(world: World, user: Account, ids: string[]) {
  world.slice('frequentContacts', () => new Map<string, string[]>()).set(user.id, ids);
  return ids;
}

const startingContacts = (world: World, user: Account) =>
  membersBelow(world, pathOf(user.organizationId).at(-2)?.id ?? user.organizationId)
    .filter((employee) => employee.id !== user.id)
    .slice(0, 5)
    .map((employee) => employee.id);

const addressBook: Feature = (routes) => {
  routes.on('TROfficeApi', 'GET AddressBook/LoadChild', ({ world, query }) =>
    ok(levelOf(world, query.parentid ?? '')),
  );

  routes.on('TROfficeApi', 'GET AddressBook/GetMyDepartment', ({ world, user }) =>
    ok(levelOf(world, user!.organizationId)),
  );

  routes.on('TROfficeApi', 'GET AddressBook/Query', ({ world, query }) => {
    const size = Number(query.pageSize) || 15;
    const from = (Math.max(Number(query.pageIndex) || 1, 1) - 1) * size;
    const found = findColleagues(world, query.searchContent ?? '');
    return ok({ queryResult: found.slice(from, from + size).map(personEntry), totalCount: found.length });
  });

  // The record itself, without an envelope.
  routes.on('TROfficeApi', 'GET AddressBook/Info', ({ world, query, user }) => {
    const employee = findEmployee(world, query.userId);
    return (
      employee && {
        ...personEntry(employee),
        mobiileE2: employee.telephone,
        extendEmail: employee.email,
        isContact: contactsOf(world, user!).includes(employee.id),
      }
    );
  });

  routes.on('TROfficeApi', 'GET AddressBook/GetInfoByUserCode', ({ world, query }) => {
    const employee = findEmployee(world, query.userCode);
    if (!employee) return refuse('没有此人');
    const organizations = pathOf(employee.organizationId).reverse();
    return ok({
      organList: organizations.map((organization) => organizationEntry(world, organization)),
      userList: membersOf(world, employee.organizationId).map(personEntry),
    });
  });

  routes.on('TROfficeApi', 'GET AddressBook/GetContactList', ({ world, user }) =>
    ok(contactsOf(world, user!).map((id) => personEntry(findEmployee(world, id)!))),
  );
  routes.on('TROfficeApi', 'POST AddressBook/AddContect', ({ world, user, body }) => {
    const employee = findEmployee(world, body?.ContactID);
    if (!employee) return refuse('没有此人');
    setContacts(world, user!, [...new Set([...contactsOf(world, user!), employee.id])]);
    return ok();
  });
  routes.on('TROfficeApi', 'POST AddressBook/DelContectByID', ({ world, user, body }) => {
    const employee = findEmployee(world, body?.ContactID);
    setContacts(
      world,
      user!,
      contactsOf(world, user!).filter((id) => id !== employee?.id),
    );
    return ok();
  });
};
export default addressBook;
