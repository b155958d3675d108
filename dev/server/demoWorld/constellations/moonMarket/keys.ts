/*
 * Makes three access keys with different scopes and ages, and then posts with two of them. What a
 * key may touch is given as ids, so the nebulas and the role are looked up first, and without one
 * of them no key is made.
 */
import { DAY_MS, HOUR_MS, MINUTE_MS } from "../../../world/clock";
import type { Constellation } from "../../../world/constellations/constellation";
import type { NewKey } from "../../../world/constellations/integrations/keys";
import type { Telling } from "../../storyteller";

/** What lets outside servers in. */
export function marketKeys({ server, me }: Telling, market: Constellation): void {
  const [spoons, buttons] = ["spoons", "buttons"].map((name) =>
    market.nebulas.find((nebula) => nebula.name === name),
  );
  const lender = market.roles.find(({ name }) => name === "Lantern lender");
  if (!spoons || !buttons || !lender) return;
  const make = (daysAgo: number, key: NewKey) =>
    server.ago(daysAgo * DAY_MS, () => server.makeKey(me, market, key));

  // The only key with a lifetime; at 88 days old it is well within its year.
  make(88, {
    name: "Lost Sock Hotline",
    scopes: ["link", "roles:write"],
    roleId: lender.id,
    lifetime: "1y",
  });
  // Both keys that post have messages:write and list the nebula that they post to below. Moving a
  // post elsewhere means changing postNebulaIds too.
  const gauge = make(64, {
    name: "Fog Gauge",
    scopes: ["messages:write", "commands"],
    postNebulaIds: [buttons.id],
  });
  const counter = make(31, {
    name: "Ladle Counter",
    scopes: ["members:read", "messages:write", "messages:read"],
    postNebulaIds: [spoons.id],
    readNebulaIds: [spoons.id, buttons.id],
    allowedIps: ["203.0.113.24"],
  });
  server.ago(26 * HOUR_MS, () =>
    server.postWithKey(market, gauge, buttons, { body: "Fog: yes.", from: "198.51.100.7" }),
  );
  server.ago(47 * MINUTE_MS, () =>
    server.postWithKey(market, counter, spoons, {
      body: "Ladles declared: 4. Ladles present: 11. I will count again.",
    }),
  );
}
