import { useState } from "react";
import type { InboxItem } from "../../../../bridge/records/constellations/Inbox";
import { Badge } from "../../../foundation/controls/Badge";
import { Popover } from "../../../foundation/layers/Popover";
import { countText } from "../../../foundation/text/countText";
import { InboxIcon } from "../../basics/icons";
import { useInboxCounts } from "../../basics/lists/inbox";
import { InboxPanel } from "./InboxPanel";
import styles from "./InboxStripButton.module.css";

/** Beside the strip. */
const PLACE = { x: 92, y: 70 };

interface Props {
  className: string | undefined;
  /** Leads to what was pressed. */
  onOpen: (item: InboxItem) => void;
}

/** Opens the inbox, from beside the constellations. */
export function InboxStripButton({ className, onOpen }: Props) {
  const count = useInboxCounts(({ all }) => all);
  const [button, setButton] = useState<HTMLElement | null>(null);
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <button
        ref={setButton}
        type="button"
        className={className}
        aria-label={count > 0 ? `Inbox, ${count} new` : "Inbox"}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        title="Inbox"
        onClick={() => setOpen(!isOpen)}
      >
        <InboxIcon size={23} />
        <span aria-hidden="true" className={styles.count}>
          <Badge count={count}>{countText(count)}</Badge>
        </span>
      </button>
      {isOpen && (
        <Popover at={PLACE} anchor={button} label="Inbox" className={styles.panel} onClose={close}>
          <InboxPanel
            onOpen={(item) => {
              close();
              onOpen(item);
            }}
            onClose={close}
          />
        </Popover>
      )}
    </>
  );
}
