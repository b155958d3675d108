import {
  INBOX_TABS,
  type InboxItem,
  type InboxTab,
} from "../../../../bridge/records/constellations/Inbox";
import { useKeptCopy } from "../../../foundation/answers/keptCopy";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Note } from "../../../foundation/controls/Note";
import { useProblem } from "../../../foundation/useProblem";
import styles from "./Entries.module.css";
import { Entry } from "./Entry";
import { inbox, showOlder } from "./inbox";

function nothingIn(tab: InboxTab): string {
  if (tab === "all")
    return "Nothing here yet. Mentions, replies, events and join requests land here.";
  return `No ${INBOX_TABS.find(({ id }) => id === tab)?.name.toLowerCase()} right now.`;
}

/** Made anew for each tab, and so loaded. The last one's entries stay until its own are there. */
export function Entries({ onOpen }: { onOpen: (item: InboxItem) => void }) {
  const list = useKeptCopy(inbox);
  const failure = inbox.useKept(({ problem }) => problem);
  // Not taken away by the next load: somebody has to read it.
  const { problem: refusal, tell } = useProblem();
  const [isAsking, ask] = useBusy();
  const problem = refusal ?? failure;
  return (
    <>
      {problem && <Note text={problem} />}
      {!list && !problem && <p className={styles.nothing}>Loading…</p>}
      {list?.items.length === 0 && <p className={styles.nothing}>{nothingIn(list.tab)}</p>}
      {list && list.items.length > 0 && (
        <ul className={styles.list}>
          {list.items.map((item) => (
            <Entry
              key={item.key}
              item={item}
              isBusy={list.answering.includes(item.key)}
              onOpen={onOpen}
              onProblem={tell}
            />
          ))}
        </ul>
      )}
      {list?.more && (
        <div className={styles.older}>
          <Button
            small
            look="quiet"
            aria-busy={isAsking}
            disabled={isAsking}
            onClick={() => ask(showOlder)}
          >
            Show older
          </Button>
        </div>
      )}
    </>
  );
}
