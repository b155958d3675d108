import type { InboxItem } from "../../../../bridge/records/constellations/Inbox";
import { Button } from "../../../foundation/controls/Button";

interface Props {
  /** A message or an event was pressed, and leads there. */
  onOpen: (item: InboxItem) => void;
  onClose: () => void;
}

/** What waits for me in all my constellations. Whoever shows it gives it its place. */
export function InboxPanel({ onClose }: Props) {
  return (
    <section aria-label="Inbox">
      <Button onClick={onClose}>Close</Button>
    </section>
  );
}
