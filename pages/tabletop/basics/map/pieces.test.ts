import { expect, test } from "vitest";
import type { KeptMap } from "../../../../bridge/records/tabletop/Scene";
import { aSession } from "../../../../tests/pages/signIn";
import { aUser } from "../../../../tests/records";
import { startSession } from "../../../foundation/answers/session";
import type { BuiltPiece, PieceKind } from "../../rules/builtMap";
import { DEFAULT_GRID } from "../../rules/map";
import { boxOf, piecesIn, resizedBox, resizePiece } from "./pieceBoxes";
import { copyPieces, pastePieces } from "./pieceClipboard";
import {
  existing,
  findPiece,
  listOf,
  mapPieces,
  moveDelta,
  describe as nameOf,
  omit,
  type PieceRef,
  translate,
} from "./pieces";

const ref = (kind: PieceKind, id: string): PieceRef => ({ kind, id });

const room = {
  id: "f1",
  points: [
    [0, 0],
    [140, 0],
    [140, 70],
  ],
  material: "wood",
  layer: "l1",
  echo: 3,
};
const gate = {
  id: "w1",
  points: [
    [33, 33],
    [33, 103],
  ],
  door: { state: "barred", key: "brass" },
  hidden: true,
};
const chest = { id: "o1", kind: "chest", x: 70, y: 0, w: 70, h: 35, rotation: 90 };
const note = { id: "n1", x: 100, y: 50, text: "Trap" };
const curtain = { id: "w2", curve: "soft" };

/** By a later version of the game, which knows more. */
const MAP: KeptMap = {
  floors: [room],
  walls: [curtain, gate, null],
  objects: [chest],
  notes: [note],
  layers: [{ id: "l1", name: "Cellar", hidden: true }],
  weather: "rain",
};

test("changes only what it was told to, and keeps what it doesn't know", () => {
  const refs = [ref("walls", "w1"), ref("walls", "w2"), ref("notes", "n1"), ref("terrain", "t1")];
  const moved = mapPieces(MAP, refs, (piece) =>
    "text" in piece ? null : translate(omit(piece, "hidden"), 10.5, -0.5),
  );
  const shown = {
    id: "w1",
    points: [
      [44, 33],
      [44, 103],
    ],
    door: { state: "barred", key: "brass" },
  };
  expect(moved).toStrictEqual({ ...MAP, walls: [curtain, shown, null], notes: [], terrain: [] });
  expect(moved.floors).toBe(MAP.floors);
  expect(listOf(moved, "floors")[0]).toBe(listOf(MAP, "floors")[0]);

  const open = (piece: BuiltPiece) => ({ ...piece, door: { state: "open" as const } });
  expect(mapPieces(MAP, [ref("walls", "w1")], open).walls).toStrictEqual([
    curtain,
    { ...gate, door: { state: "open", key: "brass" } },
    null,
  ]);
});

test("finds what is there and can be drawn", () => {
  const refs = [ref("notes", "n1"), ref("walls", "w2"), ref("notes", "o1"), ref("floors", "f1")];
  expect(existing(MAP, refs)).toEqual([refs[0], refs[3]]);
  expect([findPiece(MAP, ref("terrain", "t1")), findPiece(MAP, ref("notes", "n1"))]).toEqual([
    undefined,
    note,
  ]);
});

test("a group moves as its first piece snaps", () => {
  const refs = [ref("walls", "gone"), ref("walls", "w1"), ref("objects", "o1")];
  expect([
    moveDelta(MAP, refs, 10, 0, DEFAULT_GRID, false),
    moveDelta(MAP, refs, 10.5, -0.5, DEFAULT_GRID, true),
    moveDelta(MAP, [], 10.5, 0, DEFAULT_GRID, false),
  ]).toEqual([
    [2, 2],
    [11, 0],
    [11, 0],
  ]);
});

test("picks what lies wholly between two corners", () => {
  const inBox = (x: number, y: number, withNotes = true) =>
    piecesIn(MAP, [x, y], [0, 0], withNotes).map(({ id }) => id);
  expect([inBox(140, 103), inBox(140, 103, false), inBox(139, 103)]).toEqual([
    ["f1", "w1", "o1", "n1"],
    ["f1", "w1", "o1"],
    ["w1", "n1"],
  ]);
  expect(listOf(MAP, "notes").map(boxOf)).toEqual([{ x: 86, y: 36, w: 28, h: 28 }]);
});

const box = (x: number, y: number, w: number, h: number) => ({ x, y, w, h });

test("a box turns over when its corner is dragged past the other, and never closes", () => {
  const wide = box(0, 0, 100, 50);
  expect([
    resizedBox(wide, "se", [5, 3], DEFAULT_GRID, true),
    resizedBox(wide, "nw", [150, 80], DEFAULT_GRID, true),
    resizedBox(wide, "ne", [-5, 48], DEFAULT_GRID, true),
    resizedBox(wide, "sw", [40, 90], DEFAULT_GRID, false),
    resizedBox(box(33, 0, 0, 70), "se", [90, 140], DEFAULT_GRID, false),
  ]).toEqual([
    box(0, 0, 10, 10),
    box(100, 50, 50, 30),
    box(-10, 40, 10, 10),
    box(35, 0, 65, 105),
    box(33, 0, 0, 140),
  ]);
});

test("a piece fills its new box", () => {
  const fill = (kind: PieceKind, next: ReturnType<typeof box>) =>
    listOf(MAP, kind).map((piece) => boxOf(resizePiece(piece, boxOf(piece), next)));
  expect(fill("floors", box(10, 10, 70, 35))).toEqual([box(10, 10, 70, 35)]);
  expect(fill("walls", box(33, 0, 0, 35))).toEqual([box(33, 0, 0, 35)]);
  expect(fill("objects", box(5, 5, 0, 20))).toEqual([box(5, 5, 1, 20)]);
});

test("pastes one cell further on each time, and for nobody else", () => {
  const signIn = (id: string) => startSession(aSession(aUser({ id })));
  signIn("mira");
  expect(pastePieces(MAP, DEFAULT_GRID)).toBe(null);
  expect(copyPieces(MAP, [ref("floors", "f1"), ref("walls", "gone")])).toBe(1);

  const pasted = (into: KeptMap) => {
    const {
      map,
      refs: [added],
    } = pastePieces(into, DEFAULT_GRID) ?? { map: {}, refs: [] };
    const floors = map.floors as (typeof room)[];
    expect(added).toEqual(ref("floors", floors.at(-1)?.id ?? ""));
    return floors.at(-1);
  };
  const { id: _id, layer: _layer, ...rest } = room;
  const id = expect.stringMatching(/^f\w{13}$/);
  expect(pasted(MAP)).toStrictEqual({
    ...room,
    id,
    points: [
      [70, 70],
      [210, 70],
      [210, 140],
    ],
  });
  // That map has no such layer.
  expect(pasted({})).toStrictEqual({
    ...rest,
    id,
    points: [
      [140, 140],
      [280, 140],
      [280, 210],
    ],
  });
  copyPieces(MAP, [ref("floors", "f1")]);
  expect(pasted(MAP)?.points[0]).toEqual([70, 70]);

  signIn("noor");
  expect(pastePieces(MAP, DEFAULT_GRID)).toBe(null);
});

test("names pieces for lists", () => {
  const label = (id: string) => id.toUpperCase();
  const points: [number, number][] = [];
  expect([
    nameOf({ id: "f", points, material: "" }, "floors", label),
    nameOf({ id: "w", points }, "walls", label),
    nameOf({ id: "w", points, door: { state: "open" } }, "walls", label),
    nameOf({ id: "o", kind: "chest", x: 0, y: 0, w: 1, h: 1, rotation: 0 }, "objects", label),
    nameOf({ id: "t", points, kind: "water" }, "terrain", label),
  ]).toEqual(["STONE room", "Wall", "Door", "CHEST", "Water"]);
});
