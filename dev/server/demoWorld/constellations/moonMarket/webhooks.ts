/*
 * Gives the market its webhooks in both directions, and then a history for them. The hooks are
 * made nine days back, so that the role changes, failures and incoming posts all fall after they
 * exist. One incoming hook is kept, because its id and secret are needed to post the lantern
 * counts. Two of the outgoing ones are made to fail.
 */
import {
  WEBHOOK_EVENTS,
  type WebhookEvent,
} from "../../../../../pages/constellations/integrations/basics/words";
import { DAY_MS, HOUR_MS, MINUTE_MS } from "../../../world/clock";
import { type Constellation, roleNamesOf } from "../../../world/constellations/constellation";
import type { Telling } from "../../storyteller";
import { idFor } from "../layOut";

const LANTERN_COUNTS = [
  "Lanterns home: 11 of 12. Moths: 312.",
  "Lanterns home: 12 of 12. Moths: 311.",
  "Lanterns home: 13 of 12. Somebody please look into this.",
];

/** So many have once been button people for a minute. */
const BRIEF_BUTTON_PEOPLE = 26;

/** What outside servers tell the market, and hear of it. */
export function marketWebhooks({ server, me }: Telling, market: Constellation): void {
  // Without a role name, as for the button of the day, no role matches and roleId is left
  // undefined.
  const writes = (name: string, nebula: string, role?: string) =>
    server.makeIncoming(me, market, {
      name,
      nebulaId: idFor(market.id, nebula),
      roleId: market.roles.find((each) => each.name === role)?.id,
    });
  const hears = (name: string, url: string, ...events: WebhookEvent[]) =>
    server.makeOutgoing(me, market, { name, url, events });

  const counter = server.ago(9 * DAY_MS, () => {
    const all = WEBHOOK_EVENTS.map(({ id }) => id);
    hears("Button census", "https://census.buttons.example/nimbro-events", ...all);
    hears("Fog office", "https://fog.example/complaints", "member.joined");
    hears("The moon", "https://moon.example/far-side/letterbox", "member.joined", "member.left");
    hears("Lost property", "https://lost.example/if-found", "member.left");
    writes("Button of the day", "buttons");
    return writes("Lantern counter", "lanterns", "Lantern lender");
  });

  server.hearHook(market, "Button census");
  const people = [...market.members.keys()].filter((each) => !each.bot && each !== me);
  for (const [at, person] of people.slice(0, BRIEF_BUTTON_PEOPLE).entries()) {
    const roles = roleNamesOf(market, person);
    // Four people a day: the first gets the role 8 days ago and the 26th 8 - 25 / 4 = 1.75 days
    // ago, all after the hooks were made.
    const daysAgo = 8 - at / 4;
    server.ago(daysAgo * DAY_MS, () => server.setRoles(market, person, ...roles, "Button person"));
    // A minute later the roles are put back as they were read before the change.
    server.ago(daysAgo * DAY_MS - MINUTE_MS, () => server.setRoles(market, person, ...roles));
  }
  server.ago(26 * HOUR_MS, () => server.failHook(market, "The moon", { times: 10 }));
  for (const [at, count] of LANTERN_COUNTS.entries()) {
    const address = { hookId: counter.shown.id, secret: counter.secret };
    // The counts come 3, 2 and 1 hours ago, which keeps them in the order of the list.
    server.ago((3 - at) * HOUR_MS, () => server.postByHook(address, count, "203.0.113.12"));
  }
  server.ago(14 * MINUTE_MS, () =>
    server.failHook(market, "Fog office", { status: 404, times: 1 }),
  );
}
