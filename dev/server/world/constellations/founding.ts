// How a constellation begins.
import { randomUUID } from "node:crypto";
import type { NewConstellation as Wish } from "../../../../pages/constellations/basics/client";
import { CONSTELLATION_TEMPLATES } from "../../../../pages/constellations/home/joining/templates";
import type { Person } from "../people";
import { invalid } from "../refusal";
import type { World } from "../world";
import type { Constellation } from "./constellation";
import { addMember } from "./members";
import { addCategory, addNebula } from "./nebulas";
import { addRole, newRole } from "./roles";

/**
 * Only the name is a must; the other fields listed here fall back to the defaults in
 * `createConstellation`. Owner, members and roles are left out, so a caller can't set them this
 * way.
 */
export type NewConstellation = Pick<Constellation, "name"> &
  Partial<
    Pick<
      Constellation,
      | "id"
      | "color"
      | "accent"
      | "visibility"
      | "iconVersion"
      | "description"
      | "type"
      | "tags"
      | "rules"
      | "forwarding"
    >
  >;

export function createConstellation(
  world: World,
  owner: Person,
  given: NewConstellation,
): Constellation {
  // `given` is spread last and so wins over each default. That holds for a key that is present but
  // undefined too, so leave a key out to get its default.
  const constellation: Constellation = {
    id: randomUUID(),
    color: "ember",
    accent: null,
    description: null,
    type: null,
    tags: [],
    rules: [],
    iconVersion: null,
    icon: null,
    banner: null,
    welcome: { screen: true, joinLines: true, milestones: true, preview: true },
    forwarding: true,
    visibility: "public",
    owner,
    createdAt: world.clock.stamp(),
    members: new Map(),
    banned: new Map(),
    requests: new Map(),
    roles: [
      newRole({ name: "Owner", kind: "owner", color: "ember", position: 100 }),
      newRole({ name: "Member", kind: "member", position: 0, permissions: ["invite"] }),
    ],
    categories: [],
    nebulas: [],
    ...given,
  };
  world.constellations.set(constellation.id, constellation);
  // Being named as `owner` above doesn't make somebody a member, as `members` starts out empty.
  // This step lets the owner in, once the constellation is kept in the world.
  addMember(world, constellation, owner, "Owner");
  return constellation;
}

/** As its owner has wished for it, with all that the template has. */
export function foundFromTemplate(world: World, owner: Person, wish: Wish): Constellation {
  const { template: templateId, name, ...about } = wish;
  const template = CONSTELLATION_TEMPLATES.find(({ id }) => id === templateId);
  // Both are checked before anything is made, so a refused wish leaves no half-built constellation
  // behind. A name of nothing but spaces counts as none.
  if (!template || !name.trim()) throw invalid("Give your constellation a name.");
  const { accent, rules, roles, categories } = template;
  // The template's accent and rules come after the wish and win over it. The colour follows the
  // accent except for "gold", which becomes "ember". The rules are copied into a new array, so
  // that a later change here doesn't reach the shared template.
  const constellation = createConstellation(world, owner, {
    ...about,
    name: name.trim(),
    accent,
    color: accent === "gold" ? "ember" : accent,
    rules: [...rules],
  });
  // The template speaks of roles by name, but nebulas need ids, which exist only once the roles
  // are made. So the roles have to come before the categories.
  const roleIds = new Map(
    roles.map((role) => [role.name, addRole(world, constellation, { ...role }).id]),
  );
  for (const { name, nebulas } of categories) {
    const { id: categoryId } = addCategory(world, constellation, name);
    for (const { only = [], topic = null, ...nebula } of nebulas) {
      // A nebula whose `only` names one role gets that role's new id and the visibility "roles".
      // Without `only` the list is empty and the nebula is for everyone.
      const gate = only.flatMap((role) => roleIds.get(role) ?? []);
      addNebula(world, constellation, {
        ...nebula,
        topic,
        categoryId,
        visibility: gate.length > 0 ? "roles" : "everyone",
        roleIds: gate,
      });
    }
  }
  return constellation;
}
