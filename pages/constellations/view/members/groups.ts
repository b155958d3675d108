// Who belongs to a constellation, in the groups in which it lists them.
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { roleColorsOf } from "../../basics/colors";
import { isGiven, plural, type Ranks, topRole } from "../../basics/rights";

export interface MemberGroup {
  /** The id of a role, or "owner", "online", "bots" or "offline". */
  key: string;
  title: string;
  color?: string;
  members: Member[];
}

const group = (key: string, title: string, role?: { color: string }): [string, MemberGroup] => [
  key,
  { key, title, color: role && roleColorsOf(role).light, members: [] },
];

/** Only those who are there stand under their role. Groups without anybody are left out. */
export function memberGroups(detail: Ranks): MemberGroup[] {
  const { ownerId, roles, members } = detail;
  const groups = new Map([
    group("owner", "Owner", { color: "ember" }),
    ...roles.filter(isGiven).map((role) => group(role.id, plural(role.name), role)),
    group("online", "Online"),
    group("bots", "Bots"),
    group("offline", "Offline"),
  ]);
  const keyOf = ({ user, status }: Member): string => {
    if (user.id === ownerId) return "owner";
    if (status === "offline") return user.bot ? "bots" : "offline";
    const { id = "" } = topRole(detail, user.id) ?? {};
    return groups.has(id) ? id : "online";
  };
  const byName = members.toSorted((one, other) =>
    one.user.displayName.localeCompare(other.user.displayName),
  );
  for (const member of byName) groups.get(keyOf(member))?.members.push(member);
  return [...groups.values()].filter((each) => each.members.length > 0);
}
