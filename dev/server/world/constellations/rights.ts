// Who may do what in a constellation.
import type { Gate } from "../../../../bridge/records/constellations/Nebula";
import { isGiven } from "../../../../pages/constellations/basics/rights";
import type { Person } from "../people";
import { forbidden } from "../refusal";
import type { Constellation, KeptNebula, KeptRole } from "./constellation";

/** Those that somebody was given, and the one that everybody has. */
const rolesOf = ({ roles, members }: Constellation, person: Person): KeptRole[] =>
  roles.filter(({ id, kind }) => kind === "member" || members.get(person)?.roleIds.includes(id));

/** One that members may take by themselves counts for nothing. */
export const topRoleOf = (constellation: Constellation, person: Person): KeptRole | undefined =>
  rolesOf(constellation, person).find(({ selfAssign }) => !selfAssign);

export const rankOf = (constellation: Constellation, person: Person): number =>
  topRoleOf(constellation, person)?.position ?? 0;

export const permissionsOf = (constellation: Constellation, person: Person): string[] => [
  ...new Set(rolesOf(constellation, person).flatMap(({ permissions }) => permissions)),
];

/** What the constellation does by itself goes everywhere, and nobody can stop it. */
const isTool = ({ bot }: Person) => bot === "tool";

export const can = (constellation: Constellation, person: Person, permission: string): boolean =>
  constellation.owner === person ||
  isTool(person) ||
  permissionsOf(constellation, person).includes(permission);

/** Any one of these permissions is enough. */
export function checkCan(constellation: Constellation, person: Person, ...anyOf: string[]): void {
  if (!anyOf.some((permission) => can(constellation, person, permission)))
    throw forbidden("You can't do that here.");
}

/** The roles that somebody may call in a message. */
export function callableRoles(constellation: Constellation, person: Person): KeptRole[] {
  const mayCallAll = can(constellation, person, "mentionEveryone");
  return constellation.roles.filter((role) => isGiven(role) && (role.mentionable || mayCallAll));
}

export const isStaff = (constellation: Constellation, person: Person) =>
  can(constellation, person, "manageNebulas") || can(constellation, person, "deleteMessages");

/** A nebula or a category, by its own gate. The staff passes each. */
export const isOpenTo = (
  constellation: Constellation,
  person: Person,
  { visibility, roleIds }: Gate,
): boolean =>
  visibility === "everyone" ||
  isStaff(constellation, person) ||
  !!constellation.members.get(person)?.roleIds.some((id) => roleIds.includes(id));

/** To a private nebula. Neither moderators nor those of a role that anybody may take are let in. */
const isLetIn = (constellation: Constellation, { guests, roleIds }: KeptNebula, person: Person) =>
  guests?.includes(person) ||
  can(constellation, person, "manageNebulas") ||
  rolesOf(constellation, person).some(({ id, selfAssign }) => !selfAssign && roleIds.includes(id));

/** Through the gate of its category too, but for a private one. */
export function mayEnter(
  constellation: Constellation,
  nebula: KeptNebula,
  person: Person,
): boolean {
  if (nebula.guests && nebula.visibility === "roles") return isLetIn(constellation, nebula, person);
  const category = constellation.categories.find(({ id }) => id === nebula.categoryId);
  return [nebula, category].every((gate) => !gate || isOpenTo(constellation, person, gate));
}

/** One that is optional shows only to those who have picked it. */
export const maySee = (constellation: Constellation, nebula: KeptNebula, person: Person): boolean =>
  mayEnter(constellation, nebula, person) &&
  (!nebula.optional ||
    isTool(person) ||
    constellation.members.get(person)?.picked.has(nebula.id) === true);

export const isAhead = (time: string | null | undefined): boolean =>
  !!time && Date.parse(time) > Date.now();

export const isTimedOut = ({ members }: Constellation, person: Person): boolean =>
  isAhead(members.get(person)?.timedOutUntil);

/** While a stage is live, its listeners may have to listen. */
const isHeldBack = ({ stage }: KeptNebula, person: Person) =>
  stage && !stage.listenerChat && stage.people.get(person)?.role !== "speaker";

export const mayPost = (constellation: Constellation, nebula: KeptNebula, person: Person) =>
  !isTimedOut(constellation, person) &&
  (!nebula.readOnly || isStaff(constellation, person)) &&
  (!isHeldBack(nebula, person) || can(constellation, person, "manageStages"));

/** Nobody stands above the owner, themselves or those who rank as high. */
export const outranks = (constellation: Constellation, me: Person, person: Person): boolean =>
  person !== me &&
  person !== constellation.owner &&
  !isTool(person) &&
  (me === constellation.owner || rankOf(constellation, me) > rankOf(constellation, person));

/** Whatever the owner wrote stays. So does what others wrote who rank no lower, until they have gone. */
export function mayDelete(
  constellation: Constellation,
  me: Person,
  sender: Person | undefined,
): boolean {
  const { owner, members } = constellation;
  if (sender === owner || !can(constellation, me, "deleteMessages")) return false;
  if (!sender || !members.has(sender) || me === owner) return true;
  return rankOf(constellation, me) > rankOf(constellation, sender);
}
