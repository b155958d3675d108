/*
 * Plays whole drags against a real scene, desk and underway store, and compares which pieces came
 * or changed and how many steps the scene's past has gained. The drags call press directly with
 * ready-made pointers, so reading events, pinching and the end of a stroke in hands.ts play no
 * part. Snapping uses the scene's own grid, whose corners here lie 35 pixels apart, half a cell.
 * Each test sits down at a fresh scene, while drags within one test build on each other.
 */
import { expect, test } from "vitest";
import { aScene } from "../../../../../../tests/tabletopRecords";
import { createPanZoom } from "../../../../basics/map/panZoom";
import { listOf, type PieceRef } from "../../../../basics/map/pieces";
import { PIECE_KINDS } from "../../../../rules/builtMap";
import { type MapPoint, snapCorner } from "../../../../rules/map";
import { createDesk, type Desk } from "../../desk";
import { openScene, select } from "../../openScene";
import { removeSelected } from "../../pieces/actions";
import type { Press } from "./gesture";
import { press } from "./presses";
import { createUnderway } from "./underway";

/** "0,0 70,35" */
const placesIn = (text: string): MapPoint[] =>
  text.split(" ").map((place) => {
    // A missing number counts as 0.
    const [x = 0, y = 0] = place.split(",").map(Number);
    return [x, y];
  });

const BUILT = {
  floors: [{ id: "hall", points: placesIn("0,0 140,0 140,70 0,70"), material: "wood" }],
  walls: [{ id: "wall", points: placesIn("33,33 33,103") }],
  notes: [{ id: "pin", x: 501, y: 502, text: "Trap" }],
};
const hall: PieceRef = { kind: "floors", id: "hall" };
const wall: PieceRef = { kind: "walls", id: "wall" };
const pin: PieceRef = { kind: "notes", id: "pin" };

/** At a map with cells of 70 pixels, which shows at its full size. */
function sitDown(desk: Partial<Desk> = {}) {
  const open = openScene(aScene({ built: BUILT }), []);
  const panZoom = createPanZoom();
  const workplace = { open, desk: createDesk(), panZoom, underway: createUnderway() };
  workplace.desk.setState(desk);
  const pieces = () => PIECE_KINDS.flatMap((kind) => listOf(open.getState().draft.built, kind));
  // Compared by identity later: a piece counts as news if it is another object, even with equal
  // content. So the wooden hall that is painted with wood again is news.
  const before = pieces();
  return {
    open,
    panZoom,
    steps: () => open.getState().past.length,
    /** What has come to the map or has changed there, by all but its id. */
    news: () =>
      pieces()
        .filter((piece) => !before.includes(piece))
        .map(({ id: _, ...piece }) => piece),
    /** Pressed at the first place, and let go at the last. */
    drag(way: string, more: Partial<Press> = {}, meanwhile = () => {}): void {
      // Freedom holds for the whole drag, press included, as each pointer is snapped with it.
      const { isFree = false } = more;
      const pointers = placesIn(way).map(([x, y]) => ({
        at: { x, y },
        place: [x, y] satisfies MapPoint,
        snapped: snapCorner(x, y, open.getState().draft.grid, isFree),
        isFree,
      }));
      const [first, ...later] = pointers;
      if (!first) return;
      // What the test passes comes last and wins over the defaults and the first pointer.
      const pressed = {
        piece: null,
        handle: null,
        hasShift: false,
        adds: false,
        isSecondHalf: false,
        ...first,
        ...more,
      };
      const gesture = press(workplace, pressed);
      for (const pointer of later) gesture?.move(pointer);
      // Runs after the last move and before the release, as a key would that is hit in the middle
      // of a drag.
      meanwhile();
      // A way with one place is a press without a move, and ends where it began.
      gesture?.end?.(later.at(-1) ?? first);
    },
  };
}

const room = (points: string) => ({ points: placesIn(points), material: "stone" });

// The first room snaps from 200,150 to 210,140 and from 20,300 to 35,315. For the half cell, 16
// snaps to 0, which leaves no width. Free drags show the limit of 4 pixels: a side or a wall of 3
// makes nothing, a lake of 4 by 4 is kept.
test.each<[string, Partial<Desk>, string, Partial<Press>, object[]]>([
  ["a room", { tool: "room" }, "200,150 20,300", {}, [room("35,140 210,140 210,315 35,315")]],
  ["no room of half a cell", { tool: "room" }, "0,0 16,300", {}, []],
  ["no room by a slip", { tool: "room" }, "0,0 3,200", { isFree: true }, []],
  [
    "a small lake",
    { tool: "terrain", terrainKind: "water" },
    "0,0 4,4",
    { isFree: true },
    [{ kind: "water", points: placesIn("0,0 4,0 4,4 0,4") }],
  ],
  ["a wall", { tool: "wall" }, "50,80 1,1", {}, [{ points: placesIn("35,70 0,0") }]],
  [
    "a locked door",
    { tool: "wall", wallKind: "locked" },
    "9,9 9,20",
    { isFree: true },
    [{ points: placesIn("9,9 9,20"), door: { state: "locked" } }],
  ],
  ["no wall by a slip", { tool: "wall" }, "0,0 3,0", { isFree: true }, []],
  ["a note", { tool: "note" }, "10.4,20.6", {}, [{ x: 10, y: 21, text: "Note" }]],
  [
    "a floor that is painted again",
    { tool: "paint", material: "wood" },
    "9,9",
    { piece: hall },
    [{ ...room("0,0 140,0 140,70 0,70"), material: "wood" }],
  ],
  ["no wall that is painted", { tool: "paint" }, "9,9", { piece: wall }, []],
])("hands make %s", (_, desk, way, more, made) => {
  const { drag, news, steps } = sitDown(desk);
  drag(way, more);
  // There are as many steps as pieces made, so a slip must not leave an empty step in the past
  // either.
  expect([news(), steps()]).toEqual([made, made.length]);
});

test("what is drawn goes on the layer that is chosen", () => {
  const { open, drag, news } = sitDown({ tool: "wall" });
  for (const drawLayer of ["", "vault"]) {
    open.setState({ drawLayer });
    drag("0,0 70,0");
  }
  expect(news()).toMatchObject([{}, { layer: "vault" }]);
  // The match above ignores properties it doesn't name, so the missing layer needs its own check.
  expect(news()[0]).not.toHaveProperty("layer");
});

// The free wall ends 4 right and 1 down of its start, at 37,34, and its detour to 90,40 leaves no
// trace. On the grid, 33 plus 10 snaps back to 35. With several, the wall was picked first and
// goes from 33,33 to 35,35, so the pin follows by the same 2,2 to 503,504. The corner is pressed
// with the wall beneath it, yet the handle wins and the hall grows to 140,210.
test.each<[string, PieceRef[], string, Partial<Press>, object[]]>([
  // A hand is never quite still.
  ["a press", [], "40,40 42,41", { piece: hall }, []],
  [
    "a free piece",
    [],
    "40,40 90,40 44,41",
    { piece: wall, isFree: true },
    [{ points: placesIn("37,34 37,104") }],
  ],
  [
    "a piece on the grid",
    [],
    "40,40 50,40",
    { piece: wall },
    [{ points: placesIn("35,35 35,105") }],
  ],
  [
    "several by the first that was picked",
    [wall, pin],
    "500,500 510,500",
    { piece: pin },
    [{ points: placesIn("35,35 35,105") }, { x: 503, y: 504, text: "Trap" }],
  ],
  [
    "a note off the grid",
    [],
    "500,500 510,500",
    { piece: pin },
    [{ x: 511, y: 502, text: "Trap" }],
  ],
  [
    "a corner",
    [hall],
    "140,70 150,200",
    { piece: wall, handle: "se" },
    [{ ...room("0,0 140,0 140,210 0,210"), material: "wood" }],
  ],
  ["no corner of several", [hall, wall], "140,70 150,200", { handle: "se" }, []],
])("the select tool moves %s in one step", (_, selection, way, more, moved) => {
  const { open, drag, news, steps } = sitDown({ tool: "select" });
  select(open, selection);
  drag(way, more);
  // Two pieces that move together still make one step, and a press makes none.
  expect([news(), steps()]).toEqual([moved, Math.min(1, moved.length)]);
});

test("from afar a hand has to go further until it moves a piece", () => {
  const { drag, steps, panZoom } = sitDown({ tool: "select" });
  // At half size, 5 pixels of the map are 2.5 in the window and 6 are 3; the least drag lies
  // between them.
  panZoom.zoomAt(0.5);
  drag("40,40 45,40", { piece: wall });
  expect(steps()).toBe(0);
  drag("40,40 46,40", { piece: wall });
  expect(steps()).toBe(1);
});

test("what a key removes from the hand stays away", () => {
  const { open, drag, steps } = sitDown({ tool: "select" });
  drag("40,40 140,40", { piece: wall }, () => removeSelected(open));
  // The one step is the removal. The release finds no piece left in the hand and must not write
  // another.
  expect([steps(), listOf(open.getState().draft.built, "walls")]).toEqual([1, []]);
});

test("pieces are picked one by one and in a box", () => {
  const { open, drag } = sitDown({ tool: "select" });
  const picked = () => open.getState().selection.map(({ id }) => id);
  // Shift alone opens a box on empty ground; adds is what makes a press on a piece toggle it.
  const keys = { hasShift: true, adds: true };
  drag("0,0", { piece: pin, ...keys });
  // The wall sticks out.
  drag("200,90 0,0", keys);
  expect(picked()).toEqual(["pin", "hall"]);
  // The box holds all three pieces, but only the wall is new to the selection. The next press
  // takes the hall out again.
  drag("0,0 600,600", keys);
  drag("0,0", { piece: hall, ...keys });
  expect(picked()).toEqual(["pin", "wall"]);
  // A plain press on empty ground clears the selection.
  drag("0,0", {});
  expect(picked()).toEqual([]);
});
