// What waits for those who keep order.
import type { ConstellationDetail } from "../../../../../bridge/records/constellations/ConstellationDetail";
import type { Person } from "../../people";
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import { heldIn } from "./held";
import { isOnWatch } from "./log";
import { pausedUntil } from "./pause";

export const watchFor = (
  world: World,
  constellation: Constellation,
  me: Person,
): ConstellationDetail["watch"] =>
  isOnWatch(constellation, me)
    ? {
        open: heldIn(world, constellation).length,
        pausedUntil: pausedUntil(world, constellation),
      }
    : undefined;
