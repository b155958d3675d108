/*
 * Manages a constellation's webhooks and takes in the messages that outside servers post through
 * them. Making, turning on and resetting a hook ask for the `CONFIRMED` fields and go by
 * `confirmedOn`; testing and deleting go by `onConstellation`. Making and resetting answer through
 * `secretOf`, so a reset gives the app a new address or signing secret in the same form as the
 * first.
 */
import {
  INTEGRATION_NAME_MAX,
  WEBHOOK_EVENTS,
  WEBHOOK_URL_MAX,
} from "../../../../pages/constellations/integrations/basics/words";
import { id, listOf, nullable, oneOf, optional, text } from "../../http/fields";
import { NO_CONTENT } from "../../http/reply";
import { type Route, route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import {
  deleteHook,
  makeIncoming,
  makeOutgoing,
  postByHook,
  resetHook,
  testHook,
  turnOnHook,
} from "../../world/constellations/integrations/hooks";
import { onConstellation } from "./constellation";
import { CONFIRMED, confirmedOn } from "./integrations";

const MESSAGE_MAX = 4000;

/** What is told this once: the address of one that writes here, else what signs its deliveries. */
const secretOf = ({ shown, secret }: ReturnType<typeof resetHook>, { host }: Pick<Call, "host">) =>
  shown.kind === "incoming" ? { url: `http://${host}/hooks/${shown.id}/${secret}` } : { secret };

/** How outside servers write into a constellation, and are told of what happens there. */
export const webhooks: Route[] = [
  form(
    "POST /constellations/:id/integrations/hooks",
    {
      kind: oneOf("incoming", "outgoing"),
      ...CONFIRMED,
      name: text(INTEGRATION_NAME_MAX),
      nebulaId: optional(text(36)),
      roleId: optional(nullable(id)),
      url: optional(text(WEBHOOK_URL_MAX)),
      events: optional(listOf(oneOf(...WEBHOOK_EVENTS.map((event) => event.id)))),
    },
    (call) => {
      // Both makers take the same arguments and give what `secretOf` reads, so the kind matters
      // just here. The form serves both kinds, which is why nebula, role, url and events are
      // optional and a maker can meet a body without them.
      const make = call.body.kind === "incoming" ? makeIncoming : makeOutgoing;
      return secretOf(make(...confirmedOn(call), call.body), call);
    },
  ),
  form(
    "PATCH /constellations/:id/integrations/hooks/:hookId",
    { ...CONFIRMED, enabled: oneOf(true) },
    (call) => turnOnHook(...confirmedOn(call), call.params.hookId),
  ),
  form("POST /constellations/:id/integrations/hooks/:hookId/reset", CONFIRMED, (call) =>
    secretOf(resetHook(...confirmedOn(call), call.params.hookId), call),
  ),
  api("POST /constellations/:id/integrations/hooks/:hookId/test", (call) =>
    testHook(...onConstellation(call), call.params.hookId),
  ),
  api("DELETE /constellations/:id/integrations/hooks/:hookId", (call) =>
    deleteHook(...onConstellation(call), call.params.hookId),
  ),
  route({
    method: "POST",
    path: "/hooks/:hookId/:secret",
    token: false,
    version: false,
    body: { text: text(MESSAGE_MAX) },
    // No signed-in person comes with this request. The hook's id and secret, both from the path,
    // are what `postByHook` has to go by.
    answer({ world, params, body }) {
      postByHook(world, params, body.text);
      return NO_CONTENT;
    },
  }),
];
