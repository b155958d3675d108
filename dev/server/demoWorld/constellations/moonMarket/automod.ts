/*
 * Sets the market's automatic rules and then plays out messages and a join that run up against
 * them, from the oldest to the newest. The rules are set five days ago, before anything they
 * should catch.
 */
import { DAY_MS, MINUTE_MS } from "../../../world/clock";
import type { Constellation } from "../../../world/constellations/constellation";
import type { Person } from "../../../world/people";
import type { Telling } from "../../storyteller";
import type { layOut } from "../layOut";

/** What the market keeps out by itself, and whom it has kept waiting. */
export function marketAutomod(
  { server, me }: Telling,
  market: Constellation,
  nebula: ReturnType<typeof layOut>["nebula"],
  newcomer: Person,
  traders: readonly Person[],
): void {
  const [collector, potter, seller] = traders;
  // With fewer than three traders nothing happens at all, not even the rules are set.
  if (!collector || !potter || !seller) return;
  server.ago(5 * DAY_MS, () =>
    server.setAutomod(me, market, {
      wordsOn: true,
      words: ["money", "free moon*", "genuine antique", "ladle futures"],
      linkGuardOn: true,
      slowModeOn: true,
      slowMode: { [nebula("spoons").id]: 30 },
      newMemberWaitMinutes: 10,
    }),
  );
  const say = (person: Person, name: string, text: string) =>
    server.say(person, nebula(name).chat, text);
  // Spells "genuine antique" with digits for two letters. Its id is kept so that the owner can
  // release it four minutes later.
  const asked = server.ago(28 * MINUTE_MS, () =>
    say(collector, "buttons", "Is this a g3nuine ant1que?"),
  );
  server.ago(24 * MINUTE_MS, () => server.releaseHeld(me, market, asked.id));
  // The same text with a link, put into three nebulas at once.
  server.ago(20 * MINUTE_MS, () => {
    for (const name of ["market-square", "buttons", "spoons"])
      say(potter, name, "Teapots without lids, lids without teapots: https://teapots.example");
  });
  // With o for 0 this starts with "free moon", and the star in the word list leaves room for the
  // rest.
  server.ago(12 * MINUTE_MS, () =>
    say(seller, "spoons", "Free m00nlight with every spoon, today only"),
  );
  // The market lets people in by approval, so the request has to be made before it can be
  // answered. Joined 4 minutes ago with a wait of 10, the newcomer still has 6 to go.
  server.ago(4 * MINUTE_MS, () => {
    server.joinConstellation(newcomer, market.id);
    server.answerRequest(me, market, newcomer, true);
  });
}
