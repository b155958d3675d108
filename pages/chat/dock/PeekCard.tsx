/*
 * Draws whatever message the given peek holds as a small card, with a line to answer it in and a
 * face that opens the whole chat. The card keeps no state of its own: message and reply both come
 * out of the peek's store, and typing, sending, holding and closing go back to it as calls. The
 * outer component looks up the chat and waits until there is both a message and a chat, so the
 * inner ones can count on having them.
 */
import type { FormEvent } from "react";
import { useStore } from "zustand";
import type { Conversation } from "../../../bridge/records/Conversation";
import type { Message } from "../../../bridge/records/Message";
import type { User } from "../../../bridge/records/User";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { SendIcon } from "../../foundation/icons/editing";
import { useLayer } from "../../foundation/layers/useLayer";
import { firstName } from "../../people/basics/names";
import { useConversation } from "../basics/conversations";
import { expandChat } from "../basics/dock";
import { MESSAGE_MAX } from "../basics/limits";
import { textOf } from "../basics/messages";
import { chatTitle } from "../basics/titles";
import { DockFace } from "./DockFace";
import styles from "./PeekCard.module.css";
import type { Peek } from "./peek";

interface Props {
  me: User;
  peek: Peek;
}

/** A message that has just come, with a line to answer it in. */
export function PeekCard({ me, peek }: Props) {
  const message = useStore(peek.store, (peeking) => peeking.message);
  // A hook has to run on each render, so a missing message is passed on as null instead of being
  // skipped.
  const chat = useConversation(message?.conversationId ?? null);
  return message && chat && <Card {...{ me, peek, message, chat }} />;
}

/**
 * Where there is a partner, the name is the partner's, whatever the sender's id. Elsewhere the
 * sender is looked up among the members, and one who is not there reads "Someone", followed by the
 * title of the chat.
 */
function whoWrote({ senderId }: Message, chat: Conversation): string {
  if (chat.partner) return chat.partner.displayName;
  const sender = chat.members.find(({ id }) => id === senderId);
  return `${sender ? firstName(sender) : "Someone"} · ${chatTitle(chat)}`;
}

function Card({ me, peek, message, chat }: Props & { message: Message; chat: Conversation }) {
  // Closing by way of the layer ends the peek itself, since hiding the card alone would leave the
  // message in the store.
  const box = useLayer({ beside: true, onClose: peek.end });
  return (
    <section
      ref={box}
      aria-label="New message"
      className={`sky ${styles.peek}`}
      // It may come up under a pointer that rests.
      onPointerMove={peek.hold}
    >
      <div className={styles.card}>
        <p className={styles.head}>
          <b>
            <EmojiText text={whoWrote(message, chat)} />
          </b>
          <span>now</span>
        </p>
        <p className={styles.text}>
          <EmojiText text={textOf(message)} />
        </p>
        {/* Whoever was about to answer the message before has the focus nowhere now: no word goes astray. */}
        {chat.canMessage && <QuickReply key={message.id} peek={peek} chat={chat} />}
      </div>
      <button type="button" className={styles.face} onClick={() => expandChat(chat.id)}>
        {/* A label on the button itself would have to contain the initials. */}
        <span role="img" aria-label={`Open ${chatTitle(chat)}'s chat`}>
          <DockFace chat={chat} me={me} size={60} />
          <span className={styles.count}>1</span>
        </span>
      </button>
    </section>
  );
}

function QuickReply({ peek, chat }: { peek: Peek; chat: Conversation }) {
  // The text lives in the store, not in the input, so it outlasts the remount that a new message
  // id causes.
  const reply = useStore(peek.store, (peeking) => peeking.reply);

  function submit(event: FormEvent): void {
    // The browser would otherwise submit the form and load the page anew.
    event.preventDefault();
    // No text is handed over: the peek sends the reply that the input has written into its store.
    peek.send();
  }

  return (
    <form className={styles.reply} onSubmit={submit}>
      <input
        aria-label="Quick reply"
        placeholder={`Reply to ${chat.partner ? firstName(chat.partner) : chatTitle(chat)}`}
        maxLength={MESSAGE_MAX}
        autoComplete="off"
        value={reply}
        onChange={({ target }) => peek.write(target.value)}
        onFocus={peek.hold}
      />
      <button type="submit" aria-label="Send" title="Send" disabled={!reply.trim()}>
        <SendIcon size={18} />
      </button>
    </form>
  );
}
