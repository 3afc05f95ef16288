import { globals } from '@app/services/globals';
import { useSyncExternalStore } from 'react';
import { applyMiddleware, combineReducers, legacy_createStore, type Middleware } from 'redux';
import { type RootModalState, rootModal } from './rootModal';
import { type CodePushState, codepush, demoState, httpDemoState, showpwd } from './slices';

export { beenMainPage } from './rootModal';

export interface AppState {
  demoState: object;
  httpDemoState: { result: unknown };
  codepush: CodePushState;
  showpwd: { isShow: boolean };
  rootModal: RootModalState;
}

const reducer = combineReducers({ demoState, httpDemoState, codepush, showpwd, rootModal } as any);

/** An action that is a function gets `dispatch` in place of reaching the reducers. */
const asynchronousActions: Middleware = (api) => (next) => (action) =>
  typeof action === 'function' ? action(api.dispatch, api.getState) : next(action);

export const createAppStore = (preloaded?: Partial<AppState>) =>
  legacy_createStore(reducer, preloaded as any, applyMiddleware(asynchronousActions));

/** What a component reads of the store; it is drawn again when the selected value changes. */
export function useAppState<T>(select: (state: AppState) => T): T {
  return useSyncExternalStore(globals.store.subscribe, () => select(globals.store.getState()));
}
