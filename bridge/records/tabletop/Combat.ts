export interface Fighter {
  tokenId: string;
  name: string;
  /** Null until it is rolled. */
  init: number | null;
  /** From the players. */
  hidden: boolean;
  /** A player rolls for it. */
  player: boolean;
  /** In feet, in this turn. */
  moved?: number;
  dashed?: boolean;
  /** There is a move to take back. */
  lastMove?: unknown;
  /** In this round. */
  legendaryUsed?: number;
}

export interface Combat {
  /** In the order of their turns. */
  entries: Fighter[];
  /** Whose turn it is, among them. */
  turn: number;
  current: string | null;
  round: number;
  /** The fight has not begun: initiative is being rolled. */
  rolling: boolean;
}

/** A hit that waits for the game master. */
export interface PendingDamage {
  id: string;
  amount: number;
  damageType: string | null;
  crit: boolean;
  attackerTokenId: string | null;
  targetTokenId: string | null;
}

/** What came of an attack. */
export interface Hit {
  attackerTokenId: string | null;
  targetTokenId: string;
  kind: "melee" | "ranged" | "spell";
  miss: boolean;
  crit: boolean;
  amount: number;
  /** From me. */
  amountHidden: boolean;
  bloodied: boolean;
  defeated: boolean;
  /** The save that keeps the target's concentration. */
  concentrationDc: number | null;
}
