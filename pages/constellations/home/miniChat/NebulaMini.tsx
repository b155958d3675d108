import type { User } from "../../../../bridge/records/User";
import { Button } from "../../../foundation/controls/Button";
import type { OpenedNebula } from "../../basics/miniChats";

interface Props {
  me: User;
  /** Made anew for each. */
  opened: OpenedNebula;
  /** Leads up to the nebula. */
  onOpenFull: () => void;
  onMinimize: () => void;
  onClose: () => void;
}

/** A small chat of one nebula, in the main window. Whoever shows it gives it its place. */
export function NebulaMini({ me, opened, onOpenFull, onMinimize, onClose }: Props) {
  return (
    <section>
      {me.displayName} {opened.nebulaId}
      <Button onClick={onOpenFull}>Open in Constellations</Button>
      <Button onClick={onMinimize}>Minimize</Button>
      <Button onClick={onClose}>Close</Button>
    </section>
  );
}
