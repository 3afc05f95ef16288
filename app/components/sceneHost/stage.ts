import type { RouteNode, RouteState } from '@app/services/sceneRouter/types';

/** Two scenes of which the upper one slides over the lower one. */
export interface ScenePair {
  upper: string;
  lower: string;
}

export type Move =
  | ({ kind: 'push' | 'pop' | 'swipe' } & ScenePair)
  /** Everything is new, or the scene on top has given its place to another one. */
  | { kind: 'swap' }
  /** Another tab, or nothing that is seen. */
  | { kind: 'still' };

export interface Stage {
  stack: RouteNode[];
  /** The stack from the ground up, and during a move the scene that leaves it; at the start the one that is prepared. */
  drawn: RouteNode[];
  move?: Move;
}

/** What opens next is drawn already, under the first scene. */
export const firstStage = ({ routes, prepared }: RouteState): Stage => ({
  stack: routes,
  drawn: prepared ? [prepared, ...routes] : routes,
});

/**
 * What is drawn when the stack changes. Scenes that stay keep their order among each other, so that none is moved in
 * the document: a web page in it would load again.
 */
export function nextStage(shown: RouteNode[], stack: RouteNode[]): Stage {
  const before = shown[shown.length - 1];
  const top = stack[stack.length - 1];
  const has = (routes: RouteNode[], { key }: RouteNode) => routes.some((route) => route.key === key);
  if (before.key === top.key) return { stack, drawn: stack, move: { kind: 'still' } };
  const isReplaced =
    stack.length === shown.length && stack.slice(0, -1).every((route, at) => route.key === shown[at].key);
  // The old scenes are gone before the first new one mounts.
  if (isReplaced || !stack.some((route) => has(shown, route)))
    return { stack, drawn: stack, move: { kind: 'swap' } };
  const leaving = has(stack, before) ? [] : [before];
  if (has(shown, top)) {
    return { stack, drawn: [...stack, ...leaving], move: { kind: 'pop', upper: before.key, lower: top.key } };
  }
  return {
    stack,
    drawn: [...stack.slice(0, -1), ...leaving, top],
    move: { kind: 'push', upper: top.key, lower: before.key },
  };
}
