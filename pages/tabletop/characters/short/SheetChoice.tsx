/*
 * Offers the characters that choicesOf allows in a select. It keeps no choice of its own: the
 * shown one comes in, and a pick goes out through onPick.
 */
import { useId } from "react";
import { useShallow } from "zustand/react/shallow";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { Select } from "../../../foundation/controls/Select";
import { type CfContextValue, useCf } from "../../basics/cf";
import styles from "./SheetPanel.module.css";
import { choicesOf, isMine } from "./shown";

interface Props {
  shown: string | null;
  onPick: (characterId: string) => void;
}

function labelOf(table: CfContextValue, character: Character): string {
  if (character.kind === "npc") return `${character.name} (NPC)`;
  return isMine(table, character) ? `${character.name} (yours)` : character.name;
}

/** Where there are several. */
export function SheetChoice({ shown, onPick }: Props) {
  const id = useId();
  // Two lists of plain strings, because useShallow compares entry by entry and freshly made option
  // objects would differ each time. Both follow the order of choicesOf, so the same place means
  // the same character.
  const ids = useCf(useShallow((table) => choicesOf(table).map((each) => each.id)));
  const labels = useCf(useShallow((table) => choicesOf(table).map((each) => labelOf(table, each))));
  if (ids.length < 2) return null;
  const options = ids.map((value, at) => ({ value, label: labels[at] ?? "" }));
  // The sheet on show may be of somebody who can't be picked here, or of nobody. A disabled dash
  // then stands first and selected, instead of a wrong name.
  const isThere = ids.some((each) => each === shown);
  return (
    <div className={styles.choice}>
      <label htmlFor={id}>Sheet</label>
      <Select
        id={id}
        options={isThere ? options : [{ value: "", label: "—", disabled: true }, ...options]}
        value={isThere && shown ? shown : ""}
        onChange={onPick}
      />
    </div>
  );
}
