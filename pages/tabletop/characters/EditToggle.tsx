import { Button } from "../../foundation/controls/Button";

interface Props {
  on: boolean;
  set: (on: boolean) => void;
  /** What it changes, in words. */
  what: string;
}

/** Between reading a part of a sheet and changing it. */
export const EditToggle = ({ on, set, what }: Props) => (
  <Button
    look="quiet"
    small
    aria-pressed={on}
    aria-label={on ? `Done changing ${what}` : `Change ${what}`}
    onClick={() => set(!on)}
  >
    {on ? "Done" : "Edit"}
  </Button>
);
