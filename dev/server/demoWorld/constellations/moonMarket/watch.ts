/*
 * Has a few traders say something rude or noisy and others report it, one row of the table at a
 * time. For each row the clock is set first, then the offender speaks, and the reports are filed
 * against the id that came back with the message.
 */
import type { ReportReason } from "../../../../../bridge/records/Report";
import type { KeptNebula } from "../../../world/constellations/constellation";
import type { Person } from "../../../world/people";
import type { Telling } from "../../storyteller";

const OFFENCES: [nebula: string, words: string, reason: ReportReason, reporters: number][] = [
  ["buttons", "MOONLIGHT!! By the jar!! Ask me how I got it!!", "spam", 5],
  ["spoons", "Your spoon is a ladle that gave up.", "harassment", 2],
  ["buttons", "I have taken the forty-first brown one. You will never know which.", "other", 1],
];

/** What the traders have reported of one another, for the wardens to judge. */
export function marketWatch(
  { server, minutesAgo, say, next }: Telling,
  nebulaOf: (name: string) => KeptNebula,
  traders: Person[],
): void {
  for (const [index, [nebula, words, reason, reporters]] of OFFENCES.entries()) {
    minutesAgo(600 - 150 * index);
    // Offenders begin at the ninth trader and at most the first five report, so with eleven
    // traders or more nobody reports themselves.
    const offender = traders[index + 8] ?? traders[0];
    if (!offender) return;
    const { id: messageId } = say(offender, nebulaOf(nebula).chat, words);
    for (const trader of traders.slice(0, reporters))
      next(() => server.report(trader, { messageId, reason }));
  }
}
