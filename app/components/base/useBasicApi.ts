import { apisOf } from '@app/services/api';
import { stringsOf } from '@app/services/strings';
import { useContext, useMemo } from 'react';
import { RouteKey } from '../kit/coverage';
import { basicUtils } from './basicUtils';
import { routerOf } from './routerFace';

/** What a page class gets from its base, for a component written as a function. */
export function useBasicApi<M extends string = ''>(moduleName: M = '' as M) {
  const routeKey = useContext(RouteKey);
  const router = useMemo(() => routerOf(() => routeKey), [routeKey]);
  return { ...basicUtils, router, strings: stringsOf(moduleName), apis: apisOf(moduleName) };
}
