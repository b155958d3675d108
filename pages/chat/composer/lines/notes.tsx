import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { LinkIcon } from "../../../foundation/icons/editing";
import { ClearedNote } from "../../clearing/ClearedNote";
import { type ChatState, useChat, useChatState } from "../../conversation/chat";
import { DismissButton } from "../../conversation/notices/DismissButton";
import { Notice } from "../../conversation/notices/Notice";
import { ForwardNote } from "../../forward/ForwardNote";
import styles from "./lines.module.css";

export function SharedNote() {
  const places = useChatState(({ nebula }) => nebula?.sharedWith?.join(" and "));
  if (!places) return null;
  return (
    <p className={styles.shared}>
      <LinkIcon />
      <span>
        <EmojiText
          text={`Messages here are also shared with ${places}, set up by this constellation’s staff.`}
        />
      </span>
    </p>
  );
}

export function Notices() {
  const { showNotice } = useChat();
  const notice = useChatState((state) => state.notice);

  return (
    <>
      <ForwardNote />
      <ClearedNote />
      {notice && (
        <Notice look="warning" text={notice}>
          <DismissButton label="Dismiss" onClick={() => showNotice(null)} />
        </Notice>
      )}
    </>
  );
}

function whyLocked({ nebula, conversation: { partner } }: ChatState): string {
  if (nebula) return nebula.cantPost || "You can't post here right now.";
  if (!partner) return "You can't send messages right now.";
  return `You can only message friends. Add @${partner.username} as a friend to chat again.`;
}

/** Stands in the place of the message box. */
export function LockedLine() {
  return (
    <p className={styles.locked}>
      <EmojiText text={useChatState(whyLocked)} />
    </p>
  );
}
