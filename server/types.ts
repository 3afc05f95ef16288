import type { Employee } from './company/employees';

/** One call of the app, as a feature's route sees it. */
export interface Call {
  method: string;
  /** Host key of the address table and the path behind the host's own path, as the app wrote it. */
  hostKey: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** Parsed JSON or form; the text when it is neither. */
  body: any;
  rawBody: string;
  /** Parts of a multipart form that are files. */
  files: Record<string, File>;
  /** Origin that the app was loaded from. */
  origin: string;
  /** Address prefix of this server state ("" or "/@name"). */
  root: string;
  /** Signed-in account, by its access token. Only calls of open routes may lack it. */
  user: Account | undefined;
  world: World;
}

/** Anything but a `Reply` is answered as JSON with status 200. */
export class Reply {
  constructor(
    public status: number,
    public body: unknown = null,
    public headers: Record<string, string> = {},
  ) {}
}

export type RouteHandler = (call: Call) => unknown;

export interface Routes {
  /**
   * Method and path behind the host's own path, for example `on('TROfficeApi', 'GET Employee/GetUserInfo', ...)`.
   * Slashes and case do not matter; a path that ends in "*" takes every longer one. Without a valid access
   * token the call is answered 401 before it gets here.
   */
  on(hostKey: string, route: string, handler: RouteHandler): void;
  /** The same for calls without a sign-in: pictures, downloads, the sign-in itself. */
  open(hostKey: string, route: string, handler: RouteHandler): void;
}

/** Default export of each feature's `routes.ts`. */
export type Feature = (routes: Routes) => void;

/** An employee who can sign in. */
export interface Account extends Employee {
  /** Equals the `open_id` of the account's tokens. */
  id: string;
  logonName: string;
  displayName: string;
  password: string;
  /** Stands for the sign-in towards web pages. */
  proxyToken: string;
  /** Names of what the account may do, "*" for everything. Ask with `hasRight`. */
  rights: '*' | string[];
}

/** What one server state holds. Each feature keeps its records under its own name. */
export interface World {
  name: string;
  /** The feature's records, made from `seed` when first asked for. */
  slice<T>(name: string, seed: (world: World) => T): T;
  /** The server's clock, which tests may set ahead. Make every date from it. */
  now(): Date;
  log: LogEntry[];
}

export interface LogEntry {
  at: string;
  method: string;
  hostKey: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: any;
  /** Names of the uploaded files. */
  files: string[];
  /** 0 while the call has no answer. */
  status: number;
}

export const ok = (data: unknown = null, message = '') => ({ state: true, data, message });
export const refuse = (message: string, data: unknown = null) => ({ state: false, data, message });

export const hasRight = (account: Account | undefined, name: string) =>
  account !== undefined && (account.rights === '*' || account.rights.includes(name));
