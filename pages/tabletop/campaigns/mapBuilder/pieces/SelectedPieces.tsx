import { useLayoutEffect, useRef } from "react";
import { useShallow } from "zustand/react/shallow";
import { Button } from "../../../../foundation/controls/Button";
import { reveal } from "../../../../foundation/reveal";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import type { PieceKind } from "../../../rules/builtMap";
import { PanelPart } from "../../../table/PanelPart";
import { selected, useOpenScene, useOpenSceneStore } from "../openScene";
import { removeSelected } from "./actions";
import { KIND_CONTROLS } from "./KindControls";
import { PieceActions } from "./PieceActions";
import styles from "./SelectedPieces.module.css";

const KIND_WORDS: Record<PieceKind, string> = {
  floors: "room",
  walls: "wall",
  objects: "object",
  notes: "note",
  terrain: "terrain",
};

/** What can be done with the pieces that are selected. Nothing while there are none. */
export function SelectedPieces() {
  const open = useOpenSceneStore();
  const refs = useOpenScene(useShallow(selected));
  const section = useRef<HTMLElement>(null);
  // The settings may be scrolled down to the grid.
  useLayoutEffect(() => {
    if (refs.length > 0) reveal(section.current);
  }, [refs]);
  const [first] = refs;
  if (!first) return null;

  const isOne = refs.length === 1;
  const KindControl = isOne && KIND_CONTROLS[first.kind];
  return (
    <PanelPart
      ref={section}
      card
      title={isOne ? `Selected ${KIND_WORDS[first.kind]}` : `${refs.length} pieces selected`}
    >
      <div className={styles.controls}>
        <PieceActions />
        {KindControl && <KindControl key={first.id} id={first.id} />}
        <Button
          look="quiet"
          small
          onClick={({ currentTarget }) => {
            passFocusUp(currentTarget);
            removeSelected(open);
          }}
        >
          {isOne ? "Remove" : `Remove ${refs.length} pieces`}
        </Button>
      </div>
    </PanelPart>
  );
}
