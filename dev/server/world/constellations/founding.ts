// How a constellation begins, and what becomes of its name and looks.
import { randomUUID } from "node:crypto";
import type { NewConstellation as Wish } from "../../../../pages/constellations/basics/client";
import {
  CONSTELLATION_TAGS_MAX,
  cleanTag,
  RULES_MAX,
} from "../../../../pages/constellations/basics/kinds";
import { CONSTELLATION_TEMPLATES } from "../../../../pages/constellations/home/joining/templates";
import { checkedPicture } from "../chats/attachments";
import type { Person } from "../people";
import { invalid } from "../refusal";
import { pushToAll } from "../sessions";
import type { World } from "../world";
import { type Constellation, tellChanged } from "./constellation";
import { closeDoors } from "./joining";
import { addMember } from "./members";
import { addCategory, addNebula, removeNebula } from "./nebulas";
import { note } from "./nightWatch/log";
import { checkCan } from "./rights";
import { addRole, newRole } from "./roles";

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
  addMember(world, constellation, owner, "Owner");
  return constellation;
}

/** As its owner has wished for it, with all that the template has. */
export function foundFromTemplate(world: World, owner: Person, wish: Wish): Constellation {
  const { template: templateId, name, ...about } = wish;
  const template = CONSTELLATION_TEMPLATES.find(({ id }) => id === templateId);
  if (!template || !name.trim()) throw invalid("Give your constellation a name.");
  const { accent, rules, roles, categories } = template;
  const constellation = createConstellation(world, owner, {
    ...about,
    name: name.trim(),
    accent,
    color: accent === "gold" ? "ember" : accent,
    rules: [...rules],
  });
  const roleIds = new Map(
    roles.map((role) => [role.name, addRole(world, constellation, { ...role }).id]),
  );
  for (const { name, nebulas } of categories) {
    const { id: categoryId } = addCategory(world, constellation, name);
    for (const { only = [], topic = null, ...nebula } of nebulas) {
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

/** Null takes it away. */
export function setIcon(world: World, constellation: Constellation, icon: Buffer | null): void {
  constellation.icon = icon && checkedPicture(icon);
  changeConstellation(world, constellation, { iconVersion: icon && randomUUID() });
}

/** Null takes it away. */
export function setBanner(
  world: World,
  constellation: Constellation,
  picture: Buffer | null,
): void {
  constellation.banner = picture && {
    version: randomUUID(),
    picture: checkedPicture(picture),
  };
  tellChanged(world, constellation);
}

/** What somebody who runs it has set. Only what is given changes. */
export function changeSettings(
  world: World,
  me: Person,
  constellation: Constellation,
  {
    welcome,
    ...given
  }: Partial<NewConstellation> & { welcome?: Partial<Constellation["welcome"]> },
): void {
  checkCan(constellation, me, "manageConstellation");
  const { name, rules, tags, visibility, ...rest } = { ...constellation, ...given };
  const { description, type, color, accent, forwarding } = rest;
  if (!name.trim()) throw invalid("Give your constellation a name.");
  if (rules.length > RULES_MAX) throw invalid(`Up to ${RULES_MAX} rules.`);
  if (tags.length > CONSTELLATION_TAGS_MAX || tags.some((tag) => cleanTag(tag) !== tag))
    throw invalid("Those tags won't do.");
  const action =
    visibility === constellation.visibility ? "settings_changed" : "visibility_changed";
  constellation.welcome = { ...constellation.welcome, ...welcome };
  changeConstellation(world, constellation, {
    ...{ tags, visibility, description, type, color, accent, forwarding },
    name: name.trim(),
    rules: rules.map((rule) => rule.trim()).filter(Boolean),
  });
  note(world, constellation, { action, actor: me });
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

/** With all that was said there. Gives those who were in it, to be told. */
export function endConstellation(world: World, constellation: Constellation): Person[] {
  const members = [...constellation.members.keys()];
  world.constellations.delete(constellation.id);
  closeDoors(world, constellation);
  // Before its nebulas go: nobody need hear of each.
  constellation.members.clear();
  for (const nebula of constellation.nebulas) removeNebula(world, constellation, nebula);
  return members;
}
