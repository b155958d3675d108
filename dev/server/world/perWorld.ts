import type { World } from "./world";

/**
 * What one module alone remembers of each server, beside its rules:
 *
 *     const hangs = perWorld(() => new Map<Person, Hang>());
 *     hangs(world).get(me);
 */
export function perWorld<Memory>(make: () => Memory): (world: World) => Memory {
  const memories = new WeakMap<World, Memory>();
  return (world) => {
    const memory = memories.get(world) ?? make();
    memories.set(world, memory);
    return memory;
  };
}
