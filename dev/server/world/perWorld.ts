import type { World } from "./world";

/** For what one module alone remembers of each of something, for as long as that is there. */
export const perOwner =
  <Owner extends object>() =>
  <Memory>(make: () => Memory): ((owner: Owner) => Memory) => {
    const memories = new WeakMap<Owner, Memory>();
    return (owner) => {
      const memory = memories.get(owner) ?? make();
      memories.set(owner, memory);
      return memory;
    };
  };

/**
 * Of each server, beside the module's rules:
 *
 *     const hangs = perWorld(() => new Map<Person, Hang>());
 *     hangs(world).get(me);
 */
export const perWorld = perOwner<World>();
