// What the night watch says of what waits there.
import type {
  HeldItem,
  ModQueueItem,
  NightWatchDashboard,
  ReportItem,
} from "../../../../../bridge/records/constellations/NightWatch";
import { counted } from "../../../../foundation/text/counted";
import { firstWord } from "../../../../people/basics/names";
import { VERIFICATION_LEVELS } from "../../basics/nightWatch/choices";
import { handle, modAgo, reasonName } from "../../basics/nightWatch/words";

/**
 * The count can exceed the names that came along: a count of 5 with Ann and Bo gives "Ann, Bo and
 * 3 others".
 */
function reportersOf({ reporters, reportCount }: ReportItem): string {
  const names = reporters.map(({ displayName }) => firstWord(displayName)).join(", ");
  const others = reportCount - reporters.length;
  // An empty list joins to an empty string. This is asked before `others`, so no sentence can
  // begin with " and 3 others".
  if (!names) return "a member";
  return others > 0 ? `${names} and ${counted(others, "other")}` : names;
}

/**
 * Reasons without words of their own, such as a blocked word, get the general title at the end. A
 * mention cap without a number says "many".
 */
function heldTitle({ reason, detail }: HeldItem): string {
  if (reason === "mentions") return `Mention cap: ${detail ?? "many"} people in one message`;
  if (reason === "raid") return "Held: joined during a raid";
  return reason === "links" ? "Link spam held for review" : "AutoMod held a message";
}

/**
 * Once held items and appeals have returned, TypeScript knows the rest is a report, whose reason
 * has a name to look up.
 */
export function titleOf(item: ModQueueItem): string {
  if (item.kind === "held") return heldTitle(item);
  if (item.kind === "appeal") return `Appeal from ${handle(item.target)}`;
  return `Report: ${reasonName(item.reason).toLowerCase()}`;
}

/** Whom it is about, and how it came. */
export function lineOf(item: ModQueueItem, now: number): string {
  // Appeals leave early: the title already says who it is, so the line tells of the ban instead.
  // An empty or missing reason drops that part along with its dot.
  if (item.kind === "appeal") {
    const reason = item.banReason ? ` · reason “${item.banReason}”` : "";
    return `Banned ${modAgo(item.bannedAt, now)}${reason}`;
  }
  // Without a nebula the place is left out, and a missing target reads "someone".
  const about = handle(item.target) + (item.nebula ? ` in #${item.nebula.name}` : "");
  if (item.kind === "report")
    return `Reported by ${reportersOf(item)} · ${about}${item.messageLive ? "" : " · already deleted"}`;
  // The detail is quoted for blocked words alone. For the mention cap it is a number that the
  // title already holds.
  const word = item.reason === "word" && item.detail ? ` · blocked word “${item.detail}”` : "";
  return `${about}${word} · nobody else saw it`;
}

/** After "All calm." */
export function calmLine({ safety, joinsToday, joinsUsual }: NightWatchDashboard): string {
  const level = VERIFICATION_LEVELS.find(({ id }) => id === safety.verification)?.name ?? "";
  // With no usual number yet, a comparison with zero would say nothing, so the bracket is dropped.
  const usual = joinsUsual > 0 ? ` (normal is ~${joinsUsual})` : "";
  const raids = safety.raidOn ? "on" : "off";
  return `Joins open · Verification: ${level} · Raid protection ${raids} · ${counted(joinsToday, "join")} today${usual}`;
}

/**
 * Noun and verb both change with the number, so each form is a whole sentence. `since` completes
 * "joined during", as in "a raid".
 */
export const waitingLine = (count: number, since: string): string =>
  count === 1
    ? `1 person who joined during ${since} is waiting for a look.`
    : `${count} people who joined during ${since} are waiting for a look.`;
