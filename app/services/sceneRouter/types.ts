import type { ComponentType } from 'react';

export type PageLoader = () => Promise<ComponentType<any>>;

/** A scene of a feature's list. The page itself is loaded when it is first opened. */
export interface SceneEntry {
  key: string;
  component: PageLoader;
  /** Selects the page's texts and API table. */
  moduleName?: string;
  title?: string;
  /** "reset": entering the scene replaces the whole stack. */
  type?: 'reset';
  /** The page shows or changes what its opener hands over: a title alone does not open it. */
  needsSubject?: true;
  /** null turns the swipe back off. */
  panHandlers?: null;
  /** Of a lock: the only scenes that open from it, until it is refreshed with `isUnlocked`. */
  exits?: string[];
}

/** A scene that holds tabs; the page of the tab `email` is the scene `_email`. */
interface TabContainerEntry {
  key: string;
  type: 'reset';
  tabs: SceneEntry[];
}

export type SceneDefinition = SceneEntry | TabContainerEntry;

/** What the voice assistant leaves for the scene that it opens. */
export interface VoiceCommand {
  /** Of the scene that the command names. */
  key?: string;
  voiceText?: string;
  /** `data` holds the recognised parts, such as `keyword`, each with its `value` and `normValue`. */
  assistantParam?: { data?: Record<string, any> };
}

/** Properties that every page gets, beside the parameters of the jump that opened it, which win over these. */
export interface SceneProps {
  /** Scene key; a main tab's has a leading underscore. */
  name: string;
  moduleName?: string;
  title?: string;
  vcData?: VoiceCommand;
}

export type SceneParams = Record<string, any>;

export interface RouteNode {
  /** Unique for each opened scene. */
  key: string;
  routeName: string;
  params?: SceneParams;
  /** Of a container: its tabs and which of them is active. */
  index?: number;
  routes?: RouteNode[];
  /** Of a tab: it was shown, so its page stays mounted. */
  opened?: boolean;
}

export interface RouteState {
  index: number;
  isTransitioning: boolean;
  routes: RouteNode[];
  /** Opens next; forgotten with the next move. */
  prepared?: RouteNode;
}

interface SceneOperations {
  /** Opens a scene or shows a tab; throws when no scene has the key. */
  jump(key: string, params?: SceneParams): void;
  /**
   * Closes a scene, or `popNum` of them; other fields of a record go to the scene below. `own` is the key of the page
   * that closes: what was opened above it stays. Absent: the page on top.
   */
  pop(params?: unknown, own?: string): void;
  popTo(key: string, own?: string): void;
  replace(key: string, params?: SceneParams): void;
  refresh(params?: SceneParams): void;
  reset(key: string, params?: SceneParams): void;
  /** Before anything is drawn: this scene will open next, so that it can be drawn under the first one meanwhile. */
  prepare(key: string): void;
  hasScene(key: string): boolean;
  /** Leaf scene on top (`_workPass`, `meeting`), up to date as soon as an operation returns. */
  readonly currentScene: string;
  /** The leaf scene that was shown before it. */
  readonly prevScene: string;
  readonly currentParams: SceneParams;
  readonly state: RouteState;
}

/** Beside the operations, one for each scene key: `myActions.meeting(params)`. An absent one means no such scene. */
export type MyActions = SceneOperations & { [sceneKey: string]: any };

/** Hears of every move twice: when it begins (`next.isTransitioning`) and when it has ended. */
export type RouteListener = (previous: RouteState, next: RouteState) => void;

/** What the component that draws the scenes works with. */
export interface SceneRouter {
  actions: MyActions;
  /** Definition of a scene or of a tab's page (`_email`). */
  sceneOf(routeName: string): SceneDefinition | undefined;
  subscribe(listener: RouteListener): () => void;
  /** Takes in the scenes that the start did not wait for. */
  complete(): Promise<void>;
  /** The drawing side says that the scenes of the last move stand still. */
  finishMove(): void;
}

/** What the page of each scene wants, by the scene's key; the registry fills it. */
export interface SceneTable extends Record<MainKey | ForeignKey, SceneParams> {}

/** The main tabs and what holds them. */
type MainKey = 'EIPScene' | 'email' | 'home';

/** Pages of other systems: whoever opens one is told that this version lacks it. */
type ForeignKey =
  | 'executivesWeeklyIndex'
  | 'housePreAcceptance'
  | 'pkpDetail'
  | 'pkpEdit'
  | 'TimeManage'
  | 'timeManagementReport'
  | 'workPlatformIndex';

/** Those of a key that a server or a table names can't be known. */
export type ParamsOf<K extends string> = K extends keyof SceneTable
  ? Partial<SceneTable[K]> & Omit<{ title?: unknown; type?: string }, keyof SceneTable[K]>
  : SceneParams;
/** `never`: no feature has a scene of this key. */
export type KnownKey<K extends string> = string extends K ? K : K extends keyof SceneTable ? K : never;
