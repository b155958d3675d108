import type { BoardTile } from "../../../bridge/records/Board";

interface Props {
  tiles: readonly BoardTile[];
  /** The display name of whose board it is. */
  name: string;
  onOpenConstellation?: (constellationId: string) => void;
  /** Leads to all of the person's games. */
  onAllGames?: () => void;
  /** Smaller, and nothing on it can be pressed. */
  preview?: boolean;
}

export function BoardGrid(_: Props) {
  return null;
}
