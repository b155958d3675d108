// What only pieces of one kind have. Each is for the one piece that is selected.
import { type ComponentType, useLayoutEffect, useRef } from "react";
import { Button } from "../../../../foundation/controls/Button";
import { Labelled } from "../../../../foundation/controls/Labelled";
import { Select } from "../../../../foundation/controls/Select";
import { MATERIALS, materialOf } from "../../../basics/map/looks";
import { findPiece, omit } from "../../../basics/map/pieces";
import { NOTE_TEXT_MAX } from "../../../basics/map/sceneDraft";
import type { BuiltPiece, PieceKind } from "../../../rules/builtMap";
import { useOpenScene, useOpenSceneStore } from "../openScene";
import { changeSelected, writeNote } from "./actions";
import styles from "./SelectedPieces.module.css";

interface Props {
  id: string;
}

const DOORS = [
  { value: "none", label: "No door (a wall)" },
  { value: "closed", label: "Closed door" },
  { value: "open", label: "Open door" },
  { value: "locked", label: "Locked door" },
] as const;

function withDoor(wall: BuiltPiece, state: (typeof DOORS)[number]["value"]): BuiltPiece {
  if (state !== "none") return { ...wall, door: { state } };
  return "door" in wall ? omit(wall, "door") : wall;
}

function DoorChoice({ id: wallId }: Props) {
  const open = useOpenSceneStore();
  const state = useOpenScene(
    ({ draft }) => findPiece(draft.built, { kind: "walls", id: wallId })?.door?.state ?? "none",
  );
  return (
    <Labelled small label="Door">
      {(id) => (
        <Select
          id={id}
          options={DOORS}
          value={state}
          onChange={(next) => changeSelected(open, (wall) => withDoor(wall, next))}
        />
      )}
    </Labelled>
  );
}

const FLOORS = MATERIALS.map(({ id, label }) => ({ value: id, label }));

function FloorChoice({ id: floorId }: Props) {
  const open = useOpenSceneStore();
  const material = useOpenScene(
    ({ draft }) => findPiece(draft.built, { kind: "floors", id: floorId })?.material ?? "",
  );
  return (
    <Labelled small label="Floor">
      {(id) => (
        <Select
          id={id}
          options={FLOORS}
          value={materialOf(material).id}
          onChange={(next) => changeSelected(open, (floor) => ({ ...floor, material: next }))}
        />
      )}
    </Labelled>
  );
}

const QUARTER = 90;

const turned = (piece: BuiltPiece): BuiltPiece =>
  "rotation" in piece ? { ...piece, rotation: (piece.rotation + QUARTER) % 360 } : piece;

function TurnButton() {
  const open = useOpenSceneStore();
  return (
    <Button look="quiet" small onClick={() => changeSelected(open, turned)}>
      Turn 90°
    </Button>
  );
}

/** Each key goes into the map. React would write it into the page as well, which styles all of that anew. */
function NoteText({ id: noteId }: Props) {
  const open = useOpenSceneStore();
  const text = useOpenScene(
    ({ draft }) => findPiece(draft.built, { kind: "notes", id: noteId })?.text ?? "",
  );
  const field = useRef<HTMLTextAreaElement>(null);
  useLayoutEffect(() => {
    if (field.current && field.current.value !== text) field.current.value = text;
  }, [text]);
  return (
    <Labelled small label="Note (only game masters see it)">
      {(id) => (
        <textarea
          ref={field}
          id={id}
          className={styles.note}
          maxLength={NOTE_TEXT_MAX}
          onChange={({ target }) => writeNote(open, noteId, target.value)}
        />
      )}
    </Labelled>
  );
}

export const KIND_CONTROLS: Partial<Record<PieceKind, ComponentType<Props>>> = {
  floors: FloorChoice,
  walls: DoorChoice,
  objects: TurnButton,
  notes: NoteText,
};
