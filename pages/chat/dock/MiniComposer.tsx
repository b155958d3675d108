import { type KeyboardEvent, useEffect, useState } from "react";
import { MESSAGE_MAX } from "../basics/limits";
import { ComposerContext } from "../composer/context";
import { createComposer } from "../composer/createComposer";
import { DraftField } from "../composer/text/DraftField";
import { EmojiButton } from "../composer/text/EmojiButton";
import { useChat, useChatState } from "../conversation/chat";
import styles from "./MiniChat.module.css";

/** For words and emoji alone. They share their draft and their queue with the chat's large view. */
export function MiniComposer({ title }: { title: string }) {
  const chat = useChat();
  const [composer] = useState(() => createComposer(chat));
  const canMessage = useChatState(({ conversation }) => conversation.canMessage);
  const cantPost = useChatState(({ nebula }) => nebula?.cantPost);
  useEffect(() => composer.start(), [composer]);

  function onKeyDown(event: KeyboardEvent): void {
    // While a character is being composed, Enter belongs to the input method.
    if (event.key !== "Enter" || event.shiftKey || event.nativeEvent.isComposing) return;
    event.preventDefault();
    if (!event.repeat) composer.sendDraft();
  }

  return (
    <ComposerContext value={composer}>
      <div className={styles.box}>
        <DraftField
          maxLength={MESSAGE_MAX}
          disabled={!canMessage}
          aria-label={`Message ${title}`}
          placeholder={cantPost ?? `Message ${title}`}
          onKeyDown={onKeyDown}
        />
        <EmojiButton label="Add an emoji" disabled={!canMessage} />
      </div>
    </ComposerContext>
  );
}
