/*
 * Shows one set of board tiles twice: at 600 px with handlers that do nothing, and at 360 px as a
 * preview without handlers. The tiles are constant, so any difference between the two comes from
 * the props and the width.
 */
import type { BoardTile } from "../../../bridge/records/Board";
import { BoardGrid } from "../../people/board/BoardGrid";
import { Specimen } from "../Specimen";

const HOUR = 3600;

/**
 * The three games differ in their data: a cover and 412 hours, 45 minutes (2700 seconds) without a
 * cover field, and a null cover without a time. The last tile is `playing` with no game.
 */
const TILES: BoardTile[] = [
  {
    kind: "games",
    games: [
      { key: "tidewater", name: "Tidewater Valley", cover: "1", seconds: 412 * HOUR },
      { key: "lanterns", name: "Lanterns of the Deep", seconds: 2700 },
      { key: "chess", name: "Chess", cover: null },
    ],
  },
  { kind: "note", text: "Tea first, then one more run. Ask me about moths 🦋" },
  {
    kind: "constellation",
    constellation: {
      id: "1",
      name: "Night walkers",
      color: "violet",
      iconVersion: null,
      memberCount: 1284,
      visibility: "approval",
      joined: false,
    },
  },
  { kind: "into", tags: ["Co-op", "Long walks", "Synths", "Moths 🦋", "Slow mornings"] },
  { kind: "playing", game: "Tidewater Valley", cover: "1" },
  { kind: "playing", game: null, cover: null },
];

export function Section() {
  const board = { tiles: TILES, name: "Mira" };
  return (
    <>
      <Specimen title="On a profile">
        <div style={{ width: 600 }}>
          <BoardGrid {...board} onOpenConstellation={() => {}} onAllGames={() => {}} />
        </div>
      </Specimen>
      <Specimen title="Beside its editor">
        <div style={{ width: 360 }}>
          <BoardGrid {...board} preview />
        </div>
      </Specimen>
    </>
  );
}
