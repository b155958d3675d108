import { useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Emoji } from "../../../foundation/emoji/Emoji";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { type EventOf, eventText } from "../../basics/events";
import { keepFocus } from "../../basics/keepFocus";
import { clockTime } from "../../basics/times";
import { useChat, useChatState } from "../../conversation/chat";
import { WAVE, wave } from "../actions";
import type { EventProps } from "../Lines";
import { reachable, useCanAct, useMeId, useName } from "../picks";
import styles from "./CxJoinLine.module.css";
import { wavesText } from "./waves";

const NOBODY: string[] = [];

/** Somebody has joined the constellation. One can wave to them. */
export function CxJoinLine({ message, event }: EventProps<EventOf<"cxJoined">>) {
  const { id, senderId, createdAt, reactions } = message;
  const { nameOf } = useChat();
  const meId = useMeId();
  const name = useName(senderId);
  const canWave = useCanAct();
  const isMine = senderId === meId;
  const wavers = reactions.find(({ emoji }) => emoji === WAVE)?.userIds ?? NOBODY;
  const waves = useChatState(() => wavesText(wavers, meId, nameOf));
  const time = clockTime(createdAt);
  return (
    <p
      {...reachable(`${eventText(event, senderId, meId, nameOf)}, ${time}`)}
      className={styles.line}
      data-message-id={id}
    >
      <span className={styles.arrow} aria-hidden="true">
        →
      </span>{" "}
      <strong>
        <EmojiText text={isMine ? "You" : name} />
      </strong>{" "}
      joined <EmojiText text={event.name} />
      {!isMine && ". Say hi!"} <time dateTime={createdAt}>{time}</time>
      {!isMine && canWave && (
        <WaveButton message={message} name={name} hasWaved={wavers.includes(meId)} />
      )}
      {waves && (
        <span className={styles.waves}>
          <EmojiText text={waves} />
        </span>
      )}
    </p>
  );
}

interface WaveProps extends Pick<EventProps, "message"> {
  name: string;
  hasWaved: boolean;
}

function WaveButton({ message, name, hasWaved }: WaveProps) {
  const chat = useChat();
  const [busy, run] = useBusy();
  const [moves, setMoves] = useState(false);

  function press(): void {
    setMoves(true);
    void run(() => wave(chat, message));
  }

  return (
    <button
      type="button"
      className={styles.wave}
      aria-label={hasWaved ? `You waved at ${name}` : `Say hi to ${name} with a wave`}
      aria-pressed={hasWaved}
      disabled={busy || hasWaved}
      onMouseDown={keepFocus}
      onClick={press}
    >
      <span className={styles.hand} data-moves={moves || undefined}>
        <Emoji emoji={WAVE} />
      </span>
      {hasWaved ? "You waved" : "Say hi"}
    </button>
  );
}
