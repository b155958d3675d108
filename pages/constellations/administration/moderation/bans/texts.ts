// What is said of bans and of appeals against them.

import type { BanAppeal, MyBan } from "../../../../../bridge/records/constellations/NightWatch";
import { monthAndDay } from "../../../../chat/basics/times";
import { counted } from "../../../../foundation/text/counted";

const ordinals = new Intl.PluralRules("en", { type: "ordinal" });
const ENDINGS: Partial<Record<Intl.LDMLPluralRule, string>> = { one: "st", two: "nd", few: "rd" };

/** "1st", "12th", "22nd". */
export const ordinal = (count: number): string =>
  `${count}${ENDINGS[ordinals.select(count)] ?? "th"}`;

export const historyLine = ({ timeouts, deleted, held }: BanAppeal["history"]): string =>
  `Before the ban: ${[
    counted(timeouts, "time-out"),
    counted(deleted, "deleted message"),
    `${held} held by AutoMod`,
  ].join(", ")}`;

/** `now` is when the ban was last heard of. */
export const mayAppeal = ({ appealFrom, appeal }: MyBan, now: number): boolean =>
  appealFrom !== null && Date.parse(appealFrom) <= now && appeal?.status !== "open";

/** How it stands. */
export function statusLine(ban: MyBan, now: number): string {
  const { appeal, appealFrom } = ban;
  if (appeal?.status === "open") return "Your appeal is with the moderators.";
  if (appeal?.status === "denied")
    return appeal.reply ? `They kept the ban: “${appeal.reply}”` : "They kept the ban.";
  if (appealFrom === null) return "This ban can’t be appealed.";
  const from = mayAppeal(ban, now) ? "" : ` from ${monthAndDay(appealFrom)}`;
  return `You can ask the moderators to reconsider${from}.`;
}
