import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { KeptMap } from "../../../../../bridge/records/tabletop/Scene";
import { settle } from "../../../../../tests/pages/host";
import { button, field, press, type } from "../../../../../tests/pages/person";
import { signIn } from "../../../../../tests/pages/signIn";
import { openAtTable } from "../../../../../tests/pages/tabletop";
import { aScene, aTable } from "../../../../../tests/tabletopRecords";
import type { PieceRef } from "../../../basics/map/pieces";
import { createDesk, DeskContext } from "../desk";
import { OpenSceneContext, openScene, redo, select, undo } from "../openScene";
import { copySelected, toggleHidden } from "./actions";
import { MapLayers } from "./MapLayers";
import { SelectedPieces } from "./SelectedPieces";

const hidden = true;
const points = [
  [0, 0],
  [70, 0],
  [70, 70],
];
const hall = { id: "hall", points, material: "stone" };
const vault = { id: "vault", points, material: "wood", layer: "deep", hidden };
const gate = { id: "gate", points, layer: "deep", door: { state: "locked", key: "brass" } };
const bed = { id: "bed", kind: "bed", x: 0, y: 0, w: 70, h: 140, rotation: 270 };
const trap = { id: "trap", x: 35, y: 35, text: "Ouch" };

/** With what this version doesn't know, which has to stay. */
const MAP = {
  floors: [hall, vault],
  walls: [gate],
  objects: [bed],
  notes: [trap],
  layers: [{ id: "deep", name: "Deep", hidden, color: "gold" }],
  weather: "drizzle",
};

const ref = (kind: PieceRef["kind"], id: string): PieceRef => ({ kind, id });
const HALL = ref("floors", "hall");
const VAULT = ref("floors", "vault");
const GATE = ref("walls", "gate");
const BED = ref("objects", "bed");
const TRAP = ref("notes", "trap");

async function show(built: KeptMap, ...selection: PieceRef[]) {
  signIn();
  const open = openScene(aScene({ built }), []);
  const desk = createDesk();
  select(open, selection);
  const { cf } = await openAtTable(
    <DeskContext value={desk}>
      <OpenSceneContext value={open}>
        <SelectedPieces />
        <MapLayers />
      </OpenSceneContext>
    </DeskContext>,
    aTable({ myRole: "gm" }),
  );
  return { open, desk, cf, built: () => open.getState().draft.built };
}

const titles = () => screen.getAllByRole("heading").map(({ textContent }) => textContent);
const choose = (label: string, option: string) =>
  settle(() => {
    const select = screen.getByLabelText<HTMLSelectElement>(label);
    const at = [...select.options].findIndex(({ text }) => text === option);
    fireEvent.change(select, { target: { value: select.options[at]?.value } });
  });
const chosen = (label: string) =>
  screen.getByLabelText<HTMLSelectElement>(label).selectedOptions[0]?.text;
const hiding = () => screen.getByRole<HTMLInputElement>("checkbox");

test("several pieces are hidden and put on a layer together", async () => {
  const { open, built } = await show(MAP, HALL, VAULT);
  expect([titles(), hiding().checked, chosen("Layer")]).toEqual([
    ["2 pieces selected", "Layers"],
    false,
    "Several layers",
  ]);
  await settle(() => hiding().click());
  expect(built().floors).toEqual([{ ...hall, hidden }, vault]);
  await choose("Layer", "Base map");
  const { layer: _, ...free } = vault;
  expect([built().floors, chosen("Layer")]).toEqual([[{ ...hall, hidden }, free], "Base map"]);
  await settle(() => toggleHidden(open));
  expect([built().floors, hiding().checked]).toEqual([
    [hall, { id: "vault", points, material: "wood" }],
    false,
  ]);

  await press("Remove 2 pieces");
  expect([built().floors, titles()]).toEqual([[], ["Layers"]]);
  await settle(() => undo(open));
  expect(built().floors).toHaveLength(2);
});

test.each([
  ["wall", GATE, () => choose("Door", "Open door"), { door: { state: "open", key: "brass" } }],
  ["wall", GATE, () => choose("Door", "No door (a wall)"), { door: undefined }],
  ["room", HALL, () => choose("Floor", "Tiles"), { material: "tile" }],
  ["object", BED, () => press("Turn 90°"), { rotation: 0 }],
])("what only a %s has", async (word, piece, act, changes) => {
  const { open, built } = await show(MAP, piece);
  expect(titles()[0]).toBe(`Selected ${word}`);
  await act();
  const [before] = MAP[piece.kind as keyof typeof MAP] as object[];
  expect((built()[piece.kind] as object[])[0]).toEqual({ ...before, ...changes });
  expect(open.getState().past).toEqual([MAP]);
});

test("what is typed into a note is no step, and none takes it away", async () => {
  const { open, built } = await show(MAP, TRAP);
  const words = () => (built().notes as (typeof trap)[]).map(({ text }) => text);
  await settle(() => toggleHidden(open));
  await settle(() => undo(open));
  await type("Note (only game masters see it)", "Ouch. Ten feet deep");
  await settle(() => redo(open));
  expect(words()).toEqual(["Ouch. Ten feet deep"]);
  await press("Remove");
  await settle(() => undo(open));
  await settle(() => undo(open));
  expect([words(), open.getState().past.length]).toEqual([["Ouch. Ten feet deep"], 0]);
});

test("a copy lies further on and is selected; what has gone is not copied", async () => {
  const { open, cf, built } = await show(MAP, BED);
  await press("Duplicate");
  await press("Duplicate");
  const places = () => (built().objects as (typeof bed)[]).map(({ x, y }) => [x, y]);
  expect(places()).toEqual([
    [0, 0],
    [70, 70],
    [140, 140],
  ]);
  expect([titles()[0], cf.getState().message]).toEqual([
    "Selected object",
    "Copied. Ctrl+V pastes it.",
  ]);

  await settle(() => undo(open));
  expect(titles()).toEqual(["Layers"]);
  const before = open.getState();
  cf.getState().say("");
  copySelected(open, cf.getState().say);
  toggleHidden(open);
  expect([open.getState(), cf.getState().message]).toEqual([before, ""]);
});

test("a new layer starts hidden and is drawn on, as long as it is there", async () => {
  const { open, built } = await show(MAP);
  const drawnOn = () => screen.getByRole("radio", { checked: true }).getAttribute("aria-label");
  await press("+ New layer (starts hidden)");
  const { drawLayer } = open.getState();
  expect(built()).toEqual({
    ...MAP,
    layers: [...MAP.layers, { id: drawLayer, name: "Layer 2", hidden }],
  });
  expect(drawnOn()).toBe("Draw on Layer 2");

  const name = screen.getAllByLabelText("Layer name")[1] as HTMLInputElement;
  await settle(() => fireEvent.change(name, { target: { value: "  " } }));
  await settle(() => fireEvent.blur(name));
  expect([name.value, open.getState().past.length]).toEqual(["Layer", 3]);
  await press("Layer: hidden from players. Show it");
  expect(built().layers).toEqual([...MAP.layers, { id: drawLayer, name: "Layer" }]);

  for (let steps = 0; steps < 4; steps++) await settle(() => undo(open));
  expect([built(), drawnOn(), open.getState().drawLayer]).toEqual([MAP, "Draw on Base map", ""]);
});

test("the pieces of a deleted layer stay, on the base map", async () => {
  const { open, desk, built } = await show(MAP);
  await settle(() => screen.getByLabelText("Draw on Deep").click());
  await press("2: select everything on Deep");
  expect([desk.getState().tool, open.getState().selection]).toEqual(["select", [VAULT, GATE]]);

  await press("Delete the layer Deep (its pieces move to the base map)");
  const { layers: _, ...rest } = MAP;
  const free = { id: "vault", points, material: "wood", hidden };
  const { layer: __, ...freeGate } = gate;
  expect(built()).toEqual({ ...rest, floors: [hall, free], walls: [freeGate] });
  expect(open.getState().drawLayer).toBe("");
  expect(document.activeElement).toBe(button("5: select everything on Base map"));
  expect(screen.queryByLabelText("Layer")).toBeNull();
});

test("a map has at most 20 layers", async () => {
  const layers = Array.from({ length: 19 }, (_, at) => ({ id: `l${at}`, name: `No. ${at}` }));
  const { built } = await show({ ...MAP, layers });
  const add = "+ New layer (starts hidden)";
  await press(add);
  expect([(built().layers as object[]).length, screen.queryByText(add)]).toEqual([20, null]);
  await press("Delete the layer No. 3 (its pieces move to the base map)");
  button(add);
  field("Draw on Layer 20");
});
