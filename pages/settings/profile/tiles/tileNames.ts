/*
 * Gives each kind of tile its heading; a kind added to BoardSourceTile will not compile until
 * named here.
 */
import type { BoardSourceTile } from "../../../../bridge/records/Board";

export type TileKind = BoardSourceTile["kind"];

export const TILE_NAMES: Record<TileKind, string> = {
  games: "Favorite games",
  constellation: "A constellation I love",
  note: "Note",
  into: "I’m into",
  playing: "Currently playing",
};
