import { apisOf } from '@app/services/api';
import { stringsOf } from '@app/services/strings';
import { basicUtils } from './basicUtils';

/** What a page class gets from its base, for a component written as a function. */
export const useBasicApi = <M extends string = ''>(moduleName: M = '' as M) => ({
  ...basicUtils,
  strings: stringsOf(moduleName),
  apis: apisOf(moduleName),
});
