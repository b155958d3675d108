// What those who run a constellation make of its name, looks and rules, and how it ends. It asks who may.
import { randomUUID } from "node:crypto";
import {
  CONSTELLATION_TAGS_MAX,
  cleanTag,
  RULES_MAX,
} from "../../../../pages/constellations/basics/choices";
import { checkedPicture } from "../chats/attachments";
import type { Person } from "../people";
import { forbidden, invalid } from "../refusal";
import { pushToAll } from "../sessions";
import type { World } from "../world";
import { type Constellation, tellChanged } from "./constellation";
import type { NewConstellation } from "./founding";
import { closeDoors } from "./joining";
import { removeNebula } from "./nebulas";
import { note } from "./nightWatch/log";
import { checkCan } from "./rights";

/** What it looks like shows in its members' lists too. */
export function changeConstellation(
  world: World,
  constellation: Constellation,
  changes: Partial<NewConstellation>,
): void {
  // Neither rights nor values are checked here, so callers have to do both first.
  Object.assign(constellation, changes);
  tellChanged(world, constellation);
  pushToAll(world, constellation.members.keys(), "constellations:changed");
}

/** Null takes it away. */
export function setIcon(
  world: World,
  me: Person,
  constellation: Constellation,
  icon: Buffer | null,
): void {
  checkCan(constellation, me, "manageConstellation");
  // Null passes through unchecked and clears the icon. A picture that checkedPicture refuses by
  // throwing leaves the old one in place.
  constellation.icon = icon && checkedPicture(icon);
  // A new version for each upload tells one icon from the next, even if the same picture comes
  // again. Without an icon there is no version.
  changeConstellation(world, constellation, { iconVersion: icon && randomUUID() });
  note(world, constellation, { action: "settings_changed", actor: me });
}

/** Null takes it away. */
export function setBanner(
  world: World,
  me: Person,
  constellation: Constellation,
  banner: Buffer | null,
): void {
  checkCan(constellation, me, "manageConstellation");
  // Checked before the banner is set, so a refusal by throwing keeps the old one. Version and
  // picture live in one object and go together.
  const picture = banner && checkedPicture(banner);
  constellation.banner = picture && { version: randomUUID(), picture };
  tellChanged(world, constellation);
  note(world, constellation, { action: "settings_changed", actor: me });
}

/** Only what is given changes. */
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
  // What is given lies over what is there, so the checks below see the settings as they would be,
  // even if only one of them comes in.
  const { name, rules, tags, visibility } = { ...constellation, ...given };
  if (!name.trim()) throw invalid("Give your constellation a name.");
  if (rules.length > RULES_MAX) throw invalid(`Up to ${RULES_MAX} rules.`);
  // A tag has to come in the very form that cleanTag gives it. Any other is refused, not mended.
  if (tags.length > CONSTELLATION_TAGS_MAX || tags.some((tag) => cleanTag(tag) !== tag))
    throw invalid("Those tags won't do.");
  // Has to be worked out before changeConstellation overwrites the old visibility. If none is
  // given, both sides are the same and it is a plain change of settings.
  const action =
    visibility === constellation.visibility ? "settings_changed" : "visibility_changed";
  // Merged by itself and kept out of `given`: Object.assign would put the partial welcome in place
  // of the whole one and lose the fields that were not sent.
  constellation.welcome = { ...constellation.welcome, ...welcome };
  // The cleaned name and rules come after the spread, so they win over the raw ones. The rules "
  // Be kind " and " " are kept as just "Be kind".
  changeConstellation(world, constellation, {
    ...given,
    name: name.trim(),
    rules: rules.map((rule) => rule.trim()).filter(Boolean),
  });
  note(world, constellation, { action, actor: me });
}

/** With all that was said there. Gives what its other members were told. */
export function endConstellation(
  world: World,
  me: Person,
  constellation: Constellation,
  name: string,
): { constellationId: string; reason: "deleted" } {
  if (constellation.owner !== me) throw forbidden("Only its owner can delete it.");
  // The name has to match to the letter, as a confirmation. Case and spaces count.
  if (name !== constellation.name) throw invalid("That isn't its name.");
  // Copied into an array now, because the members are cleared below and the news at the end still
  // has to reach them.
  const others = [...constellation.members.keys()].filter((each) => each !== me);
  world.constellations.delete(constellation.id);
  closeDoors(world, constellation);
  // Before its nebulas go: nobody need hear of each.
  constellation.members.clear();
  for (const nebula of constellation.nebulas) removeNebula(world, constellation, nebula);
  const removed = { constellationId: constellation.id, reason: "deleted" } as const;
  // Goes to the saved list, without the owner, who gets no push from here. The same object is
  // handed back to the caller.
  pushToAll(world, others, "constellation:removed", removed);
  pushToAll(world, others, "constellations:changed");
  return removed;
}
