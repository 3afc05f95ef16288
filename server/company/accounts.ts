import { randomUUID } from 'node:crypto';
import type { Account, World } from '../types';
import { employeesOf } from './employees';

/** Who can sign in. Everybody else is only in the address book. */
const signIns: Record<string, Pick<Account, 'password' | 'rights'>> = {
  guchengyuan: { password: 'lanfeng-ceo', rights: '*' },
  zhouyu: {
    password: 'lanfeng123',
    rights: [
      'bookMeeting',
      'taskManage',
      'workReport',
      'crm',
      'salesDaily',
      'holiday',
      'seal',
      'projectRecord',
      'supplyInvest',
    ],
  },
  linshuyao: { password: 'lanfeng456', rights: ['bookMeeting', 'taskManage', 'workReport', 'holiday'] },
  fangweimin: {
    password: 'lanfeng789',
    rights: [
      'bookMeeting',
      'taskManage',
      'workReport',
      'deliveryCheck',
      'planManage',
      'complainManage',
      'seal',
      'supplyInvest',
    ],
  },
  bailu: { password: 'lanfeng000', rights: [] },
};

export const accountsOf = (world: World): Account[] =>
  world.slice('accounts', () =>
    employeesOf(world)
      .filter((employee) => employee.logonName in signIns)
      .map((employee) => ({ ...employee, ...signIns[employee.logonName], proxyToken: randomUUID() })),
  );

export const findAccount = (world: World, logonName: string) =>
  accountsOf(world).find((account) => account.logonName === logonName);

/** Ids of those who cannot sign in: what they have liked or read takes nothing from whoever tries the app. */
export const othersOf = (world: World) =>
  employeesOf(world)
    .filter(({ logonName }) => !(logonName in signIns))
    .map(({ id }) => id);
