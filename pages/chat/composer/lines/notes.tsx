import type { ReactNode } from "react";
import { LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { LinkIcon } from "../../../foundation/icons/editing";
import { type ChatState, useChat, useChatState } from "../../conversation/chat";
import { DismissButton } from "../DismissButton";
import styles from "./lines.module.css";

export function SharedNote() {
  const places = useChatState(({ nebula }) => nebula?.sharedWith?.join(" and "));
  if (!places) return null;
  return (
    <p className={styles.shared}>
      <LinkIcon />
      Messages here are also shared with {places}, set up by this constellation’s staff.
    </p>
  );
}

interface NoticeProps {
  look: "success" | "plain" | "warning";
  text: string;
  children: ReactNode;
}

function Notice({ look, text, children }: NoticeProps) {
  return (
    <div className={styles.notice} data-look={look} role={look === "warning" ? "alert" : "status"}>
      <span>
        <EmojiText text={text} />
      </span>
      {children}
    </div>
  );
}

export function Notices() {
  const chat = useChat();
  const forwardNote = useChatState((state) => state.forwardNote);
  const canUndoClear = useChatState((state) => state.canUndoClear);
  const notice = useChatState((state) => state.notice);

  return (
    <>
      {forwardNote && (
        <Notice look="success" text={forwardNote}>
          <DismissButton label="Dismiss" onClick={() => chat.showForwardNote(null)} />
        </Notice>
      )}
      {canUndoClear && (
        <Notice look="plain" text="Chat cleared for you">
          <LinkButton onClick={chat.undoClear}>Undo</LinkButton>
        </Notice>
      )}
      {notice && (
        <Notice look="warning" text={notice}>
          <DismissButton label="Dismiss" onClick={() => chat.showNotice(null)} />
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
  return <p className={styles.locked}>{useChatState(whyLocked)}</p>;
}
