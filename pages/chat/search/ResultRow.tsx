import { memo } from "react";
import type { FoundMessage } from "../../../bridge/records/Message";
import type { User } from "../../../bridge/records/User";
import { isMe } from "../../foundation/answers/session";
import { Avatar } from "../../foundation/avatars/Avatar";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { withoutSpoilers } from "../../foundation/text/grammar/blocks";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { useConversations } from "../basics/conversations";
import { clockTime, dayLabel } from "../basics/times";
import { chatTitle } from "../basics/titles";
import styles from "./ResultRow.module.css";
import { snippet } from "./snippet";

const FACE_SIZE = 32;

interface Props {
  message: FoundMessage;
  /** Unknown when the server did not name them. */
  sender: User | undefined;
  query: string;
  /** Among results from all chats. */
  namesChat: boolean;
  onOpen: (message: FoundMessage) => void;
}

export const ResultRow = memo(function ResultRow(props: Props) {
  const { message, sender, query, namesChat, onOpen } = props;
  const { conversationId, senderId, body, createdAt } = message;
  const mine = isMe(senderId);
  const time = useMinuteClock(() => `${dayLabel(createdAt)} · ${clockTime(createdAt)}`);
  const chat = useConversations(({ byId }) => {
    const found = namesChat && byId.get(conversationId);
    return found ? chatTitle(found) : null;
  });
  const { before, match, after } = snippet(withoutSpoilers(body), query);
  return (
    <button type="button" className={styles.row} onClick={() => onOpen(message)}>
      {sender ? (
        <Avatar
          id={sender.id}
          name={sender.displayName}
          avatarVersion={sender.avatarVersion}
          size={FACE_SIZE}
          mine={mine}
        />
      ) : (
        <span className={styles.nobody} />
      )}
      <span className={styles.words}>
        <span className={styles.top}>
          <span className={styles.names}>
            <strong>
              <EmojiText text={mine ? "You" : (sender?.displayName ?? "Someone")} />
            </strong>
            {chat && (
              <span className={styles.chat}>
                in <EmojiText text={chat} />
              </span>
            )}
          </span>
          <time dateTime={createdAt}>{time}</time>
        </span>
        <span className={styles.snippet}>
          <EmojiText text={before} />
          {match && (
            <mark>
              <EmojiText text={match} />
            </mark>
          )}
          <EmojiText text={after} />
        </span>
      </span>
    </button>
  );
});
