/*
 * Plays out the moderation that the market has seen, one small story for each trader at the end of
 * the list. The stories are functions in an array, and a trader's position decides which one
 * happens to them. They run from twelve days ago to half an hour ago.
 */
import { DAY_MS, MINUTE_MS } from "../../../world/clock";
import type { Constellation, KeptNebula } from "../../../world/constellations/constellation";
import type { Person } from "../../../world/people";
import type { People } from "../../people";
import type { Telling } from "../../storyteller";

/** What has had to be done for order in Moon Market, and the traders for whom it was. */
export function marketNights(
  { server, me }: Telling,
  { tess, ravi }: People,
  market: Constellation,
  stall: KeptNebula,
  traders: readonly Person[],
): void {
  const daysAgo = (days: number, act: () => unknown) => server.ago(days * DAY_MS, act);
  const minutesAgo = (minutes: number, act: () => unknown) => server.ago(minutes * MINUTE_MS, act);
  const nights: ((trader: Person) => void)[] = [
    (thief) =>
      daysAgo(12, () => server.kick(tess, market, thief, "Sold the same spoon four times")),
    (caller) => {
      daysAgo(8, () => server.silence(ravi, market, caller, 60, "Ladle talk, at volume"));
      // 0.01 of a day is 14.4 minutes, so this second call, with 0, comes while the 60 are still
      // running.
      daysAgo(7.99, () => server.silence(tess, market, caller, 0));
      // Not about the caller, yet part of this story: with fewer than two traders it would not
      // happen either.
      daysAgo(5, () => server.changeSafety(me, market, { verification: "low" }));
      daysAgo(3, () => server.pauseJoins(market, 30, tess));
    },
    (spender) => {
      minutesAgo(50, () => {
        // The message has to be said first, because deleting needs what say returns.
        const offer = server.say(spender, stall.chat, "MONEY for buttons!! Real money, ask me how");
        server.deleteMessage(ravi, offer);
      });
      minutesAgo(48, () => server.silence(ravi, market, spender, 24 * 60, "Brought money"));
    },
    (ghost) =>
      minutesAgo(30, () => server.silence(tess, market, ghost, 60, "Haunts other people's stalls")),
  ];
  // Stories without a trader are skipped.
  for (const [at, night] of nights.entries()) {
    const trader = traders.at(at);
    if (trader) night(trader);
  }
}
