import type { World } from './types';

/** What tests and the control panel of the phone can set about a server state. */
export interface WorldControls {
  /** Seconds that an access token lasts. */
  tokenLife: number;
  refuseRenewal: boolean;
  /** The sign-in asks for the slider puzzle. */
  puzzle: boolean;
  /** Milliseconds that the server's clock is ahead. */
  clockOffset: number;
  /** Scenarios of the features: each reads its own, and does without. */
  [scenario: string]: any;
}

const worlds = new Map<string, World>();
const keptWorlds = 60;

export const controlsOf = (world: World) =>
  world.slice<WorldControls>('controls', () => ({
    tokenLife: 7200,
    refuseRenewal: false,
    puzzle: false,
    clockOffset: 0,
  }));

function newWorld(name: string): World {
  const slices = new Map<string, unknown>();
  const world: World = {
    name,
    log: [],
    now: () => new Date(Date.now() + controlsOf(world).clockOffset),
    slice(sliceName, seed) {
      if (!slices.has(sliceName)) slices.set(sliceName, seed(world));
      return slices.get(sliceName) as ReturnType<typeof seed>;
    },
  };
  return world;
}

export function worldNamed(name: string): World {
  const world = worlds.get(name) ?? newWorld(name);
  worlds.delete(name);
  worlds.set(name, world);
  // Every test file makes a state of its own; the ones used longest ago are given up. The app's own stays.
  for (const old of worlds.keys()) {
    if (worlds.size <= keptWorlds) break;
    if (old !== '') worlds.delete(old);
  }
  return world;
}

export const forgetWorld = (name: string) => worlds.delete(name);
