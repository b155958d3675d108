// How far the creature whose turn it is may still go. The server counts its feet.
import { useShallow } from "zustand/react/shallow";
import type { Fighter } from "../../../bridge/records/tabletop/Combat";
import type { TableState } from "../../../bridge/records/tabletop/TableState";
import type { CharacterSheet } from "../rules/sheet";
import { type CfContextValue, useCf } from "./cf";
import { sheetOf } from "./sheets/sheetOf";
import { controls } from "./who";

export interface TurnMovement {
  tokenId: string;
  /** All in feet. */
  speed: number;
  moved: number;
  dashed: boolean;
  /** Below 0 once it has gone too far. */
  left: number;
  /** What a dash would add. */
  dashExtra: number;
}

const USUAL_SPEED = 30;
const NO_MOVE_CONDITIONS = [
  "grappled",
  "restrained",
  "paralyzed",
  "petrified",
  "stunned",
  "unconscious",
];

export function speedFor(sheet: CharacterSheet | null, conditions: readonly string[]): number {
  const isHeld = conditions.some((each) => NO_MOVE_CONDITIONS.includes(each.toLowerCase()));
  return isHeld ? 0 : (sheet?.speed ?? USUAL_SPEED);
}

export const moveBudget = (speed: number, dashed: boolean): number => (dashed ? 2 * speed : speed);

/** Whose turn it is. */
export function fighterOf({ combat }: TableState): Fighter | null {
  const fighter = combat?.entries[combat.turn];
  return fighter && fighter.tokenId === combat?.current ? fighter : null;
}

/** For the game master, and for whoever plays it. */
export function movementOf(cf: CfContextValue): TurnMovement | null {
  const { tokens, characters } = cf.t;
  const fighter = fighterOf(cf.t);
  const token = fighter && tokens.find(({ id }) => id === fighter.tokenId);
  if (!token || !controls(cf, token)) return null;
  const character = characters.find(({ id }) => id === token.characterId);
  const speed = speedFor(sheetOf(character), token.conditions);
  const { moved = 0, dashed = false } = fighter;
  return {
    tokenId: token.id,
    speed,
    moved,
    dashed,
    left: moveBudget(speed, dashed) - moved,
    dashExtra: dashed ? 0 : speed,
  };
}

/** Null where nothing of it is for me to know. */
export const useMovement = (): TurnMovement | null => useCf(useShallow(movementOf));
