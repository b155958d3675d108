/*
 * Edits the ordered list of tiles on the form's board: adding, changing, moving and removing.
 * Every path ends in setBoard with a new array, so the form holds the list and this component
 * keeps just which tile the dialog is open for. Places in the array tie together the rows, their
 * handles and the removal, while an edit finds its tile again when the dialog is done.
 */
import { useRef, useState } from "react";
import type { BoardSourceTile } from "../../../../bridge/records/Board";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { isEqual } from "../../../foundation/answers/reuse";
import { Button } from "../../../foundation/controls/Button";
import { Empty, Section } from "../../../foundation/rows/Section";
import { useRowOrder } from "../../../foundation/rows/useRowOrder";
import { AddTileDialog } from "../tiles/AddTileDialog";
import type { ProfileForm } from "../useProfileForm";
import styles from "./board.module.css";
import { TileRow } from "./TileRow";

const TILES_MAX = 6;

interface Props {
  form: ProfileForm;
  constellations: readonly ConstellationCard[];
}

export function BoardSection({ form: { profile, fields, change }, constellations }: Props) {
  const { board } = fields;
  // Undefined keeps the dialog closed, "new" opens it empty, and a tile opens it for that tile.
  const [edited, setEdited] = useState<BoardSourceTile | "new">();
  const tile = edited === "new" ? undefined : edited;
  const add = useRef<HTMLButtonElement>(null);
  const setBoard = (board: BoardSourceTile[]) => change({ board });
  const { list, rowProps, handleProps } = useRowOrder(board, setBoard);

  function remove(place: number): void {
    setBoard(board.toSpliced(place, 1));
    // With 4 tiles, removing place 1 leaves the focused button where it is, now showing the next
    // tile. Removing place 3 takes that button away, so focus goes to the one in row 2. A sole
    // tile has no row above, and focus goes to the add button.
    if (place < board.length - 1) return;
    // The rows stay and what they show moves up: the last one goes, and its button with it.
    const above = list.current?.children[place - 1]?.lastElementChild;
    (above instanceof HTMLElement ? above : add.current)?.focus();
  }

  function put(done: BoardSourceTile): void {
    // Identity comes first so that of two equal tiles the one being edited is replaced. A new tile
    // has no place and is appended, as is an edited one that is no longer found.
    const same = tile ? board.indexOf(tile) : -1;
    // My other computer may have changed the board meanwhile.
    const place = same < 0 ? board.findIndex((other) => isEqual(other, tile)) : same;
    setBoard(place < 0 ? [...board, done] : board.with(place, done));
    setEdited(undefined);
  }

  return (
    <Section title={`Your board · ${board.length} of ${TILES_MAX}`}>
      {profile && board.length === 0 && (
        <Empty>
          Show off your favorite games, a constellation you love, a note or what you’re into.
        </Empty>
      )}
      {board.length > 0 && (
        <ul ref={list} className={styles.tiles}>
          {Object.entries(board).map(([key, tile]) => {
            // Object.entries gives the index as a string. It is also the React key, which is why
            // rows stay in place when tiles move up, as remove relies on.
            const place = Number(key);
            return (
              <TileRow
                key={key}
                tile={tile}
                constellations={constellations}
                row={rowProps(place)}
                handle={handleProps(place)}
                onEdit={() => setEdited(tile)}
                onRemove={() => remove(place)}
              />
            );
          })}
        </ul>
      )}
      <div>
        <Button
          ref={add}
          small
          look="quiet"
          // What it is added to must be known.
          disabled={!profile || board.length >= TILES_MAX}
          onClick={() => setEdited("new")}
        >
          + Add to your board
        </Button>
      </div>
      {edited && (
        <AddTileDialog
          kind={tile?.kind}
          tile={tile}
          taken={board}
          mine={constellations}
          onDone={put}
          onCancel={() => setEdited(undefined)}
        />
      )}
    </Section>
  );
}
