/*
 * Offers three ready messages and a field for one's own, and hands the chosen one to `onReply`.
 * The draft lives with the parent: each change goes out through `onType` and comes back as `text`.
 * Enter and the Send button both send the trimmed draft, and a draft of nothing but spaces can be
 * sent by neither.
 */
import type { KeyboardEvent } from "react";
import { Button } from "../../foundation/controls/Button";
import styles from "./Replies.module.css";
import { useFirstFocus } from "./useFirstFocus";

/**
 * The texts serve as React keys too, so no two may be alike.
 */
const QUICK_REPLIES = [
  "Can't talk right now. I'll call you back soon.",
  "In the middle of something. Give me a few minutes!",
  "Can't talk, but I can text.",
];
const REPLY_MAX = 300;

interface Props {
  /** One's own, as far as it is written. */
  text: string;
  onType: (text: string) => void;
  onReply: (message: string) => void;
  onBack: () => void;
}

/** What to decline with. */
export function Replies({ text, onType, onReply, onBack }: Props) {
  const own = text.trim();

  function sendByKey(event: KeyboardEvent): void {
    // An Enter that only confirms a word in an input method, as when writing Japanese, must not
    // send the half-written message.
    if (event.key !== "Enter" || event.nativeEvent.isComposing || !own) return;
    // The focus goes back to the message that was being written: no line break belongs there.
    event.preventDefault();
    onReply(own);
  }

  return (
    <div ref={useFirstFocus()} className={styles.replies}>
      {QUICK_REPLIES.map((reply) => (
        <button key={reply} type="button" onClick={() => onReply(reply)}>
          {reply}
        </button>
      ))}
      <div className={styles.own}>
        <input
          aria-label="Your own message"
          placeholder="Write your own…"
          autoComplete="off"
          maxLength={REPLY_MAX}
          value={text}
          onChange={(event) => onType(event.target.value)}
          onKeyDown={sendByKey}
        />
        <Button small disabled={!own} onClick={() => onReply(own)}>
          Send
        </Button>
      </div>
      <Button small look="quiet" onClick={onBack}>
        Back
      </Button>
    </div>
  );
}
