// What outside servers do with the keys and webhooks of a constellation.
import type { Constellation } from "../world/constellations/constellation";
import {
  deliver,
  type OutgoingHook,
  playServer,
} from "../world/constellations/integrations/deliveries";
import {
  makeIncoming,
  makeOutgoing,
  outgoingIn,
  postByHook,
} from "../world/constellations/integrations/hooks";
import { makeKey, postWithKey } from "../world/constellations/integrations/keys";
import { orNotFound } from "../world/refusal";
import type { World } from "../world/world";

const outgoingNamed = (world: World, constellation: Constellation, name: string): OutgoingHook =>
  orNotFound(outgoingIn(world, constellation).find(({ shown }) => shown.name === name));

export const INTEGRATION_ACTS = {
  makeKey,
  postWithKey,
  makeIncoming,
  makeOutgoing,
  postByHook,

  /** The server behind an outgoing webhook takes all that it is told from now on. Gives what it hears. */
  hearHook: (world: World, constellation: Constellation, name: string) =>
    playServer(world, outgoingNamed(world, constellation, name), 204),

  /** The server fails from now on, or doesn't answer, and has done so a few times. */
  failHook(
    world: World,
    constellation: Constellation,
    name: string,
    { status = 0, times = 0 } = {},
  ): void {
    const hook = outgoingNamed(world, constellation, name);
    playServer(world, hook, status);
    for (let time = 0; time < times; time++) void deliver(world, hook);
  },
};
