import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { useChatState } from "../chat";
import { kindWord, othersStillSee } from "../words";

export function ClearDialog({ onClear, onClose }: { onClear: () => void; onClose: () => void }) {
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
        onClear();
      }}
      onCancel={onClose}
    />
  );
}
