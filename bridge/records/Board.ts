import {
  amount,
  anyOf,
  count,
  flag,
  id,
  listOf,
  nullable,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  text,
} from "../shape";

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

export const constellationMark = shape<ConstellationMark>({
  id,
  name: text,
  color: or(id, "ember"),
  iconVersion: orNull(id),
});

const boardGame = shape<BoardGame>({
  key: text,
  name: text,
  cover: nullable(id),
  seconds: optional(amount),
});

type Tile<Kind, Of = BoardTile> = Extract<Of, { kind: Kind }>;

const writtenTiles = [
  shape<Tile<"games">>({ kind: oneOf("games"), games: listOf(boardGame) }),
  shape<Tile<"note">>({ kind: oneOf("note"), text }),
  shape<Tile<"into">>({ kind: oneOf("into"), tags: listOf(text) }),
];

export const boardTile = anyOf(
  ...writtenTiles,
  shape<Tile<"constellation">>({
    kind: oneOf("constellation"),
    constellation: shape<BoardConstellation>({
      ...constellationMark.fields,
      memberCount: count,
      visibility: or(oneOf("public", "approval"), "approval"),
      joined: or(flag, false),
    }),
  }),
  shape<Tile<"playing">>({ kind: oneOf("playing"), game: orNull(text), cover: orNull(id) }),
);

export const boardSourceTile = anyOf(
  ...writtenTiles,
  shape<Tile<"constellation", BoardSourceTile>>({
    kind: oneOf("constellation"),
    constellationId: id,
  }),
  shape<Tile<"playing", BoardSourceTile>>({ kind: oneOf("playing") }),
);
