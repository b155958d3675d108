// How a constellation begins, and what becomes of its name and looks.
import { randomUUID } from "node:crypto";
import type { Person } from "../people";
import { pushToAll } from "../sessions";
import type { World } from "../world";
import { type Constellation, tellChanged } from "./constellation";
import { addMember } from "./members";
import { newRole } from "./roles";

export type NewConstellation = Pick<Constellation, "name"> &
  Partial<Pick<Constellation, "id" | "color" | "accent" | "visibility" | "iconVersion">>;

export function createConstellation(
  world: World,
  owner: Person,
  given: NewConstellation,
): Constellation {
  const constellation: Constellation = {
    id: randomUUID(),
    color: "ember",
    accent: null,
    iconVersion: null,
    visibility: "public",
    owner,
    createdAt: world.clock.stamp(),
    members: new Map(),
    banned: new Set(),
    roles: [
      newRole({ name: "Owner", kind: "owner", color: "ember", position: 100 }),
      newRole({ name: "Member", kind: "member", position: 0, permissions: ["invite"] }),
    ],
    categories: [],
    nebulas: [],
    stickers: [],
    ...given,
  };
  world.constellations.set(constellation.id, constellation);
  addMember(world, constellation, owner, "Owner");
  return constellation;
}

/** What it looks like shows in its members' lists too. */
export function changeConstellation(
  world: World,
  constellation: Constellation,
  changes: Partial<NewConstellation>,
): void {
  Object.assign(constellation, changes);
  tellChanged(world, constellation);
  pushToAll(world, constellation.members.keys(), "constellations:changed");
}
