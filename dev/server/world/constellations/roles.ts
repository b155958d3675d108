// The roles that a constellation has for its members.
import { randomUUID } from "node:crypto";
import type { World } from "../world";
import { type Constellation, type KeptRole, tellChanged } from "./constellation";

export const newRole = (
  role: Partial<KeptRole> & Pick<KeptRole, "name" | "position">,
): KeptRole => ({
  id: randomUUID(),
  kind: "custom",
  color: "gray",
  permissions: [],
  selfAssign: false,
  mentionable: false,
  ...role,
});

/** Who picks one by themselves gets no rights with it. */
export const isPickable = ({ kind, selfAssign, permissions }: KeptRole) =>
  kind === "custom" && selfAssign && permissions.length === 0;

/** Stands under those that are there, and over the role that everybody has. */
export function addRole(
  world: World,
  constellation: Constellation,
  given: Partial<KeptRole> & Pick<KeptRole, "name">,
): KeptRole {
  const lowest = constellation.roles.at(-2)?.position ?? 0;
  const role = newRole({ position: lowest - 1, ...given });
  constellation.roles.push(role);
  constellation.roles.sort((one, other) => other.position - one.position);
  tellChanged(world, constellation);
  return role;
}

/** By its name. One that is not there yet is made. */
export const roleNamed = (world: World, constellation: Constellation, name: string) =>
  constellation.roles.find((role) => role.name === name) ?? addRole(world, constellation, { name });
