// What a game master does with a creature from its stat block. Nobody else sees any of its rolls.
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { cut } from "../../../foundation/text/cut";
import { createCharacter } from "../../basics/actions/characters";
import { rollDice } from "../../basics/actions/rolling";
import { attackAs, type Strike } from "../../basics/actions/striking";
import type { Cf, CfContextValue } from "../../basics/cf";
import type { usePlace } from "../../basics/placing/usePlace";
import { attackExpressions } from "../../rules/attacks";
import { hitPointFormula } from "../../rules/hitPoints";
import { sizeCells } from "../../rules/numbers";
import type { CharacterSheet, SheetAttack, SheetHp } from "../../rules/sheet";

const NAME_MAX = 60;

export interface Creature {
  name: string;
  sheet: CharacterSheet;
  /** The monster of the rules that it is, or was made from. */
  slug: string | null;
  /** One of the campaign, where it is no mere monster of the rules. */
  character: Extract<Character, { full: true }> | null;
  /** Of a monster of the rules: the hit points that were rolled for those to come. */
  rerolled: number | null;
}

export const rollSecretly = (cf: Cf, { name, character }: Creature, what: string, dice: string) =>
  rollDice(cf, dice, { label: `${name}: ${what}`, characterId: character?.id, share: "gm" });

/** Null for a creature that is not on the map. */
export function attackerFor({ t, selectedId, tokenOf }: CfContextValue, { character }: Creature) {
  if (!character) return null;
  const isSelected = (token: { id: string; characterId: string | null }) =>
    token.id === selectedId && token.characterId === character.id;
  return tokenOf(character.id) ?? t.tokens.find(isSelected) ?? null;
}

function lineFor({ attack, target, isFar, hit, crit }: Strike): string | null {
  if (hit === null) return null;
  return hit
    ? `${attack} hits ${target}${crit ? " (critical)" : ""}.`
    : `${attack} misses${isFar ? " (long range)" : ""}.`;
}

/** Ends with the answer to an attack; a plain roll keeps nobody from the next. */
export async function rollToHit(cf: Cf, creature: Creature, attack: SheetAttack): Promise<void> {
  const { character, sheet } = creature;
  const attacker = attackerFor(cf.getState(), creature);
  if (!character || !attacker) {
    const { toHit } = attackExpressions(sheet, attack);
    void rollSecretly(cf, creature, `${attack.name} to hit`, toHit);
    return;
  }
  await attackAs(cf, {
    characterId: character.id,
    attacker,
    attack,
    isSecret: true,
    tell: lineFor,
    fallback() {},
  });
}

const full = (points: number): SheetHp => ({ current: points, max: points, temp: 0 });

const saveHp = (cf: Cf, id: string, points: number, tell: (message: string) => void) =>
  cf.getState().ctl.sheets.save(id, (sheet) => ({ ...sheet, hp: full(points) }), tell);

/** At least one. Null when nothing was rolled. */
export async function rollHitPoints(cf: Cf, creature: Creature): Promise<number | null> {
  const formula = hitPointFormula(creature.sheet);
  const roll = formula && (await rollSecretly(cf, creature, "hit points", formula));
  return roll ? Math.max(1, roll.total) : null;
}

/** For one of the campaign: they stand on its sheet. */
export async function giveHitPoints(
  cf: Cf,
  { id, name }: Character,
  points: number,
): Promise<void> {
  const { say } = cf.getState();
  if (await saveHp(cf, id, points, say)) say(`${name} has ${points} hit points now.`);
}

/** Another one, which belongs to the campaign. `tell` hears when it lacks the hit points that were rolled. */
async function copyOf(
  cf: Cf,
  { name, sheet, character, slug, rerolled }: Creature,
  tell: (message: string) => void,
  newName?: string,
): Promise<Character | null> {
  if (character) {
    const { portraitFileId } = character;
    return createCharacter(cf, {
      kind: "npc",
      name: newName ?? name,
      sheet: { ...character.sheet, hp: full(sheet.hp.max) },
      ...(portraitFileId && { portraitFileId }),
    });
  }
  const copy = await createCharacter(cf, { kind: "npc", srdMonster: slug ?? undefined });
  if (copy && rerolled !== null) await saveHp(cf, copy.id, rerolled, tell);
  return copy;
}

export function editableCopy(cf: Cf, creature: Creature): Promise<Character | null> {
  const { name, character } = creature;
  const newName = character ? cut(`${name} (copy)`, NAME_MAX) : undefined;
  return copyOf(cf, creature, cf.getState().say, newName);
}

function placedLine(name: string, count: number, hidden: boolean): string {
  if (count === 1) return `${name} is on the map${hidden ? " (hidden)" : ""}.`;
  return `${count} × ${name} on the map${hidden ? ", hidden from players" : ""}.`;
}

/** One after another: each finds its place beside the last. The first is the creature itself, where it is not there yet. */
export async function placeSome(
  cf: Cf,
  place: ReturnType<typeof usePlace>,
  creature: Creature,
  count: number,
  hidden: boolean,
): Promise<void> {
  const { t, tokenOf, say } = cf.getState();
  const sceneId = t.scene?.id;
  if (!sceneId) return say("Make a scene first.");
  const { name, sheet, character } = creature;
  const options = { cells: sizeCells(sheet.size), hidden, select: count === 1, sceneId };
  const itself = character && !tokenOf(character.id) ? character : null;
  let problem: string | null = null;
  const note = (message: string) => {
    problem = message;
  };

  let placed = 0;
  while (placed < count) {
    const next = (placed === 0 && itself) || (await copyOf(cf, creature, note));
    const picture = next?.portraitFileId;
    const token =
      next &&
      (await place({ characterId: next.id, ...(picture && { imageFileId: picture }) }, options));
    if (!token) {
      problem = cf.getState().message;
      break;
    }
    placed++;
  }
  // Whoever has gone on to another scene has been told so.
  if (placed === 0 || cf.getState().t.scene?.id !== sceneId) return;
  say([placedLine(name, placed, hidden), problem].filter(Boolean).join(" "));
}
