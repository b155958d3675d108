// Who meets whom on the map, as the game master counts it.
import type { Character } from "../../../../bridge/records/tabletop/Character";
import type { TableState } from "../../../../bridge/records/tabletop/TableState";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { sheetOf } from "../../basics/sheets/sheetOf";
import { legendaryInfo } from "../../rules/encounters";
import { totalLevel, xpForCr } from "../../rules/numbers";
import type { SheetMonster } from "../../rules/sheet";

/** Of all players' characters, on the map or not. */
export const partyLevels = ({ characters }: Pick<TableState, "characters">): number[] =>
  characters.flatMap((character) => {
    const sheet = character.kind === "pc" ? sheetOf(character) : null;
    return sheet ? [Math.max(1, totalLevel(sheet))] : [];
  });

export const monsterOf = (character?: Character): SheetMonster | null =>
  character?.kind === "npc" ? (sheetOf(character)?.monster ?? null) : null;

type Scene = Pick<TableState, "tokens" | "characters">;

/** Whom each token stands for that is no part of the map. */
function standIns({ tokens, characters }: Scene): [token: Token, character: Character][] {
  const byId = new Map(characters.map((character) => [character.id, character]));
  return tokens.flatMap((token) => {
    const character = token.layer === "map" ? undefined : byId.get(token.characterId ?? "");
    return character && monsterOf(character) ? [[token, character]] : [];
  });
}

/** One for each token that stands for a monster, in sight or hidden. */
export const monstersOn = (scene: Scene): Character[] =>
  standIns(scene).map(([, character]) => character);

/** The ids of tokens in the fight that act between the turns of others. */
export function legendsIn({ combat, ...scene }: Scene & Pick<TableState, "combat">): string[] {
  if (!combat) return [];
  const fighting = new Set(combat.entries.map(({ tokenId }) => tokenId));
  return standIns(scene)
    .filter(([{ id }, character]) => fighting.has(id) && legendaryInfo(monsterOf(character)))
    .map(([{ id }]) => id);
}

export interface Kind {
  name: string;
  count: number;
  cr: number;
  /** Of all of them. */
  xp: number;
}

/** By their names, in the order in which they come. */
export function kindsOf(monsters: readonly Character[]): Kind[] {
  const kinds = new Map<string, Kind>();
  for (const character of monsters) {
    const { name } = character;
    const { cr = 0, xp = 0 } = monsterOf(character) ?? {};
    const { count, xp: others } = kinds.get(name) ?? { count: 0, xp: 0 };
    kinds.set(name, { name, count: count + 1, cr, xp: others + (xp || xpForCr(cr)) });
  }
  return [...kinds.values()];
}
