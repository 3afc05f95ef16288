import { type Employee, everybodyOf } from '../company/employees';
import { childrenOf, type Organization, organizations, pathOf } from '../company/organizations';
import type { World } from '../types';

/** A person as the address book, the pickers and the search show it. */
export const personEntry = (employee: Employee) => ({
  id: employee.id,
  code: employee.id,
  userCode: employee.id,
  objectID: employee.id,
  parentID: employee.organizationId,
  objectType: 'Users',
  displayName: employee.displayName,
  name: employee.displayName,
  logonName: employee.logonName,
  position: employee.position,
  department: employee.departmentName,
  departmentName: employee.departmentName,
  fullPath: employee.fullPath,
  phone: employee.mobile,
  mobile: employee.mobile,
  email: employee.email,
  internetEmail: employee.email,
  userCount: 0,
  childOrgCount: 0,
});

export function organizationEntry(world: World, organization: Organization) {
  return {
    id: organization.id,
    code: organization.id,
    objectID: organization.id,
    objectType: 'Organizations',
    displayName: organization.name,
    name: organization.name,
    disPlayName: organization.name,
    fullPath: pathOf(organization.id)
      .map((each) => each.name)
      .join('/'),
    userCount: membersBelow(world, organization.id).length,
    childOrgCount: childrenOf(organization.id).length,
  };
}

export const membersOf = (world: World, organizationId: string) =>
  everybodyOf(world).filter((employee) => employee.organizationId === organizationId);

/** Of the organisation and everything under it. */
export function membersBelow(world: World, organizationId: string) {
  const below = new Set(organizations.filter(({ id }) => isBelow(id, organizationId)).map(({ id }) => id));
  return everybodyOf(world).filter((employee) => below.has(employee.organizationId));
}

const isBelow = (id: string, organizationId: string) => pathOf(id).some((each) => each.id === organizationId);

/** One level of the tree: organisations first, then persons. */
export const levelOf = (world: World, organizationId: string) => [
  ...childrenOf(organizationId).map((organization) => organizationEntry(world, organization)),
  ...membersOf(world, organizationId).map(personEntry),
];
