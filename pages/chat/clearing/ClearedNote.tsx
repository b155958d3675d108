import { useStore } from "zustand";
import { LinkButton } from "../../foundation/controls/Button";
import { Notice } from "../composer/lines/Notice";
import { useChat } from "../conversation/chat";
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
