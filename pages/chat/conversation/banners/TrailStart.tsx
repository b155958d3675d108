import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { withoutSpoilers } from "../../../foundation/text/grammar/blocks";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { clockTime } from "../../basics/times";
import { repliesText } from "../../basics/titles";
import type { ThreadMode } from "../ChatViewProps";
import { useChat, useChatState } from "../chat";
import styles from "./banners.module.css";

interface Props {
  parent: NonNullable<ThreadMode["parent"]>;
  loaded: boolean;
  isEmpty: boolean;
}

/** The message that a trail grew from, and how many have answered it. */
export function TrailStart({ parent, loaded, isEmpty }: Props) {
  const { nameOf } = useChat();
  useTimeZone();
  const { senderId, createdAt, deleted, body } = parent;
  const author = useChatState(({ me }) => (senderId === me.id ? "You" : nameOf(senderId)));
  const count = useChatState(({ messages }) => messages.length);
  return (
    <div className={styles.trail}>
      <blockquote className={styles.parent}>
        <p className={styles.author}>
          <EmojiText text={`${author} · ${clockTime(createdAt)}`} />
        </p>
        <p>
          {deleted ? (
            <em>This message was deleted.</em>
          ) : (
            <EmojiText text={withoutSpoilers(body)} />
          )}
        </p>
      </blockquote>
      {loaded && (
        <p className={styles.replies}>{isEmpty ? "No replies yet" : repliesText(count)}</p>
      )}
    </div>
  );
}
