// Who may do what, and who stands above whom.
import type { Member, Role } from "../../../bridge/records/constellations/ConstellationDetail";
import type { Detail } from "./details";

export type Permission =
  | "deleteMessages"
  | "timeoutKick"
  | "ban"
  | "muteVoice"
  | "manageNebulas"
  | "invite"
  | "approveRequests"
  | "manageRoles"
  | "manageConstellation"
  | "events"
  | "mentionEveryone"
  | "manageEmoji"
  | "manageStages"
  | "runGames";

/** With one of these there is something to do in the settings of a constellation. */
const SETTINGS_PERMISSIONS: readonly Permission[] = [
  "manageConstellation",
  "manageNebulas",
  "manageRoles",
  "approveRequests",
  "ban",
  "timeoutKick",
];

/** With one of these there is something to do on the night watch. */
const WATCH_PERMISSIONS: readonly Permission[] = [
  "deleteMessages",
  "timeoutKick",
  "ban",
  "muteVoice",
  "manageRoles",
  "manageConstellation",
];

type Mine = Pick<Detail, "me">;

/** What I may do goes by this alone. */
export interface Allowed {
  me: Pick<Detail["me"], "owner" | "permissions">;
}

export const can = ({ me }: Allowed, permission: Permission): boolean =>
  me.owner || me.permissions.includes(permission);

export const canOpenSettings = (detail: Mine): boolean =>
  SETTINGS_PERMISSIONS.some((permission) => can(detail, permission));

export const canKeepOrder = (detail: Allowed): boolean =>
  WATCH_PERMISSIONS.some((permission) => can(detail, permission));

/** They may post where others only read. */
export const isStaff = (detail: Mine): boolean =>
  can(detail, "manageNebulas") || can(detail, "deleteMessages");

export const isTimedOut = (
  { timedOutUntil }: Pick<Member, "timedOutUntil">,
  now = Date.now(),
): boolean => timedOutUntil !== null && Date.parse(timedOutUntil) > now;

/** One that is given to some: neither the owner's, nor that of everybody. */
export const isGiven = ({ kind }: Pick<Role, "kind">): boolean =>
  kind !== "owner" && kind !== "member";

/** All who hold a role, by its name: "Moderators". */
export const plural = (name: string): string => (name.endsWith("s") ? name : `${name}s`);

const isBelowMe = ({ me }: Mine, { position }: Role): boolean => me.owner || position < me.rank;

/** Its name and what it may do. The owner's own is nobody's to change. */
export const mayChangeRole = (detail: Mine, role: Role): boolean =>
  role.kind !== "owner" && can(detail, "manageRoles") && isBelowMe(detail, role);

/** Those that I may give and take, where I may do that at all. The highest first. */
export const rolesBelowMe = (detail: Mine & Pick<Detail, "roles">): Role[] =>
  detail.roles.filter((role) => isGiven(role) && isBelowMe(detail, role));

const indexes = new WeakMap<readonly Member[], ReadonlyMap<string, Member>>();

/** Each list is gone through once, however many rows ask. */
export function memberOf(members: readonly Member[], userId: string): Member | undefined {
  let index = indexes.get(members);
  if (!index) {
    index = new Map(members.map((member) => [member.user.id, member]));
    indexes.set(members, index);
  }
  return index.get(userId);
}

export type Ranks = Pick<Detail, "ownerId" | "roles" | "members">;

/** What somebody is here. Roles that people take by themselves count for nothing. */
export function topRole({ ownerId, roles, members }: Ranks, userId: string): Role | undefined {
  if (userId === ownerId) return roles[0];
  const roleIds = memberOf(members, userId)?.roleIds ?? [];
  const held = roles.filter(
    ({ id, kind, selfAssign }) => kind === "member" || (roleIds.includes(id) && !selfAssign),
  );
  const highest = Math.max(...held.map(({ position }) => position));
  return held.find(({ position }) => position === highest) ?? roles.at(-1);
}

export const rankOf = (detail: Ranks, userId: string): number =>
  topRole(detail, userId)?.position ?? 0;

/** Whether I may act on somebody. Nobody may on themselves, or on the owner. */
export function outranks(detail: Ranks & Mine, meId: string, userId: string): boolean {
  if (userId === meId || userId === detail.ownerId) return false;
  return detail.me.owner || detail.me.rank > rankOf(detail, userId);
}
