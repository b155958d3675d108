import type { User } from "../../../bridge/records/User";

export const FILTERS = [
  { id: "all", label: "All" },
  { id: "online", label: "Online" },
  { id: "offline", label: "Offline" },
  { id: "pending", label: "Pending" },
  { id: "blocked", label: "Blocked" },
] as const;

export type FriendFilter = (typeof FILTERS)[number]["id"];

/** An empty query matches everybody. */
export function matches({ displayName, username }: User, query: string): boolean {
  const typed = query.trim().toLowerCase();
  return displayName.toLowerCase().includes(typed) || username.toLowerCase().includes(typed);
}
