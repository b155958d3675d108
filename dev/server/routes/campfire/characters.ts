import { anyRecord, id, nullable, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, fixed, form } from "../../http/signedIn";
import { findMonsters } from "../../world/tabletop/bestiary/monsters";
import { changeCharacter, characterFor, findCharacter } from "../../world/tabletop/characters";

/** Characters, and the rules reference that they are made by. */
export const characterRoutes: Route[] = [
  api("GET /campfire/characters/:id", ({ world, me, params }) => {
    const [campaign, character] = findCharacter(world, me, params.id);
    return characterFor(campaign, me, character);
  }),
  form(
    "PATCH /campfire/characters/:id",
    {
      name: optional(text(60)),
      portraitFileId: optional(nullable(id)),
      ddbUrl: optional(nullable(text(300))),
      sheet: optional(anyRecord),
    },
    ({ world, me, params, body }) => changeCharacter(world, me, params.id, body),
  ),
  api("GET /campfire/srd/monsters", ({ query }) => ({
    monsters: findMonsters(query.get("q") ?? ""),
  })),
  ...fixed({
    "GET /campfire/srd/spells": { spells: [] },
    "GET /campfire/srd/items": { items: [] },
    "GET /campfire/srd/items/mundane": { items: [] },
  }),
];
