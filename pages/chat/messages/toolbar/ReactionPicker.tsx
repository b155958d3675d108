import type { Message } from "../../../../bridge/records/Message";
import { EmojiPicker } from "../../../foundation/emoji/EmojiPicker";
import { useChat } from "../../conversation/chat";
import { toggleReaction } from "../actions";
import { useCanAct, useMeId } from "../picks";

/** What every popup of a row is given. */
export interface RowPopup {
  message: Message;
  anchor: Element;
  onClose: () => void;
}

export function ReactionPicker({ message, anchor, onClose }: RowPopup) {
  const chat = useChat();
  const meId = useMeId();
  if (!useCanAct()) return null;

  function pick(key: string): void {
    onClose();
    void toggleReaction(chat, message, key);
  }

  return (
    <EmojiPicker
      anchor={anchor}
      userId={meId}
      label="Add a reaction"
      onPick={pick}
      onClose={onClose}
    />
  );
}
