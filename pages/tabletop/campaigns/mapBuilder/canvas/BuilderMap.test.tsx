import { act, createEvent, fireEvent, render, screen } from "@testing-library/react";
import type { ReactNode } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { aScene, aToken } from "../../../../../tests/tabletopRecords";
import { Around } from "../../../../foundation/layers/around";
import { useLayer } from "../../../../foundation/layers/useLayer";
import { createPanZoom } from "../../../basics/map/panZoom";
import { listOf, type PieceRef } from "../../../basics/map/pieces";
import type { MapPoint } from "../../../rules/map";
import { createDesk, type Desk, DeskContext } from "../desk";
import {
  changeDraft,
  OpenSceneContext,
  type OpenSceneStore,
  openScene,
  select,
} from "../openScene";
import { BuilderMap } from "./BuilderMap";

const line: MapPoint[] = [
  [0, 0],
  [70, 0],
];
const corner: MapPoint[] = [...line, [70, 70]];
const built = {
  floors: [{ id: "hall", points: corner, layer: "vault" }],
  walls: [
    { id: "gate", points: line },
    { id: "secret", points: line, hidden: true },
  ],
  notes: [{ id: "plan", x: 300, y: 300, text: "The gate opens." }],
  terrain: [{ id: "moat", points: corner, kind: "water" }],
  layers: [{ id: "vault", name: "Vault" }],
};
const tokens = [aToken(), aToken({ id: "ghoul", name: "Ghoul", layer: "gm" })];

function Frame({ children }: { children: ReactNode }) {
  const ref = useLayer({ beside: true, onClose: () => {} });
  return (
    <div ref={ref}>
      <Around value={ref}>{children}</Around>
    </div>
  );
}

/** Nothing is laid out: the map lies at its full size in the corner of the window. */
function openBuilder(tools: Partial<Desk>) {
  const open = openScene(aScene({ built }), tokens);
  const desk = createDesk();
  desk.setState(tools);
  const panZoom = createPanZoom();
  const showing = (scene: OpenSceneStore) => (
    <DeskContext value={desk}>
      <OpenSceneContext value={scene}>
        <Frame>
          <input aria-label="Scene name" />
          <BuilderMap panZoom={panZoom} />
        </Frame>
      </OpenSceneContext>
    </DeskContext>
  );
  const { rerender } = render(showing(open));
  const pointsOf = (kind: "floors" | "walls") =>
    listOf(open.getState().draft.built, kind).map(({ points }) => points);
  return {
    open,
    desk,
    map: () => screen.getByRole("application", { name: "Map builder canvas" }),
    openNext: (next: OpenSceneStore) => rerender(showing(next)),
    steps: () => open.getState().past.length,
    walls: () => pointsOf("walls"),
    newRooms: () => pointsOf("floors").slice(1),
  };
}

const to = (clientX: number, clientY: number, more = {}) => ({
  clientX,
  clientY,
  pointerId: 1,
  buttons: 1,
  ...more,
});
const drawn = (selector: string) => [...document.querySelectorAll<SVGElement>(selector)];
const gate = () => drawn("[data-piece='walls:gate']")[0] as SVGElement;

function click(element: Element, x: number, y: number, more = {}): void {
  fireEvent.pointerDown(element, to(x, y, more));
  fireEvent.pointerUp(element, to(x, y, more));
}

test.each<[string, string, boolean, object]>([
  ["on the base map", "", false, { aside: ["floors:hall"], pieces: 5, tokens: 2 }],
  ["on a layer", "vault", false, { aside: ["walls:gate", "walls:secret"], pieces: 5, tokens: 2 }],
  ["as players see it", "vault", true, { aside: [], pieces: 3, tokens: 1 }],
])("what shows of a map %s", (_, drawLayer, preview, seen) => {
  const { open } = openBuilder({ preview });
  act(() => open.setState({ drawLayer }));
  expect({
    aside: drawn("[data-piece][opacity]").map(({ dataset }) => dataset.piece),
    pieces: drawn("[data-piece]").length,
    tokens: screen.queryAllByText(/^(Goblin|Ghoul)$/).length,
  }).toEqual(seen);
});

test("a piece that was let go unheard lands where the pointer comes back", () => {
  const { map, walls, steps } = openBuilder({ tool: "select" });
  fireEvent.pointerDown(gate(), to(10, 0));
  fireEvent.pointerMove(map(), to(80, 0));
  fireEvent.pointerMove(map(), to(150, 0, { buttons: 0 }));
  fireEvent.pointerMove(map(), to(500, 0, { buttons: 0 }));
  const landed = [
    [140, 0],
    [210, 0],
  ];
  expect([walls(), steps()]).toEqual([[landed, line], 1]);
});

test("a drag ends with its scene, also when the same one is read anew", () => {
  const { map, openNext, steps } = openBuilder({ tool: "select" });
  fireEvent.pointerDown(gate(), to(10, 0));
  fireEvent.pointerMove(map(), to(80, 0));
  const next = openScene(aScene({ built }), []);
  openNext(next);
  fireEvent.pointerMove(map(), to(150, 0));
  fireEvent.pointerUp(map(), to(150, 0));
  expect([steps(), next.getState().past]).toEqual([0, []]);
});

test("a second finger moves the map, and what the first has drawn stays as it was", () => {
  const { map, newRooms } = openBuilder({ tool: "room" });
  const [one, other] = [1, 2].map((pointerId) => ({ pointerId, pointerType: "touch" }));
  fireEvent.pointerDown(map(), to(70, 70, one));
  fireEvent.pointerMove(map(), to(210, 210, one));
  fireEvent.pointerDown(map(), to(400, 400, other));
  fireEvent.pointerMove(map(), to(500, 500, other));
  fireEvent.pointerUp(map(), to(500, 500, other));
  fireEvent.pointerUp(map(), to(300, 300, one));
  const room = [
    [70, 70],
    [210, 70],
    [210, 210],
    [70, 210],
  ];
  expect(newRooms()).toEqual([room]);
});

test("a size that is still being typed counts before the press that draws", () => {
  const box = vi.spyOn(Element.prototype, "getBoundingClientRect");
  onTestFinished(() => box.mockRestore());
  box.mockReturnValue(new DOMRect(0, 0, 1440, 1020));
  const { open, map, newRooms } = openBuilder({ tool: "room" });
  const field = screen.getByLabelText("Scene name");
  field.addEventListener("blur", () => changeDraft(open, { widthPx: 2800, heightPx: 1960 }));
  field.focus();
  fireEvent.pointerDown(map(), to(90, 90));
  fireEvent.pointerMove(map(), to(160, 160));
  fireEvent.pointerUp(map(), to(160, 160));
  // Half as large as before, under a margin of 20.
  const room = [
    [140, 140],
    [280, 140],
    [280, 280],
    [140, 280],
  ];
  expect(newRooms()).toEqual([room]);
});

test("a double click erases one piece, and pins one note", () => {
  const { map, desk, steps } = openBuilder({ tool: "erase" });
  const floor = drawn("[data-piece='floors:hall']")[0] ?? map();
  click(gate(), 10, 0);
  click(floor, 11, 0);
  expect(steps()).toBe(1);
  act(() => desk.setState({ tool: "note" }));
  click(map(), 300, 0);
  click(map(), 300, 1);
  expect(steps()).toBe(2);
  click(map(), 340, 0);
  expect(steps()).toBe(3);
});

test("only a single piece has handles, and a note has none", () => {
  const { open } = openBuilder({ tool: "select" });
  const handlesOf = (...selection: PieceRef[]) => {
    act(() => select(open, selection));
    return drawn("[data-handle]").length;
  };
  const wall: PieceRef = { kind: "walls", id: "gate" };
  const note: PieceRef = { kind: "notes", id: "plan" };
  expect([handlesOf(wall), handlesOf(note), handlesOf(wall, note)]).toEqual([4, 0, 0]);
});

test("a room is set corner by corner, whatever else is done meanwhile", () => {
  const { map, desk, newRooms } = openBuilder({ tool: "room" });
  const name = screen.getByLabelText("Scene name");
  /** With two presses for the last one, as in a double click. Then somebody goes on with the name. */
  const setCorners = (...corners: MapPoint[]) => {
    for (const [x, y] of corners) click(map(), x, y, { shiftKey: true });
    click(map(), (corners.at(-1)?.[0] ?? 0) + 1, corners.at(-1)?.[1] ?? 0);
    name.focus();
  };
  setCorners([3, 4], [70, 0], [70, 70]);
  expect(screen.getByRole("status").textContent).toMatch(/^Click to add corners/);
  fireEvent.keyDown(name, { key: "Escape" });
  fireEvent.keyDown(name, { key: "Enter" });
  expect(newRooms()).toEqual([]);

  setCorners([3, 4], [70, 0], [70, 70]);
  act(() => desk.setState({ tool: "select" }));
  fireEvent.keyDown(name, { key: "Enter" });
  act(() => desk.setState({ tool: "room" }));
  // Two are no room.
  setCorners([3, 4], [70, 0]);
  fireEvent.doubleClick(map());
  const room = [
    [3, 4],
    [70, 0],
    [70, 70],
  ];
  expect([newRooms(), screen.getByRole("status").textContent]).toEqual([[room], ""]);
});

test("the map takes things from the palette and presses, but neither while it shows as players see it", () => {
  const { map, desk, steps } = openBuilder({ tool: "erase", preview: true });
  const takes = ["application/x-campfire-object", "Files", "text/plain"].map((type) => () => {
    const over = Object.assign(createEvent.dragOver(map()), { dataTransfer: { types: [type] } });
    fireEvent(map(), over);
    return over.defaultPrevented;
  });
  click(gate(), 0, 0);
  expect([steps(), ...takes.map((taken) => taken())]).toEqual([0, false, false, false]);
  act(() => desk.setState({ preview: false }));
  click(gate(), 0, 0);
  expect([steps(), ...takes.map((taken) => taken())]).toEqual([1, true, false, false]);
});
