// What keeps a constellation in order, and what becomes of those who have to go.
import type { Constellation } from "../world/constellations/constellation";
import { appeal, appealItemsFor, decideAppeal } from "../world/constellations/nightWatch/appeals";
import { releaseHeld, setAutomod } from "../world/constellations/nightWatch/automod";
import { ban } from "../world/constellations/nightWatch/bans";
import { pauseJoins } from "../world/constellations/nightWatch/pause";
import { changeSafety } from "../world/constellations/nightWatch/safety";
import { kick, silence } from "../world/constellations/staff";
import type { Person } from "../world/people";
import { report } from "../world/team";
import type { World } from "../world/world";

export const NIGHT_WATCH_ACTS = {
  report,
  setAutomod,
  releaseHeld,
  changeSafety,
  pauseJoins,
  kick,
  silence,
  ban,
  // Lets callers pass the constellation itself, while the function beneath takes only its id. The
  // inner call reaches the imported function, not this entry, so it does not call itself.
  appeal: (world: World, me: Person, { id }: Constellation, body: string) =>
    appeal(world, me, id, body),
  appealItemsFor,
  decideAppeal,
};
