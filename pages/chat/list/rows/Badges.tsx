/*
 * Draws the marks at the end of a chat's row: a muted bell, an @ for mentions and the unread
 * count. The open chat shows neither mentions nor a count, but keeps its bell.
 */
import type { Conversation } from "../../../../bridge/records/Conversation";
import { BellOffIcon } from "../../../foundation/icons/people";
import { entering } from "../../../foundation/motion/entrances";
import { countText } from "../../../foundation/text/countText";
import styles from "./Row.module.css";

interface Props {
  chat: Conversation;
  active: boolean;
  /** Says until when; null for a chat that is not muted. */
  mutedHint: string | null;
}

export function Badges({ chat, active, mutedHint }: Props) {
  // A record may come without a mentionCount, which then counts as none.
  const { unreadCount, mentionCount = 0 } = chat;
  const unread = !active && unreadCount > 0;
  // Leaves out the wrapper when there is neither an unread count nor a bell to hold. A muted chat
  // gets this far even with nothing unread.
  if (!unread && !mutedHint) return null;
  return (
    <span className={styles.badges} {...(unread && entering("pop"))}>
      {mutedHint && (
        <span role="img" aria-label={mutedHint} title={mutedHint}>
          <BellOffIcon size={15} />
        </span>
      )}
      {!active && mentionCount > 0 && (
        <span
          role="img"
          aria-label={`${countText(mentionCount)} ${mentionCount === 1 ? "mention" : "mentions"}`}
          title="You were mentioned"
          className={styles.mention}
          {...entering("pop")}
        >
          @
        </span>
      )}
      {unread && (
        <span
          role="img"
          aria-label={`${countText(unreadCount)} unread`}
          className={styles.count}
          {...entering("pop")}
        >
          {countText(unreadCount)}
        </span>
      )}
    </span>
  );
}
