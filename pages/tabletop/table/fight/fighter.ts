// What the order of turns knows of a fighter's token.
import type { Combat, Fighter } from "../../../../bridge/records/tabletop/Combat";
import type { TokenBar } from "../../../../bridge/records/tabletop/Token";
import type { CfContextValue } from "../../basics/cf";
import { fighterToken, isMine } from "../../basics/turns";
import { isParty } from "../../basics/who";
import { HP_STATE_NAMES } from "../../rules/numbers";
import { barPct, ringFor } from "../map/token/looks";

/** Null for health that I may not know, or that nobody counts. */
export function hpOf(bar: TokenBar | null | undefined): { percent: number; text: string } | null {
  if (!bar) return null;
  const { value, max, state } = bar;
  if (value !== null && max) return { percent: barPct(bar), text: `${value} / ${max} HP` };
  return state ? { percent: barPct(bar), text: HP_STATE_NAMES[state] } : null;
}

export function looksOf(cf: CfContextValue, fighter: Fighter) {
  const token = fighterToken(cf, fighter);
  return {
    /** On the map that shows. */
    isHere: token !== undefined,
    isMine: isMine(cf, fighter),
    imageFileId: token?.imageFileId,
    colors: ringFor(
      token?.characterId ?? fighter.tokenId,
      token ? isParty(cf.t.characters, token) : fighter.player,
    ),
  };
}

/** Not its bar, which is another one at each step of a drag. */
export const healthOf = (cf: CfContextValue, fighter: Fighter) =>
  hpOf(fighterToken(cf, fighter)?.bars[0]);

export const hasFighter = (fight: Combat | null, tokenId: string): boolean =>
  fight?.entries.some((each) => each.tokenId === tokenId) === true;
