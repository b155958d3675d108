import { capital } from "../../../foundation/text/capital";
import type { SheetSpell } from "../../rules/sheet";

/** Of one action, its kind is all there is to say. */
function timeOf(text: string): string {
  return capital(/^1 ((?:bonus )?action|reaction)\b/i.exec(text)?.[1] ?? text);
}

const rangeOf = (text: string) =>
  text
    .replace(/(\d+)[ -]feet\b/gi, "$1 ft")
    .replace(/(\d+)[ -]foot\b/gi, "$1-ft")
    .replace(/^(?:Touch|Self)/, (word) => word.toLowerCase());

const durationOf = (text: string) =>
  /^instantaneous$/i.test(text) ? "" : text.replace(/^up to /i, "");

/** When it is cast, how far it reaches and how long it lasts, as short as that can be said. */
export const spellLine = ({
  castingTime = "",
  range = "",
  duration = "",
}: Pick<SheetSpell, "castingTime" | "range" | "duration">): string =>
  [timeOf(castingTime), rangeOf(range), durationOf(duration)].filter(Boolean).join(" · ");
