import type { InboxItem } from "../../../../bridge/records/constellations/Inbox";
import { reload } from "../../../foundation/answers/bursts";
import { whereAsked } from "../../../foundation/answers/lateAnswers";
import { Firefly } from "../../../foundation/brand/Firefly";
import { PlusIcon } from "../../../foundation/icons/editing";
import { GalaxyIcon } from "../../basics/icons";
import { threadOf } from "../../basics/lists/inbox";
import { loadCards } from "../../basics/lists/lists";
import { openCreateJoin } from "../../basics/ways/joining";
import { goTo, leave, placeUpThere } from "../../basics/ways/phase";
import { InboxStripButton } from "../../home/inbox/InboxStripButton";
import { showMessage } from "../beside";
import { StripRail } from "../rail/StripRail";
import styles from "./Strip.module.css";

function showAll(): void {
  goTo(null);
  reload(loadCards);
}

async function openWaiting(item: InboxItem): Promise<void> {
  const { constellation, nebula, messageId } = item;
  goTo({ constellationId: constellation.id, nebulaId: nebula?.id ?? null });
  const [threadId, isHere] = await whereAsked(threadOf(item), placeUpThere);
  if (nebula && messageId && isHere)
    showMessage(constellation.id, nebula.id, { id: messageId, threadId });
}

/** From one constellation to another, and home. It stays while those come and go. */
export function Strip() {
  return (
    <nav aria-label="Your constellations" className={styles.strip}>
      <div className={`drag-area ${styles.top}`}>
        <button
          type="button"
          className={styles.home}
          aria-label="Back to Nimbro home: Chats, Friends and Groups"
          title="Back to Nimbro"
          onClick={leave}
        >
          <Firefly width={36} />
          Home
        </button>
      </div>
      <InboxStripButton className={styles.tool} onOpen={openWaiting} />
      <button
        type="button"
        className={styles.tool}
        aria-label="All your constellations"
        title="All constellations"
        onClick={showAll}
      >
        <GalaxyIcon size={24} />
      </button>
      <StripRail />
      <button
        type="button"
        className={styles.add}
        aria-label="Create or join a constellation"
        title="Create or join"
        onClick={() => openCreateJoin("create")}
      >
        <PlusIcon size={22} />
      </button>
    </nav>
  );
}
