// Who may not come back to a constellation, and how they ask to.
import type { Constellation } from "../world/constellations/constellation";
import { appeal, appealItemsFor, decideAppeal } from "../world/constellations/nightWatch/appeals";
import { ban } from "../world/constellations/nightWatch/bans";
import type { Person } from "../world/people";
import type { World } from "../world/world";

export const BAN_ACTS = {
  ban,
  appeal: (world: World, me: Person, { id }: Constellation, body: string) =>
    appeal(world, me, id, body),
  appealItemsFor,
  decideAppeal,
};
