import { useStore } from "zustand";
import { useLoaded } from "../../foundation/useLoaded";
import { useChat } from "../conversation/chat";
import { forwardingOf } from "./forwardState";

const loadDialog = () => import("./ForwardDialog");

/** The forward dialog, while the chat holds a message to forward. */
export function Forwarding() {
  const chat = useChat();
  const forwarding = forwardingOf(chat);
  const message = useStore(forwarding);
  const { ForwardDialog } = useLoaded(loadDialog, message !== null);
  if (!message || !ForwardDialog) return null;

  return (
    <ForwardDialog
      key={message.id}
      message={message}
      sender={chat.personOf(message.senderId)}
      onClose={() => forwarding.setState(null, true)}
    />
  );
}
