import { useLayer } from "../../foundation/layers/useLayer";
import { countText } from "../../foundation/text/countText";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { sinceLabel } from "../basics/times";
import type { NewSince } from "../conversation/ChatViewProps";
import { useChat, useChatState } from "../conversation/chat";
import styles from "./newSince.module.css";

/** Over the messages, for as long as a line shows where the new ones begin. */
export function NewSincePill() {
  const newSince = useChatState(({ nebula, firstNewId }) => firstNewId && nebula?.newSince);
  return newSince && <Pill {...newSince} />;
}

function Pill({ since, count, onClear, onMarkRead }: NewSince) {
  const { showFirstNew } = useChat();
  const pill = useLayer({ onClose: onClear, beside: true });
  const label = useMinuteClock(() => sinceLabel(since));
  return (
    <div ref={pill} className={styles.room}>
      <div role="status" className={styles.pill}>
        <button type="button" className={styles.jump} onClick={showFirstNew}>
          <span aria-hidden="true">↑</span> Jump to first unread
        </button>
        <span className={styles.count}>
          {countText(count)} new since {label}
        </span>
        <button type="button" onClick={onMarkRead}>
          Mark as read
        </button>
      </div>
    </div>
  );
}
