// The characters of a campaign, and who knows how much of them.
import { randomUUID } from "node:crypto";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { normalizeSheet } from "../../../../pages/tabletop/rules/normalizeSheet";
import { totalLevel } from "../../../../pages/tabletop/rules/numbers";
import type { CharacterSheet } from "../../../../pages/tabletop/rules/sheet";
import type { Person } from "../people";
import { forbidden, notFound } from "../refusal";
import type { World } from "../world";
import { type Campaign, campaigns, type KeptCharacter, membersOf, tellAll } from "./campaign";

const classLine = ({ classes }: CharacterSheet) =>
  classes.map(({ name, level }) => `${name} ${level}`).join(" / ");

/** "Halfling · Rogue 3". */
export const lineOf = (sheet: CharacterSheet): string =>
  [sheet.race, classLine(sheet)].filter(Boolean).join(" · ");

export function addCharacter(
  campaign: Campaign,
  given: { name: string; owner?: Person; srdMonster?: string; sheet?: object },
): KeptCharacter {
  const { name, owner, srdMonster = null, sheet } = given;
  const character: KeptCharacter = {
    id: randomUUID(),
    kind: owner ? "pc" : "npc",
    name,
    ownerId: owner?.id ?? null,
    portraitFileId: null,
    ddbUrl: null,
    srdMonster,
    sheet: normalizeSheet(sheet),
  };
  campaign.characters.set(character.id, character);
  return character;
}

export function characterFor(
  { gm }: Campaign,
  member: Person,
  { sheet, ...character }: KeptCharacter,
): Character {
  if (member === gm || character.ownerId === member.id)
    return { ...character, full: true, sheet: { ...sheet } };
  const { race, hp, ac, conditions } = sheet;
  const level = totalLevel(sheet);
  const summary = { race, classLine: classLine(sheet), level, hp, ac, conditions };
  return { ...character, full: false, summary };
}

/** Monsters are known to the game master alone. */
export const charactersFor = (campaign: Campaign, member: Person): Character[] =>
  [...campaign.characters.values()]
    .filter(({ kind }) => kind === "pc" || member === campaign.gm)
    .map((character) => characterFor(campaign, member, character));

export function findCharacter(world: World, me: Person, id: string): [Campaign, KeptCharacter] {
  for (const campaign of campaigns(world).values()) {
    const character = campaign.characters.get(id.toLowerCase());
    if (character && membersOf(campaign).includes(me)) return [campaign, character];
  }
  throw notFound("That character isn't there anymore.");
}

export function changeCharacter(
  world: World,
  me: Person,
  id: string,
  changes: Partial<Pick<KeptCharacter, "name" | "portraitFileId">> & { sheet?: object },
): Character {
  const [campaign, character] = findCharacter(world, me, id);
  if (me !== campaign.gm && character.ownerId !== me.id)
    throw forbidden("That character isn't yours.");
  const { sheet, ...rest } = changes;
  Object.assign(character, rest, sheet && { sheet: normalizeSheet(sheet) });
  tellAll(world, campaign, "campfire:character", (member) =>
    character.kind === "pc" || member === campaign.gm
      ? { op: "upsert", character: characterFor(campaign, member, character) }
      : null,
  );
  return characterFor(campaign, me, character);
}
