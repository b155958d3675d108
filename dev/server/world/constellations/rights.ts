// Who may do what in a constellation.
import type { Gate } from "../../../../bridge/records/constellations/Nebula";
import type { Person } from "../people";
import { forbidden } from "../refusal";
import type { Constellation, KeptNebula, KeptRole } from "./constellation";

/** Those that somebody was given, and the one that everybody has. */
const rolesOf = ({ roles, members }: Constellation, person: Person): KeptRole[] =>
  roles.filter(({ id, kind }) => kind === "member" || members.get(person)?.roleIds.includes(id));

/** One that members may take by themselves gives no rank. */
export const highestRoleOf = (constellation: Constellation, person: Person) =>
  rolesOf(constellation, person).find(({ selfAssign }) => !selfAssign);

export const permissionsOf = (constellation: Constellation, person: Person): string[] => [
  ...new Set(rolesOf(constellation, person).flatMap(({ permissions }) => permissions)),
];

export const can = (constellation: Constellation, person: Person, permission: string): boolean =>
  constellation.owner === person || permissionsOf(constellation, person).includes(permission);

export function checkCan(constellation: Constellation, person: Person, permission: string): void {
  if (!can(constellation, person, permission)) throw forbidden("You can't do that here.");
}

export const isStaff = (constellation: Constellation, person: Person) =>
  can(constellation, person, "manageNebulas") || can(constellation, person, "deleteMessages");

/** Through the gate of its category too. */
export function maySee(constellation: Constellation, nebula: KeptNebula, person: Person): boolean {
  const { members, categories } = constellation;
  const category = categories.find(({ id }) => id === nebula.categoryId);
  const isOpen = ({ visibility, roleIds }: Gate) =>
    visibility === "everyone" || members.get(person)?.roleIds.some((id) => roleIds.includes(id));
  const gates: Gate[] = category ? [nebula, category] : [nebula];
  return gates.every(isOpen) || isStaff(constellation, person);
}

export function isTimedOut({ members }: Constellation, person: Person): boolean {
  const until = members.get(person)?.timedOutUntil;
  return !!until && Date.parse(until) > Date.now();
}

export const mayPost = (constellation: Constellation, nebula: KeptNebula, person: Person) =>
  !isTimedOut(constellation, person) && (!nebula.readOnly || isStaff(constellation, person));
