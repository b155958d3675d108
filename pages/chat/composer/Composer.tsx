import { type RefObject, useEffect, useState } from "react";
import { FloatRoom } from "../../foundation/FloatRoom";
import { isFocusFree } from "../../foundation/layers/focus";
import { NewsRoom } from "../../foundation/NewsRoom";
import { useAfterChange } from "../../foundation/useAfterChange";
import { useChat, useChatState } from "../conversation/chat";
import { Scheduled } from "../later/ScheduledStrip";
import { MessageBox } from "./box/MessageBox";
import styles from "./Composer.module.css";
import { ComposerContext } from "./context";
import { createComposer } from "./createComposer";
import { DropOverlay } from "./files/DropOverlay";
import { LockedLine, Notices, SharedNote } from "./lines/notes";
import { TypingLine } from "./lines/TypingLine";

interface Props {
  /** The whole view: files may be dropped anywhere on it. */
  dropZone: RefObject<HTMLElement | null>;
}

/** The foot of a chat view: the message box, and the lines above it. */
export function Composer({ dropZone }: Props) {
  const chat = useChat();
  const [composer] = useState(() => createComposer(chat));
  const canMessage = useChatState(({ conversation }) => conversation.canMessage);
  useEffect(() => composer.start(), [composer]);
  useAfterChange(canMessage, (isFirst) => {
    if (!isFirst && isFocusFree()) composer.draft.goOn();
  });

  return (
    <ComposerContext value={composer}>
      <FloatRoom />
      <NewsRoom />
      <div className={styles.area}>
        <SharedNote />
        <TypingLine />
        <Notices />
        <Scheduled />
        {canMessage ? <MessageBox /> : <LockedLine />}
      </div>
      {canMessage && <DropOverlay zone={dropZone} />}
    </ComposerContext>
  );
}
