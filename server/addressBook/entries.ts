import { type Employee, employeesOf } from '../company/employees';
import { childrenOf, type Organization, pathOf } from '../company/organizations';
import type { World } from '../types';

/** A person as the address book, the pickers and the search show it. */
export const personEntry = (employee: Employee) => ({
  id: employee.id,
  code: employee.id,
  userCode: employee.id,
  objectID: employee.id,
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
  employeesOf(world).filter((employee) => employee.organizationId === organizationId);

/** Of the organisation and everything under it. */
export const membersBelow = (world: World, organizationId: string) =>
  employeesOf(world).filter((employee) =>
    pathOf(employee.organizationId).some((organization) => organization.id === organizationId),
  );

/** One level of the tree: organisations first, then persons. */
export const levelOf = (world: World, organizationId: string) => [
  ...childrenOf(organizationId).map((organization) => organizationEntry(world, organization)),
  ...membersOf(world, organizationId).map(personEntry),
];
