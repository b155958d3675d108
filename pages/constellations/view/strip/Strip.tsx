import { reload } from "../../../foundation/answers/bursts";
import { Firefly } from "../../../foundation/brand/Firefly";
import { PlusIcon } from "../../../foundation/icons/editing";
import { GalaxyIcon } from "../../basics/icons";
import { openCreateJoin } from "../../basics/joining";
import { requestJump } from "../../basics/jumps";
import { loadCards } from "../../basics/lists";
import { type CxPlace, goTo, leave } from "../../basics/phase";
import { InboxStripButton } from "../../home/inbox/InboxStripButton";
import { StripRail } from "../rail/StripRail";
import styles from "./Strip.module.css";

function showAll(): void {
  goTo(null);
  reload(loadCards);
}

function openWaiting(place: CxPlace, messageId: string | null): void {
  if (place.nebulaId && messageId) requestJump(place.nebulaId, messageId);
  goTo(place);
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
