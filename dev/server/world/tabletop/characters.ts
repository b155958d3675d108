// The characters of a campaign, and who knows how much of them.
import { randomUUID } from "node:crypto";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { normalizeSheet } from "../../../../pages/tabletop/rules/normalizeSheet";
import { totalLevel } from "../../../../pages/tabletop/rules/numbers";
import type { CharacterSheet } from "../../../../pages/tabletop/rules/sheet";
import type { Person } from "../people";
import { forbidden, notFound } from "../refusal";
import type { World } from "../world";
import { type Campaign, campaigns, isMember, type KeptCharacter, tellAll } from "./campaign";
import { checkFile } from "./files";

const classLine = ({ classes }: CharacterSheet) =>
  classes.map(({ name, level }) => `${name} ${level}`).join(" / ");

/** "Halfling · Rogue 3". */
export const lineOf = (sheet: CharacterSheet): string =>
  [sheet.race, classLine(sheet)].filter(Boolean).join(" · ");

export interface NewCharacter {
  name: string;
  /** The player; a character without one is the game master's. */
  owner?: Person;
  srdMonster?: string;
  portraitFileId?: string;
  sheet?: object;
}

export function addCharacter(campaign: Campaign, given: NewCharacter): KeptCharacter {
  const { name, owner, srdMonster = null, portraitFileId = null, sheet } = given;
  const character: KeptCharacter = {
    id: randomUUID(),
    kind: owner ? "pc" : "npc",
    name,
    ownerId: owner?.id ?? null,
    portraitFileId,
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
const knows = ({ gm }: Campaign, member: Person, { kind }: KeptCharacter) =>
  kind === "pc" || member === gm;

export const charactersFor = (campaign: Campaign, member: Person): Character[] =>
  [...campaign.characters.values()]
    .filter((character) => knows(campaign, member, character))
    .map((character) => characterFor(campaign, member, character));

export function findCharacter(world: World, me: Person, id: string): [Campaign, KeptCharacter] {
  for (const campaign of campaigns(world).values()) {
    const character = campaign.characters.get(id.toLowerCase());
    if (character && isMember(campaign, me) && knows(campaign, me, character))
      return [campaign, character];
  }
  throw notFound("That character isn't there anymore.");
}

export const tellOfCharacter = (world: World, campaign: Campaign, character: KeptCharacter) =>
  tellAll(world, campaign, "campfire:character", (member) =>
    knows(campaign, member, character)
      ? { op: "upsert", character: characterFor(campaign, member, character) }
      : null,
  );

type CharacterChange = Partial<Pick<KeptCharacter, "name" | "portraitFileId" | "ddbUrl">> & {
  sheet?: object;
};

/** The game master locks a sheet: then its player changes neither armor class nor most hit points. */
function sheetBy(me: Person, { gm }: Campaign, old: CharacterSheet, given: object): CharacterSheet {
  const next = normalizeSheet(given);
  if (me === gm) return next;
  const { locked, ac, hp } = old;
  if (!locked) return { ...next, locked };
  const { current, temp } = next.hp;
  return { ...next, locked, ac, hp: { max: hp.max, current: Math.min(current, hp.max), temp } };
}

export function changeCharacter(
  world: World,
  me: Person,
  id: string,
  { sheet, ...changes }: CharacterChange,
): Character {
  const [campaign, character] = findCharacter(world, me, id);
  if (me !== campaign.gm && character.ownerId !== me.id)
    throw forbidden("That character isn't yours.");
  checkFile(world, me, changes.portraitFileId);
  Object.assign(character, changes);
  if (sheet) character.sheet = sheetBy(me, campaign, character.sheet, sheet);
  tellOfCharacter(world, campaign, character);
  return characterFor(campaign, me, character);
}
