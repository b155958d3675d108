/*
 * Edits the text of a note and offers it to Editor without the blanks around it. A note of blanks
 * alone gives null, which keeps Done disabled.
 */
import { useState } from "react";
import { Labelled } from "../../../foundation/controls/Labelled";
import { Editor, type EditorProps } from "./Editor";
import styles from "./editors.module.css";

/**
 * Bounds the text as typed, blanks included, and the counter below counts the same way.
 */
const NOTE_MAX = 190;

/**
 * As a ref defined outside the component it runs when the box appears, not at each render;
 * otherwise the caret would jump to the end with each letter typed.
 */
function writeAtEnd(box: HTMLTextAreaElement | null): void {
  box?.focus();
  box?.setSelectionRange(box.value.length, box.value.length);
}

export function NoteEditor({ tile, ...ways }: EditorProps<"note">) {
  const [typed, setTyped] = useState(tile?.text ?? "");
  // Trimmed apart from the state, so that a space at the end survives while one is still writing.
  // "  Soup? " counts as 8 characters and is handed over as "Soup?".
  const text = typed.trim();
  return (
    <Editor finished={text ? { kind: "note", text } : null} {...ways}>
      <Labelled label="A few words">
        {(id) => (
          <textarea
            id={id}
            ref={writeAtEnd}
            className={styles.note}
            rows={4}
            maxLength={NOTE_MAX}
            data-written={typed !== (tile?.text ?? "")}
            placeholder="Looking for a duo for ranked on weekends…"
            value={typed}
            onChange={({ target }) => setTyped(target.value)}
          />
        )}
      </Labelled>
      <p className={styles.count}>
        {typed.length} / {NOTE_MAX}
      </p>
    </Editor>
  );
}
