import { memo } from "react";
import type { StoreApi } from "zustand";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { threadAgo } from "../../../chat/basics/times";
import { repliesText } from "../../../chat/basics/titles";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Tag } from "../../../foundation/controls/Badge";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { tabStopRef } from "../../../foundation/rowKeys";
import { quoted } from "../../../foundation/text/previews";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { tagsOn } from "../../basics/forum/tags";
import { useHere, usePerson } from "../../basics/here";
import { openThread } from "../beside";
import styles from "./SignalCard.module.css";
import { SignalTitle } from "./SignalTitle";
import { TagChip } from "./TagChip";

interface Props {
  signal: Thread;
  nebula: Nebula;
  tabStop: StoreApi<string>;
}

/** What a signal is about, and what has come of it. A press opens it. */
export const SignalCard = memo(function SignalCard({ signal, nebula, tabStop }: Props) {
  const { constellationId } = useHere();
  const { id, authorId, tagIds, unread, closed, preview, replyCount, lastMessageAt } = signal;
  const author = usePerson(authorId);
  const ago = useMinuteClock(() => threadAgo(lastMessageAt));
  const tags = tagsOn(tagIds, nebula);
  return (
    <button
      ref={tabStopRef(tabStop, id)}
      type="button"
      className={styles.card}
      data-new={unread > 0 || undefined}
      onClick={() => openThread(constellationId, signal)}
    >
      {(tags.length > 0 || unread > 0 || closed) && (
        <span className={styles.marks}>
          {tags.map((tag) => (
            <TagChip key={tag.id} tag={tag} />
          ))}
          {unread > 0 && <Tag>NEW REPLIES</Tag>}
          {closed && <Tag tone="neutral">Closed</Tag>}
        </span>
      )}
      <strong className={styles.title}>
        <SignalTitle signal={signal} />
      </strong>
      {preview && (
        <span className={styles.preview}>
          <EmojiText text={quoted(preview)} />
        </span>
      )}
      <span className={styles.line}>
        <Avatar
          id={authorId ?? ""}
          name={author?.displayName ?? ""}
          avatarVersion={author?.avatarVersion}
          size={20}
        />
        <b>
          <EmojiText text={author?.displayName ?? "Someone"} />
        </b>
        <span>
          <EmojiText text={`· 💬 ${repliesText(replyCount)} · last activity ${ago}`} />
        </span>
      </span>
    </button>
  );
});
