import { useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { keepUnsent } from "../../chat/basics/unsentTexts";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { PhoneIcon, VideoIcon } from "../../foundation/icons/calls";
import { useFullScreenElement } from "../../foundation/useFullScreen";
import { firstName } from "../../people/basics/names";
import type { IncomingCallInfo } from "../basics/records";
import { Answers } from "./Answers";
import { CallerScene } from "./CallerScene";
import styles from "./IncomingCall.module.css";
import { Replies } from "./Replies";
import { RingingDialog } from "./RingingDialog";

interface Props {
  info: IncomingCallInfo;
  /** I am in another call, which an answer ends. */
  busy: boolean;
  onAnswer: (video: boolean) => void;
  onDecline: (message?: string) => void;
}

/** Covers the window while somebody rings. */
export function IncomingCall({ info, busy, onAnswer, onDecline }: Props) {
  const { call, caller, chat } = info;
  const [isReplying, setReplying] = useState(false);
  const [text, setText] = useState("");
  const hasReplied = useRef(false);
  const full = useFullScreenElement();

  const end = useEffectEvent(() => {
    // It has stopped ringing in the middle of a reply, which waits in its chat then.
    const isCutOff = isReplying && !hasReplied.current && text.trim() !== "";
    if (isCutOff) keepUnsent(call.conversationId, text.trim());
  });
  useLayoutEffect(() => () => end(), []);

  function reply(message: string): void {
    hasReplied.current = true;
    onDecline(message);
  }

  const isGroup = chat.kind === "group";
  const kind = call.video ? "video" : "voice";
  const who = isGroup ? `${caller.displayName} in ${chat.title}` : caller.displayName;
  const whom = isGroup ? `${firstName(caller)} is calling the group` : "is calling you";

  return (
    <RingingDialog
      // It moves there and back, or would stay in a part that has gone.
      key={full ? "full screen" : "window"}
      aria-label={`Incoming ${kind} call from ${who}`}
      onClose={() => (isReplying ? setReplying(false) : onDecline())}
    >
      <div className={styles.content}>
        <CallerScene caller={caller} />
        <p className={styles.kind}>
          {call.video ? <VideoIcon size={18} /> : <PhoneIcon size={18} />}
          Incoming {isGroup && "group "}
          {kind} call
        </p>
        <h2>
          <EmojiText text={isGroup ? chat.title : caller.displayName} />
        </h2>
        <p className={styles.line}>
          <EmojiText text={`${whom}${busy ? ". Answering hangs up your current call." : "…"}`} />
        </p>
        {isReplying ? (
          <Replies text={text} onType={setText} onReply={reply} onBack={() => setReplying(false)} />
        ) : (
          <Answers
            video={call.video}
            onAnswer={onAnswer}
            onDecline={() => onDecline()}
            onReply={() => setReplying(true)}
          />
        )}
      </div>
    </RingingDialog>
  );
}
