// What happens in a constellation, for whatever listens there. Who tells of it need not know who does.
import type { Person } from "../people";
import { perWorld } from "../perWorld";
import type { World } from "../world";
import type { Constellation, KeptNebula } from "./constellation";

export interface Happening {
  /** A word of `MOD_LOG_FILTERS`, or another. */
  action: string;
  /** Nobody, for what the constellation or its target has done. */
  actor?: Person;
  target?: Person;
  /** Whoever may not see it does not learn what happened there. */
  nebula?: KeptNebula;
}

type Ear = (world: World, constellation: Constellation, happening: Happening) => void;

const ears = perWorld(() => new Set<Ear>());

/** Each ear hears of everything once, however often it is lent. */
export const listen = (world: World, ear: Ear) => void ears(world).add(ear);

export function happened(...happening: Parameters<Ear>): void {
  for (const ear of ears(happening[0])) ear(...happening);
}
