import { useStore } from "zustand";
import { useChat } from "../conversation/chat";
import { DismissButton } from "../conversation/notices/DismissButton";
import { Notice } from "../conversation/notices/Notice";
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
