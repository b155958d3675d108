import type { ClipboardEvent } from "react";
import { chatTitle } from "../../basics/titles";
import { type ChatState, useChatState } from "../../conversation/chat";
import { useComposer } from "../context";
import { useChoiceAttributes } from "../suggestions/ChoiceList";
import { DraftField } from "./DraftField";
import { DRAFT_MAX } from "./draft";
import { handleKey } from "./keys";

const labelOf = ({ conversation }: ChatState) => `Message ${chatTitle(conversation)}`;

function placeholderOf(state: ChatState): string {
  if (state.threadMode) return state.threadMode.placeholder;
  const { partner } = state.conversation;
  return partner ? `Message @${partner.username}` : labelOf(state);
}

export function TextField() {
  const composer = useComposer();
  const commandAttributes = useChoiceAttributes(composer.commands);
  const mentionAttributes = useChoiceAttributes(composer.mentions);

  function onPaste(event: ClipboardEvent): void {
    const files = [...event.clipboardData.files];
    if (files.length === 0) return;
    event.preventDefault();
    composer.uploads.addFiles(files);
  }

  return (
    <DraftField
      maxLength={DRAFT_MAX}
      aria-label={useChatState(labelOf)}
      placeholder={useChatState(placeholderOf)}
      {...(commandAttributes ?? mentionAttributes)}
      onKeyDown={(event) => handleKey(event, composer)}
      onPaste={onPaste}
    />
  );
}
