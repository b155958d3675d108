import type { Stage } from "../../../../bridge/records/constellations/Stage";
import { MINUTE_MS } from "../../../foundation/time/zones";
import { isGiven, type Ranks, topRole } from "../../basics/rights";

/** 1234 as "1,234". */
export const grouped = (count: number) => count.toLocaleString("en-US");

export const stageLine = ({ speakers, listenerCount }: Pick<Stage, "speakers" | "listenerCount">) =>
  `${speakers.length} speaking · ${grouped(listenerCount)} listening`;

/** Someone who is not among the listed members counts as a plain one. */
export function roleName(detail: Ranks, userId: string): string {
  if (userId === detail.ownerId) return "Owner";
  const role = topRole(detail, userId);
  return role && isGiven(role) ? role.name : "Member";
}

const minutesSince = (time: string, now: number) =>
  Math.max(0, Math.round((now - Date.parse(time)) / MINUTE_MS)) || 0;

export function startedAgo(time: string, now = Date.now()): string {
  const minutes = minutesSince(time, now);
  if (minutes < 1) return "just now";
  return minutes < 60 ? `${minutes} min ago` : `${Math.floor(minutes / 60)} h ago`;
}

export function upFor(time: string, now = Date.now()): string {
  const minutes = minutesSince(time, now);
  return minutes < 1 ? "now" : `${minutes} min`;
}
