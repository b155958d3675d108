import { useLoaded } from "../../foundation/useLoaded";
import { useChat, useChatState } from "../conversation/chat";

const loadDialog = () => import("./ForwardDialog");

/** The forward dialog, while the chat holds a message to forward. */
export function Forwarding() {
  const { store, personOf, showForwardNote } = useChat();
  const message = useChatState(({ forwarding }) => forwarding);
  const { ForwardDialog } = useLoaded(loadDialog, message !== null);
  if (!message || !ForwardDialog) return null;

  const close = () => store.setState({ forwarding: null });
  return (
    <ForwardDialog
      key={message.id}
      message={message}
      sender={personOf(message.senderId)}
      onClose={close}
      onSent={(summary) => {
        // A late answer leaves the dialog of the next message open.
        if (store.getState().forwarding === message) close();
        showForwardNote(summary);
      }}
    />
  );
}
