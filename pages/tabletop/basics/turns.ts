// Whose turn it is, and for whom a fight waits.
import type { Fighter } from "../../../bridge/records/tabletop/Combat";
import type { Token } from "../../../bridge/records/tabletop/Token";
import type { CfContextValue } from "./cf";
import { controls } from "./who";

export const fighterToken = (
  { t }: Pick<CfContextValue, "t">,
  { tokenId }: Fighter,
): Token | undefined => t.tokens.find(({ id }) => id === tokenId);

/** Mine to play: a game master steers all, but that makes none of them their own. */
export function isMine({ t, me }: CfContextValue, fighter: Fighter): boolean {
  const token = fighterToken({ t }, fighter);
  return token !== undefined && controls({ t, me, isGm: false }, token);
}

/** Mine that have not rolled for initiative yet. */
export function unrolledOf(cf: CfContextValue): Fighter[] {
  const { combat } = cf.t;
  if (!combat?.rolling) return [];
  return combat.entries.filter((fighter) => fighter.init === null && isMine(cf, fighter));
}

export const currentOf = ({ t }: Pick<CfContextValue, "t">): Token | undefined =>
  t.tokens.find(({ id }) => id === t.combat?.current);

export function isMyTurn(cf: CfContextValue): boolean {
  const current = currentOf(cf);
  return !cf.isGm && current !== undefined && controls(cf, current);
}
