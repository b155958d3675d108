import { text } from "../../http/fields";
import { type Route, route } from "../../http/route";
import { api } from "../../http/signedIn";
import { apiDocsPage, html } from "../../outsidePages";
import { checkPassword } from "../../world/account";
import { activityFor } from "../../world/constellations/integrations/activity";
import { hooksFor } from "../../world/constellations/integrations/hooks";
import { keysFor } from "../../world/constellations/integrations/keys";
import { onConstellation } from "./constellation";

const PASSWORD_MAX = 200;

/** What each new key and webhook comes with, and each change to one. */
export const CONFIRMED = { password: text(PASSWORD_MAX) };

/** As `onConstellation`, for somebody who has just typed their password. */
export function confirmedOn(
  call: Parameters<typeof onConstellation>[0] & { body: { password: string } },
) {
  checkPassword(call.me, call.body.password);
  return onConstellation(call);
}

/** The keys and webhooks of a constellation. What makes and changes them lies beside this. */
export const integrations: Route[] = [
  route({
    method: "GET",
    path: "/docs/api",
    token: false,
    version: false,
    answer: () => html(apiDocsPage()),
  }),
  api("GET /constellations/:id/integrations", (call) => ({
    keys: keysFor(...onConstellation(call)),
    hooks: hooksFor(...onConstellation(call)),
  })),
  api("GET /constellations/:id/integrations/activity", (call) => ({
    items: activityFor(...onConstellation(call), call.query.get("before")),
  })),
];
