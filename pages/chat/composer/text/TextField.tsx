import { type ClipboardEvent, useState } from "react";
import { useStore } from "zustand";
import { useEmojiSets } from "../../../foundation/emoji/custom/sets";
import { chatTitle } from "../../basics/titles";
import { type ChatState, useChatState } from "../../conversation/chat";
import { useComposer } from "../context";
import { useChoiceAttributes } from "../suggestions/ChoiceList";
import { DRAFT_MAX } from "./draft";
import { handleKey } from "./keys";
import styles from "./TextField.module.css";

const labelOf = ({ conversation }: ChatState) => `Message ${chatTitle(conversation)}`;

function placeholderOf(state: ChatState): string {
  if (state.threadMode) return state.threadMode.placeholder;
  const { partner } = state.conversation;
  return partner ? `Message @${partner.username}` : labelOf(state);
}

export function TextField() {
  const composer = useComposer();
  const { chat, draft, uploads } = composer;
  const [firstText] = useState(draft.store.getState().text);
  const mayNameEmoji = useStore(draft.store, ({ text }) => text.includes(":"));
  const commandAttributes = useChoiceAttributes(composer.commands);
  const mentionAttributes = useChoiceAttributes(composer.mentions);

  function onPaste(event: ClipboardEvent): void {
    const files = [...event.clipboardData.files];
    if (files.length === 0) return;
    event.preventDefault();
    uploads.addFiles(files);
  }

  return (
    <>
      <textarea
        ref={chat.composerBox}
        className={styles.field}
        rows={1}
        dir="auto"
        maxLength={DRAFT_MAX}
        defaultValue={firstText}
        aria-label={useChatState(labelOf)}
        placeholder={useChatState(placeholderOf)}
        {...(commandAttributes ?? mentionAttributes)}
        onChange={draft.readBox}
        onSelect={draft.readBox}
        onFocus={() => draft.setFocused(true)}
        onBlur={() => draft.setFocused(false)}
        onKeyDown={(event) => handleKey(event, composer)}
        onPaste={onPaste}
      />
      {mayNameEmoji && <CustomEmojiAtHand />}
    </>
  );
}

/** A ":name:" that is typed by hand needs its id as much as one from the picker. */
function CustomEmojiAtHand() {
  useEmojiSets();
  return null;
}
