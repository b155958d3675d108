/*
 * Gives the market a history of bans and appeals, and a set of emoji and stickers. Each ban comes
 * before its appeal, and the one decision is made between two stories, at a point where only one
 * appeal exists.
 */
import { drawSticker } from "../../../media/gifs";
import type { Server } from "../../../server";
import { DAY_MS, HOUR_MS } from "../../../world/clock";
import type { Constellation } from "../../../world/constellations/constellation";
import type { Person } from "../../../world/people";
import type { Telling } from "../../storyteller";

interface Those {
  tess: Person;
  troublemakers: Person[];
}

/** Three who had to leave the market, of whom two would like to come back, and one has been told no. */
export function bringTrouble(
  { server, me }: Pick<Telling, "server" | "me">,
  market: Constellation,
  { tess, troublemakers }: Those,
): void {
  const [spoons, fog, money] = troublemakers;
  // All three or nothing: with fewer, nobody is banned.
  if (!spoons || !fog || !money) return;
  server.ago(9 * DAY_MS, () =>
    server.ban(tess, market, money, { reason: "Offered money. Twice.", appeals: "now" }),
  );
  server.ago(8 * DAY_MS, () =>
    server.appeal(money, market, "It was a very small amount of money."),
  );
  // Read before the other two appeal, so the first item is the one about money. Moved further
  // down, it could pick somebody else's.
  const [asked] = server.appealItemsFor(me, market);
  if (asked)
    server.ago(8 * DAY_MS - HOUR_MS, () =>
      server.decideAppeal(me, market, asked.id, "deny", "No money, only things."),
    );
  server.ago(2 * DAY_MS, () =>
    server.ban(tess, market, spoons, {
      reason: "Swapped the same spoon with eleven people",
      appeals: "now",
    }),
  );
  server.ago(DAY_MS, () =>
    server.appeal(
      spoons,
      market,
      "I have found ten more spoons and written to everybody. The eleventh person says she likes hers. May I come back for the lantern night?",
    ),
  );
  // Banned without a reason. This appeal and the one about the spoons stay undecided.
  server.ago(5 * HOUR_MS, () => server.ban(me, market, fog, { appeals: "now" }));
  server.ago(3 * HOUR_MS, () => server.appeal(fog, market, "The fog was not mine."));
}

/** By whoever has a pencil. */
export function drawEmoji(server: Server, market: Constellation, artist: Person): void {
  const { owner } = market;
  // Pictures have outside set unless told otherwise; half_a_skate and Mine now are the two that
  // pass false. The pair is spread into drawSticker as animal and mood.
  const add = (
    by: Person,
    kind: "emoji" | "sticker",
    name: string,
    picture: [animal: string, mood: string],
    outside = true,
  ) => server.addPicture(by, market, { kind, name, outside }, drawSticker(...picture));
  add(artist, "emoji", "deal", ["fox", "Waving"]);
  add(artist, "emoji", "no_deal", ["cat", "Surprised"]);
  add(owner, "emoji", "half_a_skate", ["frog", "Dancing"], false);
  add(owner, "emoji", "sold_to_the_moth", ["moth", "Dancing"]);
  add(artist, "sticker", "What glows goes last", ["moth", "Waving"]);
  add(owner, "sticker", "Mine now", ["otter", "Dancing"], false);
}
