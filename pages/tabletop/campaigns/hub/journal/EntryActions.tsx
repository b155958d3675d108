import { Button } from "../../../../foundation/controls/Button";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import editor from "../../entries/editor.module.css";
import type { JournalDesk, Work } from "./desk";

interface Props {
  desk: JournalDesk;
  id: string;
  mayDelete: boolean;
  mayDiscard: boolean;
  maySave: boolean;
  work: Work | undefined;
}

/** Below what is written. Its form saves it. */
export function EntryActions({ desk, id, mayDelete, mayDiscard, maySave, work }: Props) {
  const rests = work !== undefined;
  return (
    <footer className={editor.foot}>
      <div>
        {mayDelete && (
          <Button
            look="wary"
            small
            disabled={rests}
            aria-busy={work === "delete"}
            onClick={({ currentTarget }) => {
              passFocusUp(currentTarget);
              void desk.remove(id);
            }}
          >
            Delete
          </Button>
        )}
      </div>
      {mayDiscard && (
        <Button
          look="quiet"
          small
          disabled={rests}
          onClick={({ currentTarget }) => {
            passFocusUp(currentTarget);
            desk.discard(id);
          }}
        >
          Discard changes
        </Button>
      )}
      {/* Without the picture that is on its way, it would be saved as it was. */}
      <Button type="submit" small disabled={rests || !maySave} aria-busy={work === "save"}>
        Save
      </Button>
    </footer>
  );
}
