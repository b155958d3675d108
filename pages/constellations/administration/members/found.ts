import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { User } from "../../../../bridge/records/User";
import { matches } from "../../../people/basics/friendFilters";
import { type Ranks, rankOf } from "../../basics/rights";

const { compare } = new Intl.Collator();

/** The highest first, and by name where they rank the same. */
export function byRank(detail: Ranks): Member[] {
  const ranks = new Map(detail.members.map(({ user }) => [user.id, rankOf(detail, user.id)]));
  const rank = ({ user }: Member) => ranks.get(user.id) ?? 0;
  return detail.members.toSorted(
    (one, other) =>
      rank(other) - rank(one) || compare(one.user.displayName, other.user.displayName),
  );
}

/** By a part of a name, or by "@username". */
export const isMeant = (user: User, typed: string): boolean =>
  matches(user, typed) || `@${user.username}`.toLowerCase().startsWith(typed.trim().toLowerCase());
