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
  /** Signed-in account, by its access token. */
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
  /** Method and path under a host, for example `on('TROfficeApi', 'GET Employee/GetUserInfo', ...)`. */
  on(hostKey: string, route: string, handler: RouteHandler): void;
}

/** Default export of each feature's `routes.ts`. */
export type Feature = (routes: Routes) => void;

export interface Account {
  /** Equals the `open_id` of the account's tokens. */
  id: string;
  logonName: string;
  displayName: string;
  password: string;
  [field: string]: any;
}

/** What one server state holds. Each feature keeps its records under its own name. */
export interface World {
  name: string;
  /** The feature's records, made from `seed` when first asked for. */
  slice<T>(name: string, seed: (world: World) => T): T;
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
  status: number;
}

export const ok = (data: unknown = null, message = '') => ({ state: true, data, message });
export const refuse = (message: string, data: unknown = null) => ({ state: false, data, message });
