import { type KeyboardEvent, useLayoutEffect, useRef } from "react";
import type { Message } from "../../../../bridge/records/Message";
import { LinkButton } from "../../../foundation/controls/Button";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { MESSAGE_MAX } from "../../basics/limits";
import { useChat } from "../../conversation/chat";
import { cancelEdit, saveEdit } from "../actions";
import { editTextOf, isNewText, waitingEdits } from "../edits";
import styles from "./EditBox.module.css";

export function EditBox({ message }: { message: Message }) {
  const chat = useChat();
  const editText = editTextOf(chat);
  const waiting = waitingEdits();
  const field = useRef<HTMLTextAreaElement>(null);
  const cancel = () => cancelEdit(chat, message);
  const save = () => void saveEdit(chat, message, field.current?.value ?? "");

  useLayoutEffect(() => {
    const box = field.current;
    // A row that is drawn again must not pull the reader, or the focus, back to itself.
    if (!box || editText.current !== null) return;
    editText.current = box.value;
    box.focus({ preventScroll: true });
    box.setSelectionRange(box.value.length, box.value.length);
    box.parentElement?.scrollIntoView({ block: "nearest" });
  }, [editText]);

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
        defaultValue={editText.current ?? waiting.get(message.id) ?? message.body}
        onChange={({ target }) => {
          editText.current = target.value;
          if (isNewText(message, target.value)) waiting.set(message.id, target.value);
          else waiting.delete(message.id);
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
