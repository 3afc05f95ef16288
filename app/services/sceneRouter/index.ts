import { eventBus } from '../events';
import { globals } from '../globals';
import { permissionStrings } from '../strings/permissionStrings';
import { leafOf, moveRoutes, placeOf, type RouteOperation, sceneTable, topRoute } from './routes';
import type {
  MyActions,
  RouteListener,
  RouteState,
  SceneDefinition,
  SceneParams,
  SceneRouter,
} from './types';

export { leafOf, placeOf, topRoute } from './routes';
export { type PageOf, type PropsOf, type RowOf, scenesOf } from './scenesOf';

export const NOT_LOADED = '页面加载失败，请检查网络后重试';

/**
 * The first scene of the list is the one that the app starts with. `loadOthers` brings scenes that come later: one that
 * is opened before they are there opens then.
 */
export function createSceneRouter(
  definitions: SceneDefinition[],
  loadOthers?: () => Promise<SceneDefinition[]>,
): SceneRouter {
  let table = sceneTable(definitions);
  let isComplete = !loadOthers;
  const listeners = new Set<RouteListener>();
  let opened = 0;
  const nextId = () => `scene${++opened}`;

  const start: RouteState = { index: -1, isTransitioning: false, routes: [] };
  const first = { type: 'reset', key: definitions[0].key, id: nextId() } as const;
  let state: RouteState = { ...moveRoutes(table, start, first), isTransitioning: false };
  let prevScene = '';
  const currentLeaf = () => leafOf(topRoute(state));

  function commit(next: RouteState) {
    if (next === state) return;
    const previous = state;
    const leaf = currentLeaf();
    state = next;
    if (currentLeaf().key !== leaf.key) prevScene = leaf.routeName;
    for (const listener of [...listeners]) listener(previous, next);
  }
  const finishMove = () => commit(moveRoutes(table, state, { type: 'finish' }));
  const isKnown = (key: string) => table.scenes.has(key) || table.containers.has(key);

  async function complete() {
    const others = (await loadOthers?.()) ?? [];
    if (isComplete) return;
    isComplete = true;
    table = sceneTable([...definitions, ...others]);
    nameActions();
  }

  function move(operation: RouteOperation) {
    if (!isComplete && 'id' in operation && !isKnown(operation.key)) {
      complete().then(
        () => {
          if (isKnown(operation.key)) move(operation);
          else globals.publicToast.showMessage(permissionStrings.pleaseUpdate);
        },
        (error) => {
          globals.publicToast.showMessage(NOT_LOADED);
          reportError(error);
        },
      );
      return;
    }
    // A move that begins during another one ends it first, so that each is heard of twice.
    const settled = moveRoutes(table, state, { type: 'finish' });
    const next = moveRoutes(table, settled, operation);
    if (next === settled) return;
    commit(settled);
    commit(next);
  }

  /** A page asks for it: whatever else closes pages, such as a jump to a tab, has not been asked by those that go. */
  function moveAway(operation: RouteOperation, page = currentLeaf().key) {
    move(operation);
    if (placeOf(state, page) < 0) eventBus.emit('pageLeft', page);
  }

  const operations = {
    jump: (key: string, params?: SceneParams) => move({ type: 'jump', key, params, id: nextId() }),
    pop: (params?: unknown, own?: string) => moveAway({ type: 'pop', params, own }, own),
    popTo: (key: string, own?: string) => moveAway({ type: 'popTo', key, own }, own),
    replace: (key: string, params?: SceneParams) => moveAway({ type: 'replace', key, params, id: nextId() }),
    refresh: (params?: SceneParams) => commit(moveRoutes(table, state, { type: 'refresh', params })),
    prepare: (key: string) => commit(moveRoutes(table, state, { type: 'prepare', key, id: nextId() })),
    reset: (key: string, params?: SceneParams) => move({ type: 'reset', key, params, id: nextId() }),
    hasScene: (key: string) => !isComplete || isKnown(key),
    get currentScene() {
      return currentLeaf().routeName;
    },
    get prevScene() {
      return prevScene;
    },
    get currentParams() {
      return currentLeaf().params ?? {};
    },
    get state() {
      return state;
    },
  };
  const actions: MyActions = operations;
  function nameActions() {
    for (const key of [...table.scenes.keys(), ...table.containers.keys()])
      if (!(key in operations)) actions[key] = (params?: SceneParams) => operations.jump(key, params);
  }
  nameActions();

  return {
    actions,
    sceneOf(routeName) {
      const container = table.scenes.get(table.containers.get(routeName.slice(1)) ?? '');
      if (!routeName.startsWith('_') || !container || !('tabs' in container))
        return table.scenes.get(routeName);
      return container.tabs.find((tab) => `_${tab.key}` === routeName);
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    complete,
    finishMove,
  };
}
