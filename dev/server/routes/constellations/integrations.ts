import { type Route, route } from "../../http/route";
import { api } from "../../http/signedIn";
import { apiDocsPage, html } from "../../outsidePages";
import { activityFor } from "../../world/constellations/integrations/activity";
import { hooksFor } from "../../world/constellations/integrations/hooks";
import { keysFor } from "../../world/constellations/integrations/keys";
import { checkCan } from "../../world/constellations/rights";
import { onConstellation } from "./constellation";

/** The keys and webhooks of a constellation. What makes and changes them lies beside this. */
export const integrations: Route[] = [
  route({
    method: "GET",
    path: "/docs/api",
    token: false,
    version: false,
    answer: () => html(apiDocsPage()),
  }),
  api("GET /constellations/:id/integrations", (call) => {
    const [world, me, constellation] = onConstellation(call);
    checkCan(constellation, me, "manageConstellation");
    return {
      keys: keysFor(world, me, constellation),
      hooks: hooksFor(world, me, constellation),
    };
  }),
  api("GET /constellations/:id/integrations/activity", (call) => ({
    items: activityFor(...onConstellation(call), call.query.get("before")),
  })),
];
