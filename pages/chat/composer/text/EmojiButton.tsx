import { useState } from "react";
import { IconButton } from "../../../foundation/controls/IconButton";
import { typedFor } from "../../../foundation/emoji/custom/inText";
import { EmojiPicker, preparesPicker } from "../../../foundation/emoji/EmojiPicker";
import { useChatState } from "../../conversation/chat";
import { useComposer } from "../context";
import { EmojiIcon } from "../icons";

interface Props {
  /** Of the picker. */
  label?: string;
  disabled?: boolean;
}

export function EmojiButton({ label = "Add emoji to your message", disabled }: Props) {
  const { chat, draft } = useComposer();
  const userId = useChatState(({ me }) => me.id);
  const [anchor, setAnchor] = useState<Element | null>(null);

  function close(): void {
    setAnchor(null);
    chat.focusComposer();
  }

  function insertEmoji(picked: string, keepOpen: boolean): void {
    const inPicker = document.activeElement;
    draft.insert(typedFor(picked));
    if (!keepOpen) close();
    else if (inPicker instanceof HTMLElement) inPicker.focus({ preventScroll: true });
  }

  return (
    <>
      <IconButton
        {...preparesPicker(userId)}
        label="Emoji"
        disabled={disabled}
        aria-haspopup="dialog"
        aria-expanded={anchor !== null}
        onClick={({ currentTarget }) => (anchor ? close() : setAnchor(currentTarget))}
      >
        <EmojiIcon />
      </IconButton>
      {anchor && (
        <EmojiPicker
          anchor={anchor}
          userId={userId}
          label={label}
          allowMultiple
          onPick={insertEmoji}
          onClose={close}
        />
      )}
    </>
  );
}
