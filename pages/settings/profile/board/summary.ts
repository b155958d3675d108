/*
 * Turns the tiles being edited into something to show: a short line of text for a row, or the full
 * tile for the preview. Both look up constellations by id in the same list of own cards, but
 * differ when one is missing: the text falls back to a general name, the preview drops the tile.
 */
import type {
  BoardConstellation,
  BoardSourceTile,
  BoardTile,
} from "../../../../bridge/records/Board";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { cut } from "../../../foundation/text/cut";

/**
 * A note of 34 fits whole; one of 35 is cut and gets an ellipsis.
 */
const NOTE_SHOWN = 34;

type Mine = readonly ConstellationCard[];

const findIn = (mine: Mine, constellationId: string) =>
  mine.find(({ id }) => id === constellationId);

/** What is on a tile, in a few words. */
export function summaryOf(tile: BoardSourceTile, mine: Mine): string {
  // There is no default, so with strict checks a new kind of tile fails to compile until it has a
  // text.
  switch (tile.kind) {
    case "games":
      return tile.games.map(({ name }) => name).join(", ");
    case "note":
      return tile.text.length > NOTE_SHOWN ? `${cut(tile.text, NOTE_SHOWN)}…` : tile.text;
    case "constellation":
      return findIn(mine, tile.constellationId)?.name ?? "A constellation";
    case "into":
      return `${tile.tags.length} ${tile.tags.length === 1 ? "thing" : "things"}`;
    case "playing":
      return "The game you’re in right now";
  }
}

/**
 * Visibility comes after the spread to override the card's own: "approval" stays, everything else
 * becomes "public".
 */
const shownTo = (card: ConstellationCard): BoardConstellation => ({
  ...card,
  visibility: card.visibility === "approval" ? "approval" : "public",
  joined: true,
});

/** What the server adds to the games on a board: covers and play times. */
const shownGames = (shown: readonly BoardTile[]) =>
  new Map(
    shown
      .flatMap((tile) => (tile.kind === "games" ? tile.games : []))
      .map((game) => [game.key, game]),
  );

/** The tiles as a board shows them, without constellations that are not known. */
export function previewTiles(
  board: readonly BoardSourceTile[],
  shown: readonly BoardTile[],
  mine: Mine,
): BoardTile[] {
  const known = shownGames(shown);
  return board.flatMap((tile): BoardTile[] => {
    switch (tile.kind) {
      case "games":
        // A game added since the last save is not in the map and appears as picked, without what
        // the server adds.
        return [{ ...tile, games: tile.games.map((game) => known.get(game.key) ?? game) }];
      case "playing":
        return [{ ...tile, game: null, cover: null }];
      case "constellation": {
        const card = findIn(mine, tile.constellationId);
        // The empty array makes flatMap leave the tile out.
        return card ? [{ ...tile, constellation: shownTo(card) }] : [];
      }
      default:
        return [tile];
    }
  });
}
