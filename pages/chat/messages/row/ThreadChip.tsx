import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { quoted } from "../../../foundation/text/previews";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { TrailIcon } from "../../basics/TrailIcon";
import { threadAgo } from "../../basics/times";
import { repliesText } from "../../basics/titles";
import { useFace } from "../picks";
import styles from "./Extra.module.css";

/** The way into the trail that grew from a message. Its title is what is read aloud. */
export function ThreadChip({ thread, onOpen }: { thread: Thread; onOpen: () => void }) {
  const { replyCount, recentIds, lastMessageAt } = thread;
  const title = quoted(thread.title);
  const ago = useMinuteClock(() => threadAgo(lastMessageAt));
  const replies = repliesText(replyCount);
  return (
    <button
      type="button"
      className={styles.trail}
      title={`Open trail ${title}, ${replies}`}
      onClick={onOpen}
    >
      <TrailIcon size={16} />
      <strong aria-hidden="true">
        <EmojiText text={title} />
      </strong>
      {recentIds.length > 0 && (
        <span className={styles.faces}>
          {recentIds.map((id) => (
            <SmallFace key={id} userId={id} />
          ))}
        </span>
      )}
      <span aria-hidden="true">
        {replyCount === 0 ? (
          "No replies yet"
        ) : (
          <>
            {replies} <span>· last {ago}</span>
          </>
        )}
      </span>
    </button>
  );
}

const SmallFace = ({ userId }: { userId: string }) => <Avatar {...useFace(userId)} size={20} />;
