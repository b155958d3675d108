import { atItem } from "../../../foundation/dock/atItem";
import { Item } from "../../../foundation/dock/Item";
import { countText } from "../../../foundation/text/countText";
import { InboxIcon } from "../../basics/icons";
import { useInboxCounts } from "../../basics/lists/inbox";
import { togglePanel, useMiniChats } from "../../basics/lists/miniChats";
import { Mark } from "./Mark";

/** What waits for me in all of them. */
export function InboxItem() {
  const count = useInboxCounts(({ all }) => all);
  const isOpen = useMiniChats(({ panel }) => panel === "inbox");
  return (
    <Item
      label={count > 0 ? `Inbox, ${count} new` : "Inbox"}
      tip="Inbox"
      at={atItem("inbox")}
      mark={count > 0 && <Mark look="mention">{countText(count)}</Mark>}
      isRunning={isOpen}
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      onClick={() => togglePanel("inbox")}
    >
      <InboxIcon size={24} />
    </Item>
  );
}
