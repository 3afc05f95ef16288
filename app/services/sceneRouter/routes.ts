import { isRecord } from '../tools/isRecord';
import type { RouteNode, RouteState, SceneDefinition, SceneEntry, SceneParams } from './types';

export type RouteOperation =
  /** `id` becomes the unique key of a scene that is opened. */
  | { type: 'jump' | 'replace' | 'reset'; key: string; params?: SceneParams; id: string }
  /** `own` is the page that closes, and lets what lies above it stand. Absent: the one on top. */
  | { type: 'pop'; params?: unknown; own?: string }
  | { type: 'popTo'; key: string; own?: string }
  | { type: 'prepare'; key: string; id: string }
  | { type: 'refresh'; params?: SceneParams }
  | { type: 'finish' };

/** Scenes by key. A tab is found under its own key, too, and leads to its container. */
interface SceneTable {
  scenes: Map<string, SceneDefinition>;
  containers: Map<string, string>;
}

export function sceneTable(definitions: SceneDefinition[]): SceneTable {
  const table: SceneTable = { scenes: new Map(), containers: new Map() };
  for (const scene of definitions) {
    // Some scenes stand in two lists.
    if (table.scenes.has(scene.key)) continue;
    table.scenes.set(scene.key, scene);
    if ('tabs' in scene) for (const tab of scene.tabs) table.containers.set(tab.key, scene.key);
  }
  return table;
}

export const topRoute = (state: RouteState) => state.routes[state.index];

/** The scene that is seen of a route: itself, or the page of a container's active tab. */
export function leafOf(route: RouteNode): RouteNode {
  return route.routes ? leafOf(route.routes[route.index ?? 0]) : route;
}

/** Whether the page is the route's, or that of a tab in it. */
const holds = (route: RouteNode, page: string): boolean =>
  route.key === page || !!route.routes?.some((each) => holds(each, page));

/** Where a page lies in the stack; -1 once it was closed. */
export const placeOf = ({ routes }: RouteState, page: string) =>
  routes.findIndex((route) => holds(route, page));

const withLeaf = (route: RouteNode, change: (leaf: RouteNode) => RouteNode): RouteNode =>
  route.routes
    ? {
        ...route,
        routes: route.routes.map((each, at) => (at === route.index ? withLeaf(each, change) : each)),
      }
    : change(route);

const addParams = (route: RouteNode, params: SceneParams = {}) =>
  withLeaf(route, (leaf) => ({ ...leaf, params: { ...leaf.params, ...params } }));

/** A tab that was shown once stays open. */
const activate = (container: RouteNode, index: number): RouteNode => ({
  ...container,
  index,
  routes: container.routes?.map((tab, at) => (at === index && !tab.opened ? { ...tab, opened: true } : tab)),
});

const pageRoute = (key: string, routeName: string, scene: SceneEntry, params?: SceneParams): RouteNode => {
  const { moduleName, title } = scene;
  return { key, routeName, params: { moduleName, title, ...params } };
};

function createRoute(scene: SceneDefinition, id: string, params?: SceneParams): RouteNode {
  if (!('tabs' in scene)) return pageRoute(id, scene.key, scene, params);
  const routes = scene.tabs.map((tab) => ({
    key: `${id}.${tab.key}`,
    routeName: tab.key,
    index: 0,
    routes: [pageRoute(`${id}._${tab.key}`, `_${tab.key}`, tab)],
  }));
  return activate({ key: id, routeName: scene.key, params, routes }, 0);
}

const tabIndex = (route: RouteNode, key: string) =>
  route.routes?.findIndex((tab) => tab.routeName === key || leafOf(tab).routeName === key) ?? -1;

const moved = (routes: RouteNode[]): RouteState => ({
  index: routes.length - 1,
  isTransitioning: true,
  routes,
});

function showTab(
  table: SceneTable,
  state: RouteState,
  key: string,
  params: SceneParams | undefined,
  id: string,
) {
  const at = state.routes.findLastIndex((route) => tabIndex(route, key) >= 0);
  const container = state.routes[at] ?? createRoute(table.scenes.get(table.containers.get(key)!)!, id);
  const index = tabIndex(container, key);
  if (at >= 0 && at === state.index && container.index === index && !params) return state;
  const shown = activate(container, index);
  return moved([...state.routes.slice(0, Math.max(at, 0)), params ? addParams(shown, params) : shown]);
}

function popTo(state: RouteState, key: string, own: number) {
  const open = state.routes.slice(0, own + 1);
  const at = open.findLastIndex((route) => route.routeName === key || tabIndex(route, key) >= 0);
  if (at < 0) return state;
  const target = open[at];
  const sameTab = target.routeName === key || tabIndex(target, key) === target.index;
  if (at === own && sameTab) return state;
  const shown = sameTab ? target : activate(target, tabIndex(target, key));
  return moved([...open.slice(0, at), shown, ...state.routes.slice(own + 1)]);
}

function pop(state: RouteState, params: unknown, own: number) {
  if (own <= 0) return state;
  const { popNum, ...fields } = isRecord(params) ? params : ({} as Record<string, any>);
  const count = Math.max(1, Math.floor(Number(popNum)) || 1);
  const routes = state.routes.slice(0, Math.max(1, own + 1 - count));
  const below = routes[routes.length - 1];
  if (Object.keys(fields).length) routes[routes.length - 1] = addParams(below, fields);
  return moved([...routes, ...state.routes.slice(own + 1)]);
}

/** What a page asked for before the lock came can be answered late; it must not lead past the lock. */
function isHeldBack(table: SceneTable, state: RouteState, key: string) {
  const top = topRoute(state);
  const scene = table.scenes.get(top?.routeName);
  if (!scene || !('exits' in scene) || top.params?.isUnlocked) return false;
  return !scene.exits?.includes(key);
}

const ownPlace = (state: RouteState, own?: string) => (own === undefined ? state.index : placeOf(state, own));

/** The route state after an operation; the same object when the operation changes nothing. */
export function moveRoutes(table: SceneTable, state: RouteState, operation: RouteOperation): RouteState {
  switch (operation.type) {
    case 'pop':
      return pop(state, operation.params, ownPlace(state, operation.own));
    case 'popTo':
      return popTo(state, operation.key, ownPlace(state, operation.own));
    case 'refresh':
      return {
        ...state,
        routes: [...state.routes.slice(0, state.index), addParams(topRoute(state), operation.params)],
      };
    case 'prepare':
      return { ...state, prepared: createRoute(table.scenes.get(operation.key)!, operation.id) };
    case 'finish':
      return state.isTransitioning ? { ...state, isTransitioning: false } : state;
  }
  const { type, key, params, id } = operation;
  if (isHeldBack(table, state, key)) return state;
  if (table.containers.has(key)) {
    return showTab(table, type === 'reset' ? moved([]) : state, key, params, id);
  }
  const scene = table.scenes.get(key);
  if (!scene) throw new Error(`No scene has the key ${key}`);
  const isPlain = Object.values(params ?? {}).every((value) => value === undefined);
  const route =
    isPlain && state.prepared?.routeName === key ? state.prepared : createRoute(scene, id, params);
  if (type === 'reset' || scene.type === 'reset' || params?.type === 'reset') return moved([route]);
  const inPlace = type === 'replace' || params?.type === 'popAndReplace';
  // The tabs stay below whatever replaces them: there would be no way back to them.
  const kept = inPlace && !topRoute(state).routes ? state.routes.slice(0, -1) : state.routes;
  return moved([...kept, route]);
}
