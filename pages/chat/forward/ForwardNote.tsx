import { useStore } from "zustand";
import { DismissButton } from "../composer/DismissButton";
import { Notice } from "../composer/lines/Notice";
import { useChat } from "../conversation/chat";
import { forwardNoteOf } from "./forwardState";

export function ForwardNote() {
  const { store, hide } = forwardNoteOf(useChat());
  const text = useStore(store);
  return (
    text && (
      <Notice look="success" text={text}>
        <DismissButton label="Dismiss" onClick={hide} />
      </Notice>
    )
  );
}
