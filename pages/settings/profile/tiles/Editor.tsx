import type { ReactNode } from "react";
import type { BoardSourceTile } from "../../../../bridge/records/Board";
import { Button } from "../../../foundation/controls/Button";
import { DialogActions } from "../../../foundation/dialogs/Dialog";
import type { TileKind } from "./tileNames";

export interface EditorProps<Kind extends TileKind> {
  /** The one to change; none for a new one. */
  tile: Extract<BoardSourceTile, { kind: Kind }> | undefined;
  onDone: (tile: BoardSourceTile) => void;
  onCancel: () => void;
}

interface Props {
  /** Null while there is nothing to put on the board. */
  finished: BoardSourceTile | null;
  onDone: (tile: BoardSourceTile) => void;
  onCancel: () => void;
  children: ReactNode;
}

/** What is edited, over the buttons that end it. */
export const Editor = ({ finished, onDone, onCancel, children }: Props) => (
  <>
    {children}
    <DialogActions>
      <Button look="quiet" onClick={onCancel}>
        Cancel
      </Button>
      <Button disabled={!finished} onClick={() => finished && onDone(finished)}>
        Done
      </Button>
    </DialogActions>
  </>
);
