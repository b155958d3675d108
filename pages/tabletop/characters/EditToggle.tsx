import { Button } from "../../foundation/controls/Button";
import { InWords } from "./InWords";

interface Props {
  on: boolean;
  set: (on: boolean) => void;
  /** What it changes, in words. */
  what: string;
}

/** Between reading a part of a sheet and changing it. */
export const EditToggle = ({ on, set, what }: Props) => (
  <Button look="quiet" small aria-pressed={on} onClick={() => set(!on)}>
    <InWords name={on ? `Done changing ${what}` : `Change ${what}`}>
      <span>{on ? "Done" : "Edit"}</span>
    </InWords>
  </Button>
);
