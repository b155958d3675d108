import { useEffect, useId } from "react";
import { INBOX_TABS, type InboxItem } from "../../../../bridge/records/constellations/Inbox";
import { Badge } from "../../../foundation/controls/Badge";
import { Button } from "../../../foundation/controls/Button";
import { CloseButton } from "../../../foundation/controls/CloseButton";
import { TabBar } from "../../../foundation/controls/TabBar";
import { countText } from "../../../foundation/text/countText";
import { InboxIcon } from "../../basics/icons";
import { useInboxCounts } from "../../basics/lists/inbox";
import { Entries } from "./Entries";
import styles from "./InboxPanel.module.css";
import { forgetView, markRead, showTab, useView } from "./inbox";

interface Props {
  /** A message or an event was pressed, and leads there. */
  onOpen: (item: InboxItem) => void;
  onClose: () => void;
}

/** What waits for me in all my constellations. Whoever shows it gives it its place, in a layer. */
export function InboxPanel({ onOpen, onClose }: Props) {
  const panelId = useId();
  const counts = useInboxCounts();
  const openId = useView(({ tab }) => tab);
  useEffect(() => forgetView, []);

  const tabs = INBOX_TABS.map(({ id, name }) => ({
    id,
    name,
    label: (
      <>
        {name}
        <Badge quiet count={counts[id]}>
          {countText(counts[id])}
        </Badge>
      </>
    ),
  }));
  const open = tabs.find(({ id }) => id === openId);
  if (!open) return null;
  return (
    <section aria-label="Inbox" className={styles.panel}>
      <div className={styles.head}>
        <InboxIcon size={22} />
        <h2>Inbox</h2>
        <Button small look="quiet" disabled={counts.all === 0} onClick={() => markRead()}>
          Mark all read
        </Button>
        <CloseButton onClick={onClose} />
      </div>
      <div className={styles.tabs}>
        <TabBar
          label="Show"
          tabs={tabs}
          open={open}
          panelId={panelId}
          onOpen={({ id }) => showTab(id)}
        />
      </div>
      <div
        key={openId}
        id={panelId}
        role="tabpanel"
        aria-label={open.name}
        tabIndex={-1}
        data-autofocus
        className={styles.entries}
      >
        <Entries onOpen={onOpen} />
      </div>
    </section>
  );
}
