/*
 * Changes a constellation's settings, sets or removes its pictures, and ends it. Icon and banner
 * have one world function each for both directions: an upload passes its body, a removal passes
 * null. Ending needs a name in the body, which goes on to `endConstellation`.
 */
import { CONSTELLATION_COLORS } from "../../../../bridge/records/constellations/Constellation";
import { VISIBILITIES } from "../../../../bridge/records/constellations/ConstellationCard";
import {
  CONSTELLATION_DESCRIPTION_MAX,
  CONSTELLATION_NAME_MAX,
  CONSTELLATION_TYPES,
  RULE_MAX,
} from "../../../../pages/constellations/basics/choices";
import { ACCENT_CHOICES } from "../../../../pages/constellations/basics/colors";
import { flag, listOf, nullable, oneOf, optional, recordOf, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form, upload } from "../../http/signedIn";
import {
  changeSettings,
  endConstellation,
  setBanner,
  setIcon,
} from "../../world/constellations/settings";
import { pushElsewhere } from "../../world/sessions";
import { asItIs, onConstellation } from "./constellation";

/** Name, looks and rules, and the end of a constellation. */
export const settings: Route[] = [
  form(
    "PATCH /constellations/:id",
    {
      name: optional(text(CONSTELLATION_NAME_MAX)),
      description: optional(nullable(text(CONSTELLATION_DESCRIPTION_MAX))),
      visibility: optional(oneOf(...VISIBILITIES)),
      type: optional(nullable(oneOf(...CONSTELLATION_TYPES.map(({ id }) => id)))),
      tags: optional(listOf(text(CONSTELLATION_NAME_MAX))),
      color: optional(oneOf(...CONSTELLATION_COLORS)),
      accent: optional(nullable(oneOf(...ACCENT_CHOICES.map(({ id }) => id)))),
      rules: optional(listOf(text(RULE_MAX))),
      welcome: optional(
        recordOf({
          screen: optional(flag),
          joinLines: optional(flag),
          milestones: optional(flag),
          preview: optional(flag),
        }),
      ),
      forwarding: optional(flag),
    },
    (call) => {
      // A field that is left out differs from one that is null. `{ description: null }` names a
      // change to the description, while `{}` names none; type and accent work the same way.
      // `changeSettings` has to keep the two apart.
      changeSettings(...onConstellation(call), call.body);
      return asItIs(call);
    },
  ),
  upload("PUT /constellations/:id/icon", (call) => setIcon(...onConstellation(call), call.body)),
  api("DELETE /constellations/:id/icon", (call) => setIcon(...onConstellation(call), null)),
  upload("PUT /constellations/:id/banner", (call) =>
    setBanner(...onConstellation(call), call.body),
  ),
  api("DELETE /constellations/:id/banner", (call) => setBanner(...onConstellation(call), null)),

  form("DELETE /constellations/:id", { name: text(CONSTELLATION_NAME_MAX) }, (call) => {
    // What the other sessions are told comes from this result, so the push can't go first. If
    // ending is refused with an error, nothing is pushed.
    const removed = endConstellation(...onConstellation(call), call.body.name);
    pushElsewhere(call.world, call.session, "constellation:removed", removed);
  }),
];
