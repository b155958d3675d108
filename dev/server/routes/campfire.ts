import type { Route } from "../http/route";
import { fixed } from "../http/signedIn";

/** The tabletop. There are no campaigns, and the rules reference is empty. */
export const campfire: Route[] = fixed({
  "GET /campfire/homes/:kind/:homeId/campaigns": {
    campaigns: [],
    canCreate: false,
    why: "This server has no tabletop.",
  },
  "GET /campfire/srd/monsters": { monsters: [] },
  "GET /campfire/srd/spells": { spells: [] },
  "GET /campfire/srd/items": { items: [] },
  "GET /campfire/srd/items/mundane": { items: [] },
});
