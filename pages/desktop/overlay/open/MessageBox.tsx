import { useRef } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import { keepFocus } from "../../../chat/basics/keepFocus";
import { MESSAGE_MAX } from "../../../chat/basics/limits";
import { nimbro } from "../../../foundation/bridge";
import { SendIcon } from "../../../foundation/icons/editing";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { send, useWriting, write } from "../state/writing";
import styles from "./MessageBox.module.css";

/** By then the window has the keyboard. */
const FOCUS_MS = 50;

export function MessageBox({ chat, title }: { chat: Conversation; title: string }) {
  const { text, sending } = useWriting();
  const box = useRef<HTMLInputElement>(null);
  const label = `Message ${title}`;

  useAfterChange(chat.id, () => {
    setTimeout(() => {
      // By the time that slow chats come, somebody may be at the buttons of the call.
      if (!document.activeElement?.matches("button")) box.current?.focus();
    }, FOCUS_MS);
  });

  return (
    <form
      className={styles.form}
      onSubmit={(event) => {
        event.preventDefault();
        void send(chat.id);
      }}
    >
      <input
        ref={box}
        aria-label={label}
        className={styles.box}
        value={text}
        maxLength={MESSAGE_MAX}
        autoComplete="off"
        dir="auto"
        disabled={!chat.canMessage}
        placeholder={chat.canMessage ? label : "You can't message this chat"}
        onChange={({ target }) => {
          write(target.value);
          nimbro.conversations.typing(chat.id);
        }}
      />
      <button
        type="submit"
        aria-label="Send"
        title="Send"
        aria-busy={sending}
        onMouseDown={keepFocus}
        disabled={!text.trim() || sending || !chat.canMessage}
      >
        <SendIcon />
      </button>
    </form>
  );
}
