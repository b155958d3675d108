import { useStore } from "zustand";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { Presence } from "../../../../bridge/records/Presence";
import { useCallLine } from "../../../calls/basics/useCallLine";
import { activityOf, presenceLine } from "../../../foundation/avatars/presence";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { useFriends } from "../../../people/basics/friends";
import { lastMessagePreview, typingLine } from "../../basics/previewLines";
import { useList } from "./listContext";
import styles from "./Row.module.css";

/** More than any row has room for; the rest of a long message would be laid out unseen. */
const LINE_MAX = 200;

interface Props {
  chat: Conversation;
  active: boolean;
  /** The partner's. */
  presence: Presence | undefined;
}

/**
 * What is going on in a chat: its call, else who is typing, else the partner's presence, else the last
 * message.
 */
export function SecondLine({ chat, active, presence }: Props) {
  const { me, typing } = useList();
  const typingIds = useStore(typing, (byChat) => (active ? undefined : byChat.get(chat.id)));
  const call = useCallLine(chat);
  const whereabouts = useMinuteClock(({ now }) => presenceLine(presence, now));
  const last = useFriends((friends) => lastMessagePreview(chat, me, friends));

  const typists = !call && typingIds && typingLine(chat, typingIds);
  const text = call || typists || whereabouts || last;
  const tone = call || typists ? styles.lively : activityOf(presence) ? styles.playing : "";
  return (
    <span className={`${styles.line} ${tone}`}>
      {typists && (
        <span className={styles.dots}>
          <span />
          <span />
          <span />
        </span>
      )}
      <EmojiText text={text.slice(0, LINE_MAX)} />
    </span>
  );
}
