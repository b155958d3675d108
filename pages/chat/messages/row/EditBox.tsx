import { type KeyboardEvent, useLayoutEffect, useRef } from "react";
import type { Message } from "../../../../bridge/records/Message";
import { LinkButton } from "../../../foundation/controls/Button";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { MESSAGE_MAX } from "../../basics/limits";
import { useChat } from "../../conversation/chat";
import { saveEdit, stopEditing } from "../actions";
import { editTextOf, refusedEdits } from "../edits";
import styles from "./EditBox.module.css";

export function EditBox({ message }: { message: Message }) {
  const chat = useChat();
  const editText = editTextOf(chat);
  const refused = refusedEdits();
  const field = useRef<HTMLTextAreaElement>(null);
  const cancel = () => stopEditing(chat);
  const save = () => void saveEdit(chat, message, field.current?.value ?? "");

  useLayoutEffect(() => {
    const box = field.current;
    // A row that is drawn again must not pull the reader, or the focus, back to itself.
    if (!box || editText.current !== null) return;
    editText.current = box.value;
    refused.delete(message.id);
    box.focus({ preventScroll: true });
    box.setSelectionRange(box.value.length, box.value.length);
    box.parentElement?.scrollIntoView({ block: "nearest" });
  }, [editText, refused, message.id]);

  function onKeyDown(event: KeyboardEvent): void {
    if (event.key !== "Enter" || event.shiftKey || event.nativeEvent.isComposing) return;
    event.preventDefault();
    save();
  }

  return (
    <div className={styles.editor}>
      <OnEscape onEscape={cancel} />
      <textarea
        ref={field}
        aria-label="Edit message"
        rows={1}
        maxLength={MESSAGE_MAX}
        defaultValue={editText.current ?? refused.get(message.id) ?? message.body}
        onChange={({ target }) => {
          editText.current = target.value;
        }}
        onKeyDown={onKeyDown}
      />
      <p>
        Escape to <LinkButton onClick={cancel}>cancel</LinkButton> · Enter to{" "}
        <LinkButton onClick={save}>save</LinkButton>
      </p>
    </div>
  );
}
