import { CommonApi } from './CommonApi';
import type { featureTables } from './featureTables';
import { IntegralApi } from './IntegralApi';
import { Login } from './Login';
import { MainApi } from './MainApi';
import { MySportApi } from './MySportApi';
import { pageCommonApi } from './pageCommonApi';

export { pageCommonApi };

const firstTables = { Login, CommonApi, MainApi, IntegralApi, MySportApi } as const;

type ApiTables = typeof firstTables & typeof featureTables;

/**
 * Every table by its name. A feature's table is named after its module: `bookMeeting` has `BookMeetingApi`. Those of
 * `featureTables.ts` come with the features, before any of their scenes.
 */
export const apiTableIndex = { ...firstTables } as ApiTables;

type TableOf<M extends string> = `${Capitalize<M>}Api` extends keyof ApiTables
  ? ApiTables[`${Capitalize<M>}Api`]
  : ApiTables['Login'];

/** Addresses that a page of the module has. */
export type ModuleApis<M extends string = ''> = Omit<TableOf<M>, keyof typeof pageCommonApi> &
  typeof pageCommonApi;

export function apisOf<M extends string = ''>(moduleName?: M): ModuleApis<M> {
  const name = `${(moduleName ?? '').replace(/\w/, (first) => first.toUpperCase())}Api`;
  const table = Object.hasOwn(apiTableIndex, name)
    ? apiTableIndex[name as keyof ApiTables]
    : apiTableIndex.Login;
  return { ...table, ...pageCommonApi } as any;
}
