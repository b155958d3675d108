// How far the creature whose turn it is may still go.
import { useCf } from "./cf";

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

/** Null where nothing of it is for me to know. */
export const useMovement = (): TurnMovement | null => useCf(() => null);
