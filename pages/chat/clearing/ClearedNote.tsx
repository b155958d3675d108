import { useStore } from "zustand";
import { LinkButton } from "../../foundation/controls/Button";
import { useChat } from "../conversation/chat";
import { Notice } from "../conversation/notices/Notice";
import { undoClear, undoOfferOf } from "./clearing";

export function ClearedNote() {
  const chat = useChat();
  const offered = useStore(undoOfferOf(chat).store);
  return (
    offered && (
      <Notice look="plain" text="Chat cleared for you">
        <LinkButton onClick={() => undoClear(chat)}>Undo</LinkButton>
      </Notice>
    )
  );
}
