import { endAccessTokens, endRefreshTokens } from './account/tokens';
import { clearFaults, countHeld, type Fault, faultsOf } from './faults';
import { Reply, type World } from './types';
import { controlsOf, forgetWorld, type WorldControls } from './world';

/** What tests and the phone's control panel ask of a server state, under `<root>/control/`. */
const operations: Record<string, (world: World, body: any) => unknown> = {
  'GET log': (world) => world.log,
  'DELETE log': (world) => world.log.splice(0).length,
  'GET settings': (world) => controlsOf(world),
  'POST settings': (world, settings: Partial<WorldControls>) => Object.assign(controlsOf(world), settings),
  'POST fault': (world, fault: Fault) => faultsOf(world).push(fault),
  'DELETE fault': clearFaults,
  'GET held': countHeld,
  'DELETE accessTokens': endAccessTokens,
  'DELETE refreshTokens': endRefreshTokens,
  'DELETE world': (world) => forgetWorld(world.name),
};

/** Any website that the user visits can send requests to this server; only the app's own page may set it. */
export function isFromOutside({ url, headers }: Request) {
  const site = headers.get('sec-fetch-site');
  // Only said on secure connections.
  if (site) return site !== 'same-origin' && site !== 'none';
  const origin = headers.get('origin');
  return origin !== null && (!URL.canParse(origin) || new URL(origin).host !== new URL(url).host);
}

export async function control(world: World, method: string, name: string, body: any) {
  const operation = operations[`${method} ${name}`];
  return operation
    ? new Reply(200, (await operation(world, body)) ?? null)
    : new Reply(404, { message: `no control: ${name}` });
}
