import { ConfirmDialog } from "../../foundation/dialogs/ConfirmDialog";
import { useChat, useChatState } from "../conversation/chat";
import { kindWord, othersStillSee } from "../conversation/words";
import { clear } from "./clearing";

export function ClearDialog({ onClose }: { onClose: () => void }) {
  const chat = useChat();
  const conversation = useChatState((state) => state.conversation);
  return (
    <ConfirmDialog
      danger
      title={`Clear this ${kindWord(conversation)} for you?`}
      message={`It’ll start empty for you, on all your devices. ${othersStillSee(conversation)}`}
      note="Pinned messages, photos and files from before go too, for you. New messages show up as usual."
      confirmLabel="Clear chat"
      onConfirm={() => {
        onClose();
        void clear(chat);
      }}
      onCancel={onClose}
    />
  );
}
