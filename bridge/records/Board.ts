/** Enough of a constellation to name it and draw its icon. */
export interface ConstellationMark {
  id: string;
  name: string;
  color: string;
  iconVersion: string | null;
}

export interface BoardGame {
  key: string;
  name: string;
  /** The id of the cover picture. */
  cover?: string | null;
  /** Play time, which the server fills in. */
  seconds?: number;
}

export interface BoardConstellation extends ConstellationMark {
  memberCount: number;
  visibility: "public" | "approval";
  /** The viewer is a member. */
  joined: boolean;
}

type WrittenTile =
  | { kind: "games"; games: BoardGame[] }
  | { kind: "note"; text: string }
  | { kind: "into"; tags: string[] };

/** A tile of a profile's board, as it is shown. */
export type BoardTile =
  | WrittenTile
  | { kind: "constellation"; constellation: BoardConstellation }
  | { kind: "playing"; game: string | null; cover: string | null };

/** The same tile as its owner edits and sends it. */
export type BoardSourceTile =
  WrittenTile | { kind: "constellation"; constellationId: string } | { kind: "playing" };
