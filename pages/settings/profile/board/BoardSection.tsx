import { useState } from "react";
import type { BoardSourceTile } from "../../../../bridge/records/Board";
import type { ConstellationCard } from "../../../../bridge/records/Constellation";
import { Button } from "../../../foundation/controls/Button";
import { Section } from "../../rows/Section";
import { AddTileDialog } from "../tiles/AddTileDialog";
import type { ProfileForm } from "../useProfileForm";
import styles from "./board.module.css";
import { TileRow } from "./TileRow";
import { useTileOrder } from "./useTileOrder";

const TILES_MAX = 6;

interface Props {
  form: ProfileForm;
  constellations: readonly ConstellationCard[];
}

export function BoardSection({ form: { profile, fields, change }, constellations }: Props) {
  const { board } = fields;
  /** The place of the tile that is changed; after the last for a new one. */
  const [edited, setEdited] = useState<number | null>(null);
  const setBoard = (board: BoardSourceTile[]) => change({ board });
  const { list, rowProps, handleProps } = useTileOrder(board, setBoard);
  const tile = edited === null ? undefined : board[edited];

  return (
    <Section title={`Your board · ${board.length} of ${TILES_MAX}`}>
      {board.length === 0 ? (
        <p className={styles.empty}>
          Show off your favorite games, a constellation you love, a note or what you’re into.
        </p>
      ) : (
        <ul ref={list} className={styles.tiles}>
          {Object.entries(board).map(([key, tile]) => {
            const place = Number(key);
            return (
              <TileRow
                key={key}
                tile={tile}
                constellations={constellations}
                row={rowProps(place)}
                handle={handleProps(place)}
                onEdit={() => setEdited(place)}
                onRemove={() => setBoard(board.toSpliced(place, 1))}
              />
            );
          })}
        </ul>
      )}
      <div>
        <Button
          small
          look="quiet"
          // What it is added to must be known.
          disabled={!profile || board.length >= TILES_MAX}
          onClick={() => setEdited(board.length)}
        >
          + Add to your board
        </Button>
      </div>
      {edited !== null && (
        <AddTileDialog
          kind={tile?.kind}
          tile={tile}
          taken={board}
          mine={constellations}
          onDone={(done) => {
            setBoard(board.toSpliced(edited, 1, done));
            setEdited(null);
          }}
          onCancel={() => setEdited(null)}
        />
      )}
    </Section>
  );
}
