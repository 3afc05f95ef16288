import type { World } from './types';

const worlds = new Map<string, World>();

export function worldNamed(name: string): World {
  const known = worlds.get(name);
  if (known) return known;
  const slices = new Map<string, unknown>();
  const world: World = {
    name,
    log: [],
    slice(sliceName, seed) {
      if (!slices.has(sliceName)) slices.set(sliceName, seed(world));
      return slices.get(sliceName) as ReturnType<typeof seed>;
    },
  };
  worlds.set(name, world);
  return world;
}
