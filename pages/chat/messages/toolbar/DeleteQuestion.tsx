import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { useChat, useChatState } from "../../conversation/chat";
import { deleteMessage } from "../actions";
import type { RowPopup } from "./ReactionPicker";

export function DeleteQuestion({ message, onClose }: RowPopup) {
  const chat = useChat();
  const consequence = useChatState(({ me, nebula, conversation }) => {
    if (nebula && message.senderId !== me.id) {
      return `You're deleting ${chat.nameOf(message.senderId)}'s message as a moderator. It's removed for everyone and noted in Moderation.`;
    }
    const inChat = conversation.kind === "group" ? "everyone in the group" : "both of you";
    return `It will be removed for ${nebula ? "everyone in this nebula" : inChat}. This can't be undone.`;
  });

  function confirm(): void {
    onClose();
    // The toolbar that the focus would return to is about to go.
    chat.focusComposer();
    void deleteMessage(chat, message);
  }

  return (
    <ConfirmDialog
      danger
      title="Delete message?"
      message={consequence}
      confirmLabel="Delete"
      onConfirm={confirm}
      onCancel={onClose}
    />
  );
}
