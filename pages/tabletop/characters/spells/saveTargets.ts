// Whom a spell reaches that its targets save themselves from.
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { type MapGrid, tokenCenter } from "../../rules/map";

/** The server takes no more at once. */
const TARGETS_MAX = 20;

interface Ground {
  tokens: readonly Token[];
  /** Null without a scene. */
  grid: MapGrid | null;
  isGm: boolean;
}

/**
 * The target first, then all others that stand within so many feet of its middle, even if in part. At 0 feet
 * it is the target alone.
 */
export function saveTargets(
  { tokens, grid, isGm }: Ground,
  targetId: string | null,
  feet: number,
): Token[] {
  const target = tokens.find(({ id }) => id === targetId);
  if (!target) return [];
  if (feet === 0 || !grid) return [target];

  const radius = (feet / Math.max(1, grid.feet)) * grid.size;
  const [x, y] = tokenCenter(target, grid);
  const isNear = (token: Token) => {
    const [centerX, centerY] = tokenCenter(token, grid);
    const half = (Math.min(token.w, token.h) * grid.size) / 2;
    return Math.hypot(centerX - x, centerY - y) <= radius + half - 1;
  };
  const others = tokens
    .filter(({ layer }) => layer !== "map" && (isGm || layer !== "gm"))
    .filter((token) => token !== target && isNear(token))
    .toSorted((one, other) => one.name.localeCompare(other.name));
  return [target, ...others].slice(0, TARGETS_MAX);
}
