// What the staff of a constellation does with its roles. Nobody grants what they may not do themselves, or
// touches what ranks as high as they do.
import { PERMISSIONS } from "../../../../pages/constellations/administration/roles/permissions";
import type { Person } from "../people";
import { forbidden, invalid, orNotFound } from "../refusal";
import { pushToAll } from "../sessions";
import type { World } from "../world";
import { type Constellation, type KeptRole, membershipOf, tellChanged } from "./constellation";
import { reseat } from "./members";
import { note } from "./nightWatch/log";
import { can, checkCan, rankOf } from "./rights";
import { addRole, newRole } from "./roles";

/**
 * Creates, changes, orders and removes roles, and hands a constellation over to a new owner. Each
 * action on a role finds it through roleBelow or givenBelow, which also check the permission and
 * the rank, and throws its refusals before it alters anything. After that come the news to the
 * members and, but for a new order, a note in the log. The list of roles has to stay sorted from
 * the highest position down, since the top role of a person is the first one found in it.
 */
export type RoleChange = Partial<
  Pick<KeptRole, "name" | "color" | "selfAssign" | "mentionable" | "permissions">
>;

const ALL = PERMISSIONS.map(({ id }) => id as string);

function checkPermissions(constellation: Constellation, me: Person, changed: string[]): void {
  // Comes before the question of rights: the owner passes `can` for any text at all, so only this
  // stops a made-up permission from them.
  if (!changed.every((permission) => ALL.includes(permission)))
    throw invalid("There is no such permission.");
  if (!changed.every((permission) => can(constellation, me, permission)))
    throw forbidden("You can't grant what you can't do yourself.");
}

function roleBelow(constellation: Constellation, me: Person, id: string): KeptRole {
  checkCan(constellation, me, "manageRoles");
  const role = orNotFound(
    constellation.roles.find((each) => each.id === id),
    "That role isn't there anymore.",
  );
  // Strictly below: with rank 3, a role at position 2 may be touched, and one at 3 may not. The
  // owner's own role is refused to the owner too.
  const isBelow = me === constellation.owner || role.position < rankOf(constellation, me);
  if (role.kind === "owner" || !isBelow) throw forbidden("That role ranks as high as you.");
  return role;
}

function givenBelow(constellation: Constellation, me: Person, id: string): KeptRole {
  const role = roleBelow(constellation, me, id);
  // The role that everybody has can be renamed and get other permissions, which goes through
  // roleBelow alone. All else that would treat it like a given role ends here.
  if (role.kind === "member") throw invalid("Everybody has that role.");
  return role;
}

const cleanName = (name: string): string => {
  if (!name.trim()) throw invalid("Give the role a name.");
  return name.trim();
};

/** Those who hold it may see more from now on, or less. */
function tell(world: World, constellation: Constellation): void {
  reseat(world, constellation);
  tellChanged(world, constellation);
}

export function createRole(
  world: World,
  me: Person,
  constellation: Constellation,
  { name, ...given }: Pick<KeptRole, "name" | "color" | "permissions">,
): void {
  checkCan(constellation, me, "manageRoles");
  checkPermissions(constellation, me, given.permissions);
  // Nobody holds the new role yet, so nobody has to be reseated, and addRole tells the members by
  // itself.
  const role = addRole(world, constellation, { name: cleanName(name), ...given });
  note(world, constellation, { action: "role_created", actor: me, details: { name: role.name } });
}

export function changeRole(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
  change: RoleChange,
): void {
  // A change of only the color, or of who may pick or call the role, is not open for the role that
  // everybody has.
  const isForAll = change.name !== undefined || change.permissions !== undefined;
  const role = (isForAll ? roleBelow : givenBelow)(constellation, me, id);
  // Filled up with what the role has now, so that the checks below judge the outcome. Making a
  // role pickable fails while it has permissions, but passes if the same change empties them.
  const { permissions = role.permissions, selfAssign = role.selfAssign } = change;
  const changed = [...permissions, ...role.permissions].filter(
    (each) => permissions.includes(each) !== role.permissions.includes(each),
  );
  checkPermissions(constellation, me, changed);
  if (selfAssign && role.kind !== "custom") throw invalid("Members can't pick that role.");
  if (selfAssign && permissions.length > 0)
    throw invalid("A role that people pick themselves can't have permissions.");
  // The name is cleaned before Object.assign runs, so a blank one throws with the role untouched.
  // Without a name the last argument is false, which adds nothing.
  Object.assign(role, change, change.name !== undefined && { name: cleanName(change.name) });
  tell(world, constellation);
  note(world, constellation, { action: "role_changed", actor: me, details: { name: role.name } });
}

/** The highest first. They share the places that they have; all others stay where they are. */
export function orderRoles(
  world: World,
  me: Person,
  constellation: Constellation,
  ids: string[],
): void {
  if (new Set(ids).size < ids.length) throw invalid("That role is there twice.");
  const moved = ids.map((id) => givenBelow(constellation, me, id));
  // With A, B and C at 5, 3 and 2, the ids C, A share the places 5 and 2: C gets 5, A gets 2, and
  // B keeps 3.
  const places = moved.map(({ position }) => position).sort((one, other) => other - one);
  for (const [index, role] of moved.entries()) role.position = places[index] ?? role.position;
  constellation.roles.sort((one, other) => other.position - one.position);
  // What somebody may enter goes by role ids and permissions, not by position, so no reseating is
  // needed.
  tellChanged(world, constellation);
}

/** What only it could see, only the staff sees. */
export function removeRole(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
): void {
  // The name is kept for the note, as the role is gone by then.
  const { name } = givenBelow(constellation, me, id);
  const { members, nebulas, categories } = constellation;
  constellation.roles = constellation.roles.filter((role) => role.id !== id);
  for (const holder of [...members.values(), ...nebulas, ...categories])
    holder.roleIds = holder.roleIds.filter((each) => each !== id);
  tell(world, constellation);
  note(world, constellation, { action: "role_deleted", actor: me, details: { name } });
}

/** May do all that the owner may, but for handing it over or ending it. */
function adminRole(constellation: Constellation, ownerRole: KeptRole): KeptRole {
  const { roles } = constellation;
  // A moderator role that has every permission already is used again, so handing over repeatedly
  // does not pile up Admin roles.
  const found = roles.find(
    ({ kind, permissions }) =>
      kind === "moderator" && ALL.every((permission) => permissions.includes(permission)),
  );
  if (found) return found;
  // The Admin role takes the owner role's old position, and that one moves up by one: from 7,
  // Admin gets 7 and the owner role 8. No other role has to move.
  const admin = newRole({
    name: "Admin",
    kind: "moderator",
    color: "violet",
    permissions: ALL,
    position: ownerRole.position++,
  });
  // The owner role stands first, so index 1 keeps the list sorted.
  roles.splice(1, 0, admin);
  return admin;
}

/** The one who gives it away stays on as an Admin. */
export function transferOwnership(
  world: World,
  me: Person,
  constellation: Constellation,
  person: Person,
): void {
  if (constellation.owner !== me) throw forbidden("Only the Owner can do that.");
  if (person === me) throw invalid("It is yours already.");
  const ownerRole = orNotFound(constellation.roles.find(({ kind }) => kind === "owner"));
  const mine = membershipOf(constellation, me);
  const theirs = membershipOf(constellation, person);
  const admin = adminRole(constellation, ownerRole);
  // Both are left out, so that the owner role goes and the Admin role is not held twice.
  const others = mine.roleIds.filter((id) => id !== ownerRole.id && id !== admin.id);
  mine.roleIds = [admin.id, ...others];
  theirs.roleIds = [ownerRole.id, ...theirs.roleIds];
  constellation.owner = person;
  tell(world, constellation);
  pushToAll(world, [me, person], "constellations:changed");
  note(world, constellation, { action: "ownership_transferred", actor: me, target: person });
}
