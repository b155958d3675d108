import { count, flag, id, listOf, number, or, orNull, shape, text, textUpTo } from "../shape";
import { type User, user } from "./User";

/** The year in review. Lists are in rank order. */
export interface YearInGlow {
  year: number;
  /** The year is still running. */
  soFar: boolean;
  messagesSent: number;
  /** `day` is a date such as "2025-12-31". */
  busiestDay: { day: string; messages: number } | null;
  /** Everybody whom the other fields name by id. */
  people: Pick<User, "id" | "displayName" | "avatarVersion">[];
  topFriends: { userId: string; messages: number }[];
  topGroup: { name: string; messages: number } | null;
  longestGlow: { userId: string; days: number } | null;
  callMinutes: number;
  calls: number;
  photosSent: number;
  gifsSent: number;
  topEmoji: { emoji: string; count: number }[];
}

const { displayName, avatarVersion } = user.fields;

export const yearInGlow = shape<YearInGlow>({
  year: number,
  soFar: or(flag, false),
  messagesSent: count,
  busiestDay: orNull(shape({ day: textUpTo(10), messages: count })),
  people: listOf(shape({ id, displayName, avatarVersion })),
  topFriends: listOf(shape({ userId: id, messages: count })),
  topGroup: orNull(shape({ name: text, messages: count })),
  longestGlow: orNull(shape({ userId: id, days: count })),
  callMinutes: count,
  calls: count,
  photosSent: count,
  gifsSent: count,
  topEmoji: listOf(shape({ emoji: id, count })),
});
