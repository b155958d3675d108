// Roles that members take and give back at the press of a button.
import type { Person } from "../../people";
import type { World } from "../../world";
import { type Constellation, membershipOf } from "../constellation";
import { takeRoles } from "../members";
import { isPickable } from "../roles";
import { putUp, settingsOf } from "./kept";

/** What the role has become since the button was put up counts. Gives what the presser is told. */
function turnRole(world: World, constellation: Constellation, person: Person, id: string): string {
  const offered = settingsOf(world, constellation, "buttonRoles")?.roleIds;
  const role = constellation.roles.find((each) => each.id === id);
  if (!role || !offered?.includes(id) || !isPickable(role))
    return "That role can't be picked here anymore.";
  const { roleIds } = membershipOf(constellation, person);
  const isHeld = roleIds.includes(id);
  const next = isHeld ? roleIds.filter((each) => each !== id) : [...roleIds, id];
  takeRoles(world, constellation, person, next);
  return isHeld ? `You gave back “${role.name}”.` : `You have “${role.name}” now.`;
}

export const postRoleButtons = (world: World, me: Person, constellation: Constellation) =>
  putUp(
    world,
    me,
    constellation,
    "buttonRoles",
    ({ roleIds }) =>
      roleIds
        .flatMap((id) => constellation.roles.find((role) => role.id === id) ?? [])
        .map(({ id, name: label }) => ({ id, label, style: "" })),
    (presser, roleId) => turnRole(world, constellation, presser, roleId),
  );
