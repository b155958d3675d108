import { type ClipboardEvent, type KeyboardEvent, useEffect, useState } from "react";
import { useStore } from "zustand";
import { firstName } from "../../people/basics/names";
import { MESSAGE_MAX } from "../basics/limits";
import { ComposerContext } from "../composer/context";
import { createComposer } from "../composer/createComposer";
import { isUploading } from "../composer/files/uploads";
import { DraftField } from "../composer/text/DraftField";
import { hasWords } from "../composer/text/draft";
import { EmojiButton } from "../composer/text/EmojiButton";
import { useChat, useChatState } from "../conversation/chat";
import { addPictures } from "./addPictures";
import styles from "./MiniChat.module.css";
import { PictureButton, Pictures } from "./Pictures";

/**
 * For words and emoji, and in direct chats and groups for pictures. Words share their draft and their
 * queue with the chat's large view.
 */
export function MiniComposer({ title }: { title: string }) {
  const chat = useChat();
  const [composer] = useState(() => createComposer(chat));
  const { uploads } = composer;
  const canMessage = useChatState(({ conversation }) => conversation.canMessage);
  const takesPictures = useChatState(({ nebula }) => !nebula);
  const hasPictures = useStore(uploads.store, ({ length }) => length > 0);
  const hasText = useStore(composer.draft.store, hasWords);
  const placeholder = useChatState(({ nebula, conversation: { partner } }) => {
    if (nebula) return nebula.cantPost ?? `Message ${title}`;
    if (!canMessage) return "You can't message here right now";
    if (hasPictures) return "Add a message, or press Enter to send";
    return `Message ${partner ? firstName(partner) : title}`;
  });
  useEffect(() => composer.start(), [composer]);

  function onKeyDown(event: KeyboardEvent): void {
    // While a character is being composed, Enter belongs to the input method.
    if (event.key !== "Enter" || event.shiftKey || event.nativeEvent.isComposing) return;
    event.preventDefault();
    if (!event.repeat && !isUploading(uploads.store.getState())) composer.sendDraft();
  }

  function onPaste(event: ClipboardEvent): void {
    const files = [...event.clipboardData.files];
    if (!files.some(({ type }) => type.startsWith("image/"))) return;
    event.preventDefault();
    addPictures(composer, files);
  }

  return (
    <ComposerContext value={composer}>
      {takesPictures && <Pictures />}
      <div
        className={styles.box}
        data-writing={hasText || hasPictures}
        {...(takesPictures && {
          onPaste,
          onDragOver: (drag) => canMessage && drag.preventDefault(),
          onDrop: (drop) => {
            drop.preventDefault();
            addPictures(composer, [...drop.dataTransfer.files]);
          },
        })}
      >
        {takesPictures && <PictureButton disabled={!canMessage} />}
        <DraftField
          maxLength={MESSAGE_MAX}
          disabled={!canMessage}
          aria-label={`Message ${title}`}
          placeholder={placeholder}
          onKeyDown={onKeyDown}
        />
        <EmojiButton label="Add an emoji" disabled={!canMessage} />
      </div>
    </ComposerContext>
  );
}
