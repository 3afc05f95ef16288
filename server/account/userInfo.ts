import type { Account, World } from '../types';

const dateRecord = (value: string) => ({ isSet: value !== '', value });

/**
 * Fields of the user that features keep up to date: `ownFieldsOf(world, user).invoiceCount = 2`.
 */
export function ownFieldsOf(world: World, { id }: Account): Record<string, unknown> {
  const all = world.slice('userInfo', () => new Map<string, Record<string, unknown>>());
  const known = all.get(id) ?? {};
  all.set(id, known);
  return known;
}

/** The signed-in user, as the app merges it into its session record. */
export const userInfoOf = (world: World, account: Account) => ({
  id: account.id,
  code: account.id,
  logonName: account.logonName,
  displayName: account.displayName,
  position: account.position,
  departmentName: account.departmentName,
  companyName: account.companyName,
  fullPath: account.fullPath,
  e_Mail: account.email,
  mp: `+86${account.mobile}`,
  telephone: account.telephone,
  birthday: dateRecord(account.birthday),
  employedDate: dateRecord(account.employedDate),
  proxyToken: account.proxyToken,
  isOpenEmail: true,
  /** Reads the group's news and dispatches here, too. */
  isEip: account.rights.length > 0,
  isEnus: false,
  o365: false,
  speedmodeEnable: false,
  businessCardCount: 0,
  invoiceCount: 0,
  ...ownFieldsOf(world, account),
});
