// The characters of a campaign, and who knows how much of them.
import { randomUUID } from "node:crypto";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { within } from "../../../../pages/tabletop/rules/arithmetic";
import { normalizeSheet } from "../../../../pages/tabletop/rules/normalizeSheet";
import { totalLevel } from "../../../../pages/tabletop/rules/numbers";
import { type CharacterSheet, NO_DEATH_SAVES } from "../../../../pages/tabletop/rules/sheet";
import type { Person } from "../people";
import { forbidden, invalid } from "../refusal";
import type { World } from "../world";
import { monsterBy } from "./bestiary/monsters";
import { type Campaign, checkRuns, findIn, type KeptCharacter, runs, tellAll } from "./campaign";
import { checkFile } from "./files";
import { characterOf } from "./sight";
import { putToken } from "./tokenNews";
import { withinLock } from "./withinLock";

const classLine = ({ classes }: CharacterSheet) =>
  classes.map(({ name, level }) => `${name} ${level}`).join(" / ");

/** "Halfling · Rogue 3". */
export const lineOf = (sheet: CharacterSheet): string =>
  [sheet.race, classLine(sheet)].filter(Boolean).join(" · ");

export interface NewCharacter {
  name: string;
  /** The player. */
  owner?: Person;
  /** Left out, a character without a player is the game master's. */
  kind?: KeptCharacter["kind"];
  srdMonster?: string;
  portraitFileId?: string;
  sheet?: object;
}

export function addCharacter(campaign: Campaign, given: NewCharacter): KeptCharacter {
  const { name, owner, srdMonster = null, portraitFileId = null, sheet } = given;
  const { kind = owner ? "pc" : "npc" } = given;
  const character: KeptCharacter = {
    id: randomUUID(),
    kind,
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
  campaign: Campaign,
  member: Person,
  { sheet, ...character }: KeptCharacter,
): Character {
  if (runs(campaign, member) || character.ownerId === member.id)
    return { ...character, full: true, sheet: { ...sheet } };
  const { race, hp, ac, conditions } = sheet;
  const level = totalLevel(sheet);
  const summary = { race, classLine: classLine(sheet), level, hp, ac, conditions };
  return { ...character, full: false, summary };
}

/** Monsters are known to the game master alone. */
const knows = (campaign: Campaign, member: Person, { kind }: KeptCharacter) =>
  kind === "pc" || runs(campaign, member);

export const charactersFor = (campaign: Campaign, member: Person): Character[] =>
  [...campaign.characters.values()]
    .filter((character) => knows(campaign, member, character))
    .map((character) => characterFor(campaign, member, character));

export const findCharacter = (world: World, me: Person, id: string): [Campaign, KeptCharacter] =>
  findIn(world, me, "That character isn't there anymore.", (campaign) => {
    const character = campaign.characters.get(id.toLowerCase());
    return character && knows(campaign, me, character) ? character : undefined;
  });

export const tellOfCharacter = (world: World, campaign: Campaign, character: KeptCharacter) =>
  tellAll(world, campaign, "campfire:character", (member) =>
    knows(campaign, member, character)
      ? { op: "upsert", character: characterFor(campaign, member, character) }
      : null,
  );

/** They are the first bar of each of its tokens, on every scene. */
function showHitPoints(world: World, campaign: Campaign, { id, sheet }: KeptCharacter): void {
  const { current: value, max } = sheet.hp;
  for (const scene of campaign.scenes) {
    for (const token of scene.tokens.values()) {
      const [bar, ...others] = token.bars;
      if (token.characterId !== id || !bar || (bar.value === value && bar.max === max)) continue;
      putToken(world, campaign, scene, { ...token, bars: [{ ...bar, value, max }, ...others] });
    }
  }
}

/** The one way in which a sheet changes. Nobody who has hit points is dying. */
export function putSheet(
  world: World,
  campaign: Campaign,
  character: KeptCharacter,
  sheet: CharacterSheet,
): void {
  character.sheet = sheet.hp.current > 0 ? { ...sheet, deathSaves: { ...NO_DEATH_SAVES } } : sheet;
  tellOfCharacter(world, campaign, character);
  showHitPoints(world, campaign, character);
}

/** The first bar of its token has been set by hand. */
export function takeHitPoints(world: World, campaign: Campaign, token: Token): void {
  const character = characterOf(campaign, token);
  const [bar] = token.bars;
  if (!character || bar?.value == null) return;
  const { sheet } = character;
  const max = bar.max ?? sheet.hp.max;
  const hp = { ...sheet.hp, max, current: within(0, bar.value, max) };
  putSheet(world, campaign, character, { ...sheet, hp });
}

type CharacterChange = Partial<Pick<KeptCharacter, "name" | "portraitFileId" | "ddbUrl">> & {
  sheet?: object;
};

/** The game master alone locks a sheet. */
function sheetBy(
  me: Person,
  campaign: Campaign,
  old: CharacterSheet,
  given: object,
): CharacterSheet {
  const next = normalizeSheet(given);
  if (runs(campaign, me)) return next;
  return old.locked ? withinLock(old, next) : { ...next, locked: false };
}

export function checkPlays(campaign: Campaign, me: Person, { ownerId }: KeptCharacter): void {
  if (!runs(campaign, me) && ownerId !== me.id) throw forbidden("That character isn't yours.");
}

export function changeCharacter(
  world: World,
  me: Person,
  id: string,
  { sheet, ...changes }: CharacterChange,
): Character {
  const [campaign, character] = findCharacter(world, me, id);
  checkPlays(campaign, me, character);
  checkFile(world, me, changes.portraitFileId);
  Object.assign(character, changes);
  const next = sheet ? sheetBy(me, campaign, character.sheet, sheet) : character.sheet;
  putSheet(world, campaign, character, next);
  return characterFor(campaign, me, character);
}

interface Wanted extends Omit<NewCharacter, "name" | "owner"> {
  kind: KeptCharacter["kind"];
  name?: string;
}

/** A player makes their own. Those of the game master have no player yet, or never. */
export function createCharacter(
  world: World,
  me: Person,
  campaign: Campaign,
  { name, srdMonster, ...wanted }: Wanted,
): Character {
  if (wanted.kind === "npc") checkRuns(campaign, me);
  checkFile(world, me, wanted.portraitFileId);
  const monster = srdMonster === undefined ? null : monsterBy(srdMonster);
  const called = name?.trim() || monster?.name;
  if (!called) throw invalid("Give them a name first.");
  const character = addCharacter(campaign, {
    ...monster,
    ...wanted,
    name: called,
    srdMonster,
    owner: runs(campaign, me) ? undefined : me,
  });
  tellOfCharacter(world, campaign, character);
  return characterFor(campaign, me, character);
}
