/*
 * Draws one board tile as a list row with a move handle, its name and summary, and buttons to edit
 * and remove it. It holds no state: the movable behaviour comes in as props spread over the
 * elements, and both actions go back to the board section.
 */
import type { ComponentProps } from "react";
import type { BoardSourceTile } from "../../../../bridge/records/Board";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { Button } from "../../../foundation/controls/Button";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { GripIcon } from "../../../foundation/icons/people";
import { TILE_NAMES } from "../tiles/tileNames";
import styles from "./board.module.css";
import { summaryOf } from "./summary";

interface Props {
  tile: BoardSourceTile;
  constellations: readonly ConstellationCard[];
  /** What makes the row and its handle movable. */
  row: ComponentProps<"li">;
  handle: ComponentProps<"button">;
  /**
   * Not reachable for a "playing" tile, which gets no edit button.
   */
  onEdit: () => void;
  /**
   * Runs for a click count below 2: 0 from the keyboard, 1 from a first mouse click. The second
   * click of a double click would otherwise hit the tile that has just moved up.
   */
  onRemove: () => void;
}

export function TileRow({ tile, constellations, row, handle, onEdit, onRemove }: Props) {
  const name = TILE_NAMES[tile.kind];
  // The remove button must stay the last child, because BoardSection looks for it there to move
  // focus.
  return (
    <li className={styles.tile} {...row}>
      <button
        type="button"
        className={styles.handle}
        aria-label={`Move ${name} (arrow keys)`}
        {...handle}
      >
        <GripIcon size={16} />
      </button>
      <div className={styles.words}>
        <strong>{name}</strong>
        <p>
          <EmojiText text={summaryOf(tile, constellations)} />
        </p>
      </div>
      {tile.kind !== "playing" && (
        <Button small look="quiet" onClick={onEdit}>
          Edit
        </Button>
      )}
      <IconButton label={`Remove ${name}`} onClick={({ detail }) => detail < 2 && onRemove()}>
        <CloseIcon size={16} />
      </IconButton>
    </li>
  );
}
