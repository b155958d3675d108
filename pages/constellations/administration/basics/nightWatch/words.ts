// What is told of those who keep order, and of what they did.
import type { ModLogEntry } from "../../../../../bridge/records/constellations/NightWatch";
import type { User } from "../../../../../bridge/records/User";
import { threadAgo } from "../../../../chat/basics/times";
import { formatWith } from "../../../../foundation/time/formatWith";

/** "just now", "5 min ago", "3 h ago", "Yesterday", "Mar 5". */
export const modAgo = (time: string, now = Date.now()): string =>
  threadAgo(time, now).replace(/^y/, "Y");

/** "Mar 5, 9:05 PM". */
export const modStamp = formatWith({
  month: "short",
  day: "numeric",
  hour: "numeric",
  minute: "2-digit",
});

/**
 * Gives a word for nobody too, so that a sentence built around it never has a gap.
 */
export const handle = (user: Pick<User, "username"> | null): string =>
  user ? `@${user.username}` : "someone";

/**
 * Ids of reports only. The reason in a log entry does not pass through here: `logLine` gives it as
 * it was written.
 */
const REPORT_REASONS = new Map([
  ["spam", "Spam"],
  ["harassment", "Harassment"],
  ["hate", "Hate"],
  ["nsfw", "Not safe for this place"],
  ["other", "Something else"],
]);

/** One that this version does not know stays as it is. */
export const reasonName = (reason: string): string => REPORT_REASONS.get(reason) ?? reason;

/** What each action is called, with whom it was done to after it. */
const WORDS = new Map([
  ["kicked", "kicked"],
  ["banned", "banned"],
  ["unbanned", "unbanned"],
  ["timed_out", "timed out"],
  ["timeout_removed", "removed the time-out on"],
  ["message_deleted", "deleted a message from"],
  ["messages_deleted", "deleted recent messages from"],
  ["roles_changed", "changed the roles of"],
  ["role_created", "created a role"],
  ["role_changed", "changed a role"],
  ["role_deleted", "deleted a role"],
  ["nebula_deleted", "deleted a nebula"],
  ["category_deleted", "deleted a category"],
  ["voice_muted", "muted in voice"],
  ["voice_unmuted", "unmuted in voice"],
  ["voice_disconnected", "disconnected from voice"],
  ["visibility_changed", "changed who can join"],
  ["settings_changed", "changed settings"],
  ["onboarding_changed", "changed onboarding"],
  ["request_approved", "let in"],
  ["request_denied", "turned down"],
  ["ownership_transferred", "gave ownership to"],
  ["automod_hidden", "held a message from"],
  ["automod_links", "held links from"],
  ["automod_mentions", "held a message with too many mentions from"],
  ["automod_raid", "held a message from a raid joiner,"],
  ["automod_wait", "asked a new member to wait:"],
  ["automod_undo", "let a held message through from"],
  ["automod_kept", "kept a held message hidden from"],
  ["automod_changed", "changed AutoMod"],
  ["safety_changed", "changed Safety"],
  ["joins_locked", "paused joins"],
  ["joins_unlocked", "reopened joins"],
  ["raid_cleared", "let raid joiners talk"],
  ["raid_kicked", "kicked raid joiners"],
  ["report_dismissed", "dismissed a report about"],
  ["report_actioned", "acted on a report about"],
  ["appeal_accepted", "accepted the appeal of"],
  ["appeal_denied", "turned down the appeal of"],
  ["event_cancelled", "cancelled an event by"],
]);

/**
 * A person goes before `by`, which counts only where `actor` is null. "safety" and "automod" are
 * the same ids that `LogQuery` takes as its actor; whatever else stands in `by`, null included,
 * gets the last name.
 */
export function actorName({ actor, by }: Pick<ModLogEntry, "actor" | "by">, meId: string): string {
  if (actor) return actor.id === meId ? "You" : actor.displayName;
  if (by === "safety") return "Safety";
  return by === "automod" ? "AutoMod" : "Nimbro";
}

/**
 * Tells two kinds of pause apart. Where `joins` is given, raid protection did it, and the line
 * says what set it off instead of how long it lasts. The test is against undefined, so 0 joins
 * would still count as given.
 */
function pauseText({ joins, seconds = 60, newAccounts = 0, minutes }: ModLogEntry["details"]) {
  if (joins !== undefined)
    return ` (raid protection: ${joins} joins in ${seconds} s, ${newAccounts} new accounts)`;
  // Covers 0 as well as a missing length: the line then just says that joins were paused.
  if (!minutes) return "";
  // From an hour on it is told in hours, with a fraction where needed: 45 gives "45 min", 60 gives
  // "1 h", 90 gives "1.5 h".
  return ` for ${minutes >= 60 ? `${minutes / 60} h` : `${minutes} min`}`;
}

/**
 * "now" is left out on purpose of the lookup: `extraOf` finds nothing for it and adds nothing to
 * the line.
 */
const APPEALS = new Map([
  ["never", " · no appeals"],
  ["later", " · appeals after 7 days"],
]);

/**
 * What follows the target, with its own blank or colon in front. The first line that fits wins,
 * and each asks for its detail along with the action, so an entry without it never reads "for
 * undefined" but falls through to the lines below, at last to an empty text.
 */
function extraOf({ action, details }: ModLogEntry): string {
  const { length, count, word, verification, name, appeals } = details;
  if (action === "timed_out" && length) return ` for ${length}`;
  if (action === "joins_locked") return pauseText(details);
  if (["raid_cleared", "raid_kicked", "messages_deleted"].includes(action) && count)
    return ` (${count})`;
  if (action === "automod_hidden" && word) return ` · blocked word “${word}”`;
  if (action === "automod_mentions" && count) return ` (${count} pings)`;
  if (action === "safety_changed" && verification) return `: verification ${verification}`;
  // Fits "role_created" and "nebula_deleted", but not "roles_changed", as the underscore has to
  // follow "role" directly. "messages_deleted" gets this far too when it has no count.
  if (/^role_|_deleted$/.test(action) && name) return ` “${name}”`;
  // `get` wants a string, hence the fallback for missing `appeals`. The last `||` turns both the
  // false of another action and the undefined of an unlisted rule into an empty text.
  return (action === "banned" && APPEALS.get(appeals ?? "")) || "";
}

/** The pieces of a line, each with the blank before it. */
export function logLine(entry: ModLogEntry) {
  const { action, target, details } = entry;
  const { nebulaName, hidden, reason } = details;
  const isAboutAll = action === "joins_locked" || action === "joins_unlocked";
  // Only AutoMod lines name the nebula; a kick that carries a `nebulaName` does not. Where
  // `hidden` is set, neither this nor the text of `extraOf` is used, since both could name what
  // the reader can't see. The reason is still given.
  const place = nebulaName && action.startsWith("automod_") ? ` in #${nebulaName}` : "";
  return {
    verb: WORDS.get(action) ?? action.replaceAll("_", " "),
    target: target && !isAboutAll ? ` ${handle(target)}` : "",
    extra: hidden ? " in a nebula you can’t see" : place + extraOf(entry),
    reason: reason && reason !== "account_removed" ? reason : null,
  };
}
