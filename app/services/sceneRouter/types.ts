import type { ComponentType } from 'react';

export type PageLoader = () => Promise<ComponentType<any>>;

/** A scene of a feature's list. The page itself is loaded when it is first opened. */
export interface SceneEntry {
  key: string;
  component: PageLoader;
  /** Selects the page's texts and API table. */
  moduleName?: string;
  title?: string;
  hideNavBar?: boolean;
  /** "reset": entering the scene replaces the whole stack. */
  type?: 'reset';
  /** null turns the swipe back off. */
  panHandlers?: null;
}

/** The same for the plain record lists, whose entries may be incomplete. */
export interface SubSceneEntry {
  key?: string;
  comp?: PageLoader;
  moduleName?: string;
  title?: string;
  hideNavBar?: boolean;
  panHandlers?: null;
}

/** Properties that every page gets, beside the parameters of the jump that opened it. */
export interface SceneProps {
  /** Scene key; a main tab's has a leading underscore. */
  name: string;
  moduleName?: string;
  title?: string;
}

export interface RouteNode {
  /** Unique for each opened scene. */
  key: string;
  routeName: string;
  params?: Record<string, any>;
  index?: number;
  routes?: RouteNode[];
}

export interface RouteState {
  index: number;
  isTransitioning: boolean;
  routes: RouteNode[];
}

export interface SceneOperations {
  jump(key: string, params?: Record<string, any>): void;
  pop(params?: unknown): void;
  popTo(key: string): void;
  replace(key: string, params?: Record<string, any>): void;
  refresh(params?: Record<string, any>): void;
  reset(key: string, params?: Record<string, any>): void;
  /** Leaf scene on top (`_workPass`, `meeting`), up to date as soon as an operation returns. */
  readonly currentScene: string;
  readonly prevScene: string;
  readonly currentParams: Record<string, any>;
  readonly state: RouteState;
}

/** Beside the operations, one for each scene key: `myActions.meeting(params)`. An absent one means no such scene. */
export type MyActions = SceneOperations & { [sceneKey: string]: any };
