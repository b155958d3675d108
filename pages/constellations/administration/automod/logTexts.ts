// What AutoMod did, in words.

import type { AutoModLogEntry } from "../../../../bridge/records/constellations/AutoMod";
import { counted } from "../../../foundation/text/counted";
import { firstName } from "../../../people/basics/names";
import { handle } from "../basics/nightWatch/words";

type Action = AutoModLogEntry["action"];

export const HEADS: Record<Action, string> = {
  automod_hidden: "AutoMod hid a message",
  automod_links: "Link spam held for review",
  automod_wait: "New member waiting",
};

/**
 * Describes an entry in one line. Hidden messages and links name the sender and, if known, the
 * nebula, while a wait says when the person can post. `now` can be given to get the same text at
 * any time.
 */
export function lineOf({ action, target, details }: AutoModLogEntry, now = Date.now()): string {
  const { nebulaName, word, rule, until } = details;
  const place = nebulaName ? ` in #${nebulaName}` : "";
  if (action === "automod_hidden")
    return `From ${handle(target)}${place} · blocked word "${word ?? ""}"`;
  if (action === "automod_links") {
    const what = rule === "repeat" ? "Same link in 3 nebulas" : "Lots of links at once";
    return `${what} from ${handle(target)}${place}`;
  }
  // Rounds up, so a wait with seconds left still reads as 1 minute. A date that can't be parsed
  // gives NaN, which is not above 0 and therefore reads as "now".
  const minutes = Math.ceil((Date.parse(until ?? "") - now) / 60_000);
  const time = minutes > 0 ? `in ${counted(minutes, "minute")}` : "now";
  return `${target ? firstName(target) : "Someone"} can post ${time} (new members wait)`;
}

/** Who has taken it back, if anybody has. */
export function undoneText({ action, undone }: AutoModLogEntry, meId: string): string | null {
  if (!undone) return null;
  const { by } = undone;
  // With `by` null the ids don't match, so it falls through to "a moderator".
  const moderator = by?.id === meId ? "you" : by ? firstName(by) : "a moderator";
  return `${action === "automod_wait" ? "Let in early" : "Restored"} by ${moderator}`;
}
