import type { Route } from "../../http/route";
import { api } from "../../http/signedIn";
import { findMonsters, statBlockBy } from "../../world/tabletop/bestiary/monsters";
import { builderDataFor, rulesIn } from "../../world/tabletop/reference/builderData";
import { itemsFor, mundaneItems } from "../../world/tabletop/reference/items";
import { spellBy, spellsFor } from "../../world/tabletop/reference/spells";

/** The rules. */
export const referenceRoutes: Route[] = [
  api("GET /campfire/srd/builder", ({ query }) => builderDataFor(rulesIn(query))),
  api("GET /campfire/srd/spells", ({ query }) => ({
    spells: spellsFor({
      words: query.get("q") ?? "",
      level: query.get("level"),
      cls: query.get("class"),
    }),
  })),
  api("GET /campfire/srd/spells/:slug", ({ params }) => spellBy(params.slug)),
  api("GET /campfire/srd/items", ({ query }) => ({
    items: itemsFor(rulesIn(query), query.get("q") ?? "", query.get("kind")),
  })),
  api("GET /campfire/srd/items/mundane", ({ query }) => ({ items: mundaneItems(rulesIn(query)) })),
  api("GET /campfire/srd/monsters", ({ query }) => ({
    monsters: findMonsters(query.get("q") ?? ""),
  })),
  api("GET /campfire/srd/monsters/:slug", ({ params }) => statBlockBy(params.slug)),
];
