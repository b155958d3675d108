/*
 * Shows one dialog whose content follows the kind of tile: a chooser while none is set, then the
 * editor for that kind. The chooser sets the kind here, and the editor that replaces it keeps its
 * own draft. A finished tile leaves through onDone and nothing is saved here, so the caller has to
 * store the tile and close the dialog.
 */
import { useId, useState } from "react";
import type { BoardSourceTile } from "../../../../bridge/records/Board";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { Dialog, DialogTitle } from "../../../foundation/dialogs/Dialog";
import styles from "./AddTileDialog.module.css";
import { ConstellationEditor } from "./ConstellationEditor";
import { GamesEditor } from "./GamesEditor";
import { IntoEditor } from "./IntoEditor";
import { KindChooser } from "./KindChooser";
import { NoteEditor } from "./NoteEditor";
import { TILE_NAMES, type TileKind } from "./tileNames";

interface Props {
  /** Without one, its person chooses first. */
  kind?: TileKind;
  /** The one to change. */
  tile?: BoardSourceTile;
  /** The whole board. */
  taken: readonly BoardSourceTile[];
  mine: readonly ConstellationCard[];
  onDone: (tile: BoardSourceTile) => void;
  onCancel: () => void;
}

/** Makes a tile for one's board, or changes one. */
export function AddTileDialog({ kind: first, tile, taken, mine, onDone, onCancel }: Props) {
  const titleId = useId();
  // The prop counts for the first render only; a dialog for another kind has to be mounted anew.
  const [kind, setKind] = useState(first);
  const ways = { onDone, onCancel };

  function content() {
    switch (kind) {
      case "games":
        // The comparison narrows the tile to the type this editor takes, and an editor never
        // receives a tile of another kind.
        return <GamesEditor tile={tile?.kind === kind ? tile : undefined} {...ways} />;
      case "constellation":
        return (
          <ConstellationEditor
            tile={tile?.kind === kind ? tile : undefined}
            taken={taken}
            mine={mine}
            {...ways}
          />
        );
      case "note":
        return <NoteEditor tile={tile?.kind === kind ? tile : undefined} {...ways} />;
      case "into":
        return <IntoEditor tile={tile?.kind === kind ? tile : undefined} {...ways} />;
      default:
        // Reached while no kind is set. “playing” has no editor either: the chooser finishes that
        // tile itself, which is why it gets onDone as well.
        return <KindChooser taken={taken} onChoose={setKind} {...ways} />;
    }
  }

  return (
    <Dialog aria-labelledby={titleId} width={480} className={styles.dialog} onClose={onCancel}>
      <DialogTitle id={titleId}>{kind ? TILE_NAMES[kind] : "Add to your board"}</DialogTitle>
      {content()}
    </Dialog>
  );
}
