import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { repliesText } from "../../../chat/basics/titles";
import { isMe } from "../../../foundation/answers/session";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Around } from "../../../foundation/layers/around";
import { useLayer } from "../../../foundation/layers/useLayer";
import { quoted } from "../../../foundation/text/previews";
import { usePerson } from "../../basics/here";
import { closeThread, type OpenThread } from "../beside";
import { ThreadChat } from "../chat/ThreadChat";
import { TrailHead } from "./TrailHead";
import styles from "./TrailPanel.module.css";

interface Props {
  nebula: Nebula;
  opened: OpenThread;
}

/** A trail, beside the nebula that it grew in. Made anew for each. */
export function TrailPanel({ nebula, opened }: Props) {
  const panel = useLayer<HTMLElement>({ onClose: closeThread, beside: true, apart: true });
  const { thread } = opened;
  return (
    // Whoever presses any words in it is in there too.
    <aside
      ref={panel}
      tabIndex={-1}
      aria-label={`Trail: ${quoted(thread.title)}`}
      className={styles.panel}
      data-trail
    >
      <Around value={panel}>
        <TrailHead opened={opened} />
        <p className={styles.about}>
          <EmojiText text={`in #${nebula.name}`} />
          {thread.createdAt && <About thread={thread} />}
        </p>
        <ThreadChat nebula={nebula} opened={opened} placeholder="Reply in trail" />
      </Around>
    </aside>
  );
}

function About({ thread: { replyCount, authorId, closed } }: { thread: Thread }) {
  const name = usePerson(authorId)?.displayName;
  const author = authorId && isMe(authorId) ? "you" : (name ?? "someone");
  const end = closed ? " · closed (a reply reopens it)" : "";
  return <EmojiText text={` · ${repliesText(replyCount)} · started by ${author}${end}`} />;
}
