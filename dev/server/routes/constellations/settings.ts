import { CONSTELLATION_COLORS } from "../../../../bridge/records/constellations/Constellation";
import { VISIBILITIES } from "../../../../bridge/records/constellations/ConstellationCard";
import { ACCENT_CHOICES } from "../../../../pages/constellations/basics/colors";
import {
  CONSTELLATION_DESCRIPTION_MAX,
  CONSTELLATION_NAME_MAX,
  CONSTELLATION_TYPES,
  RULE_MAX,
} from "../../../../pages/constellations/basics/kinds";
import { flag, listOf, nullable, oneOf, optional, recordOf, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form, upload } from "../../http/signedIn";
import {
  changeSettings,
  endConstellation,
  setBanner,
  setIcon,
} from "../../world/constellations/founding";
import { note } from "../../world/constellations/nightWatch/log";
import { checkCan } from "../../world/constellations/rights";
import { forbidden, invalid } from "../../world/refusal";
import { pushElsewhere, pushToAll } from "../../world/sessions";
import { asItIs, constellationIn } from "./constellation";

type Asked = Parameters<typeof constellationIn>[0];

/** A picture that is there for everybody to see. */
function picturing(set: typeof setIcon) {
  function change(call: Asked, picture: Buffer | null): void {
    const constellation = constellationIn(call);
    checkCan(constellation, call.me, "manageConstellation");
    set(call.world, constellation, picture);
    note(call.world, constellation, { action: "settings_changed", actor: call.me });
  }
  return {
    put: (call: Asked & Pick<Call<string, Buffer>, "body">) => change(call, call.body),
    remove: (call: Asked) => change(call, null),
  };
}

const [icon, banner] = [picturing(setIcon), picturing(setBanner)];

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
      changeSettings(call.world, call.me, constellationIn(call), call.body);
      return asItIs(call);
    },
  ),
  upload("PUT /constellations/:id/icon", icon.put),
  api("DELETE /constellations/:id/icon", icon.remove),
  upload("PUT /constellations/:id/banner", banner.put),
  api("DELETE /constellations/:id/banner", banner.remove),

  form("DELETE /constellations/:id", { name: text(CONSTELLATION_NAME_MAX) }, (call) => {
    const { world, me, session } = call;
    const constellation = constellationIn(call);
    if (constellation.owner !== me) throw forbidden("Only its owner can delete it.");
    if (call.body.name !== constellation.name) throw invalid("That isn't its name.");
    const others = endConstellation(world, constellation).filter((each) => each !== me);
    const removed = { constellationId: constellation.id, reason: "deleted" };
    pushToAll(world, others, "constellation:removed", removed);
    pushToAll(world, others, "constellations:changed");
    pushElsewhere(world, session, "constellation:removed", removed);
  }),
];
