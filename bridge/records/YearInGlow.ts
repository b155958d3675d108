import type { User } from "./User";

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
