/*
 * Makes the market follow three streaming channels and its own members' streams, and then lets one
 * of the channels go live. Nebulas and the role are looked up by name, so the market must have
 * been laid out before.
 */
import { HOUR_MS } from "../../../world/clock";
import type { Constellation } from "../../../world/constellations/constellation";
import type { Telling } from "../../storyteller";

/** Whose streams the market watches. */
export function marketAlerts({ server, me }: Telling, market: Constellation): void {
  // A name that is not found gives null instead of an error, so a renamed nebula would go
  // unnoticed here.
  const nebula = (name: string) => market.nebulas.find((each) => each.name === name)?.id ?? null;
  const collectors = market.roles.find(({ name }) => name === "Spoon collector");
  server.followChannel(me, market, {
    ...{ site: "twitch", channel: "LadlesAfterDark", nebulaId: nebula("spoons") },
    ping: collectors?.id ?? null,
    message: "{streamer} is stirring again: {title}",
    watchNebulaId: nebula("Under the awning"),
  });
  server.followChannel(me, market, {
    ...{ site: "youtube", channel: "@ButtonByButton", nebulaId: nebula("buttons") },
    ...{ ping: null, message: "", watchNebulaId: null },
  });
  server.followChannel(me, market, {
    ...{ site: "kick", channel: "left-skate-only", nebulaId: nebula("market-square") },
    ...{ ping: "here", message: "The other skate is still missing. {title}", watchNebulaId: null },
  });
  server.setMembersStreams(me, market, {
    ...{ nebulaId: nebula("market-square"), ping: null, message: "" },
  });
  // Names no market: site and channel must be spelt as in the first follow above for the two to
  // belong together.
  server.ago(2 * HOUR_MS, () =>
    server.announceStream("twitch", "LadlesAfterDark", {
      title: "Nine ladles, one soup, no soup",
      game: "Soup",
      viewers: 11,
    }),
  );
}
