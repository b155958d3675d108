import type {
  BoardConstellation,
  BoardSourceTile,
  BoardTile,
} from "../../../../bridge/records/Board";
import type { ConstellationCard } from "../../../../bridge/records/Constellation";

const NOTE_SHOWN = 34;

type Mine = readonly ConstellationCard[];

const findIn = (mine: Mine, constellationId: string) =>
  mine.find(({ id }) => id === constellationId);

/** What is on a tile, in a few words. */
export function summaryOf(tile: BoardSourceTile, mine: Mine): string {
  switch (tile.kind) {
    case "games":
      return tile.games.map(({ name }) => name).join(", ");
    case "note":
      return tile.text.length > NOTE_SHOWN ? `${tile.text.slice(0, NOTE_SHOWN)}…` : tile.text;
    case "constellation":
      return findIn(mine, tile.constellationId)?.name ?? "A constellation";
    case "into":
      return `${tile.tags.length} ${tile.tags.length === 1 ? "thing" : "things"}`;
    case "playing":
      return "The game you’re in right now";
  }
}

const shownTo = (card: ConstellationCard): BoardConstellation => ({
  ...card,
  visibility: card.visibility === "approval" ? "approval" : "public",
  joined: true,
});

/** The tiles as a board shows them, without constellations that are not known. */
export const previewTiles = (board: readonly BoardSourceTile[], mine: Mine): BoardTile[] =>
  board.flatMap((tile): BoardTile[] => {
    if (tile.kind === "playing") return [{ kind: "playing", game: null, cover: null }];
    if (tile.kind !== "constellation") return [tile];
    const card = findIn(mine, tile.constellationId);
    return card ? [{ kind: "constellation", constellation: shownTo(card) }] : [];
  });
